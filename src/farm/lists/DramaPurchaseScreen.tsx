import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { CategoryShop } from '../../categories/CategoryShop';
import { MissionBar } from '../../missions/MissionBar';
import { tellOfFailedQuest } from '../../missions/tellOfFailedQuest';
import { useDeadlineCountdown } from '../../missions/useDeadlineCountdown';
import { useRouteParams } from '../../navigation/useRouteParams';
import { DramaBackendApis } from '../../net/serviceBackends';
import { ItemStore } from '../../stores/ItemStore';
import { MissionStore } from '../../stores/MissionStore';
import { BasicHeader } from '../../ui/BasicHeader';

/** Products to look at until the drama service pays for it. */
export const DramaPurchaseScreen = observer(function DramaPurchaseScreen() {
  const params = useRouteParams('DramaPurchaseScreen');
  const { title, source, enteringComponent, isTimerOn, timeStamp, timerText, text, rewardText } =
    params;
  useEffect(() => {
    ItemStore.setJourneyBlock(enteringComponent ?? null);
    return () => ItemStore.setJourneyBlock(null);
  }, [enteringComponent]);
  useDeadlineCountdown(timeStamp, async () => {
    if (!enteringComponent || !isTimerOn) return;
    if (!(await DramaBackendApis.handleBrowsingReward({ payload: params }))) tellOfFailedQuest();
  });
  const left = MissionStore.browsingMissionLeftSeconds;
  return (
    <CategoryShop
      banner={{ uri: source }}
      bar={
        isTimerOn && left > 0 ? (
          <MissionBar after={timerText} before="상품을 " seconds={left} />
        ) : (
          <MissionBar before={isTimerOn ? text : rewardText} />
        )
      }
      enteringComponent={enteringComponent}
      header={<BasicHeader border title={title} />}
      screenName="DramaPurchaseScreen"
      searchParams={{ enteringComponent }}
    />
  );
});
