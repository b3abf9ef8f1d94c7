/*
 * Shows the lottery's shop with a list of recommendations by category. The bar reads the seconds
 * left from the shared mission store, and falls back to the reward text when the timer is off or
 * no time is left. The route parameters also travel on as the payload for product details.
 */
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { RecommendProductListByCategory } from '../../categories/RecommendProductListByCategory';
import { ServiceShop } from '../../categories/ServiceShop';
import { MissionBar } from '../../missions/MissionBar';
import { useRouteParams } from '../../navigation/useRouteParams';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { MissionStore } from '../../stores/MissionStore';
import { BasicHeader } from '../../ui/screens/BasicHeader';

/** Shop of the lottery. Purchases here earn a reward. */
export const LokriPurchaseScreen = observer(function LokriPurchaseScreen() {
  const params = useRouteParams('LokriPurchaseScreen');
  const { title, isTimerOn, timerText, rewardText } = params;
  // Uses || so that an empty string gets the default too. The search parameters below still
  // receive the value from the route, without this default.
  const enteringComponent = params.enteringComponent || 'Lokri_DailyPurchaseScreen';
  useSetJourneyBlock(enteringComponent);
  // Keeps the same object while the parameters are unchanged, so a render caused by the store
  // doesn't pass a new prop to the shop.
  const detailParams = useMemo(() => ({ payload: params }), [params]);
  // Reading the store during render is what makes the observer render again when the seconds
  // change.
  const left = MissionStore.browsingMissionLeftSeconds;
  return (
    <ServiceShop
      banner={{ source: 'LokriBannerDailyPurchase', isSponsored: true }}
      bar={
        // Shows the remaining time, but doesn't count it down.
        isTimerOn && left > 0 ? (
          <MissionBar textAfter={timerText} textBefore="상품을 " seconds={left} />
        ) : (
          rewardText && <MissionBar textBefore={rewardText} />
        )
      }
      detailParams={detailParams}
      enteringComponent={enteringComponent}
      header={<BasicHeader border title={title} />}
      List={RecommendProductListByCategory}
      screenName="LokriPurchaseScreen"
      searchParams={{ enteringComponent: params.enteringComponent }}
    />
  );
});
