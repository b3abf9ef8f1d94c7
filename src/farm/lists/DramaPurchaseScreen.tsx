import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { CategoryShop } from '../../categories/CategoryShop';
import { isCounted, useBrowsingMission } from '../../miniservices/useBrowsingMission';
import { MissionBar } from '../../missions/MissionBar';
import { questOutcome } from '../../missions/questOutcome';
import { useRouteParams } from '../../navigation/useRouteParams';
import { DramaBackendApis } from '../../net/serviceBackends';
import { ItemStore } from '../../stores/ItemStore';
import { MissionStore } from '../../stores/MissionStore';
import { BasicHeader } from '../../ui/BasicHeader';

/** Products to look at until the drama service pays for it. */
export const DramaPurchaseScreen = observer(function DramaPurchaseScreen() {
  const params = useRouteParams('DramaPurchaseScreen');
  const { title, source, enteringComponent, timerText, text, rewardText } = params;
  useEffect(() => {
    ItemStore.setJourneyBlock(enteringComponent ?? null);
    return () => ItemStore.setJourneyBlock(null);
  }, [enteringComponent]);
  const isBooked = useBrowsingMission(params, () =>
    DramaBackendApis.handleBrowsingReward({ payload: params }),
  );
  const left = MissionStore.browsingMissionLeftSeconds;
  return (
    <CategoryShop
      banner={{ uri: source }}
      bar={
        !isCounted(params) ? (
          rewardText && <MissionBar before={rewardText} />
        ) : left > 0 && isBooked === undefined ? (
          <MissionBar after={timerText} before="상품을 " seconds={left} />
        ) : (
          <MissionBar before={isBooked === false ? questOutcome.failed : text} />
        )
      }
      enteringComponent={enteringComponent}
      header={<BasicHeader border title={title} />}
      screenName="DramaPurchaseScreen"
      searchParams={{ enteringComponent }}
    />
  );
});
