import { useEffect } from 'react';
import { ServiceShop } from '../../categories/ServiceShop';
import { ShortsPurchaseRewardIndicateButton } from '../../missions/serviceRewards';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { alert } from '../../platform/dialogs';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { BasicHeader } from '../../ui/screens/BasicHeader';

/** Shop for users of the short-video service. Purchases here earn a reward. */
export function ShortsPurchaseScreen() {
  const navigation = useAppNavigation();
  const { screenInfo } = useRouteParams('ShortsPurchaseScreen');
  const { title, source, ratio, enteringComponent } = screenInfo ?? {};
  const lacksParams = !screenInfo;
  // biome-ignore lint/correctness/useExhaustiveDependencies: shows the error only once
  useEffect(() => {
    if (lacksParams)
      alert('', '오류가 생겼어요. 잠시 후에 다시 시도해 주세요.', [
        { text: '확인', onPress: () => navigation.goBack() },
      ]);
  }, []);
  useSetJourneyBlock(enteringComponent ?? null);
  return (
    <ServiceShop
      enteringComponent={enteringComponent}
      banner={{ uri: source, ratio, isSponsored: true }}
      header={<BasicHeader border title={title} />}
      rowsAbove={0}
      screenName="ShortsPurchaseScreen"
      searchParams={{ shortsEnteringComponent: enteringComponent }}
    >
      <ShortsPurchaseRewardIndicateButton />
    </ServiceShop>
  );
}
