import { useEffect, useState } from 'react';
import { ServiceShop } from '../../categories/ServiceShop';
import { BrowsingMissionTimerHeader } from '../../missions/BrowsingMissionTimerHeader';
import { toRewardClaimResult, useRewardClaim } from '../../missions/useRewardClaim';
import { useScrollCountdown } from '../../missions/useScrollCountdown';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { MissionStore } from '../../stores/MissionStore';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { MissionRewardModal } from './MissionRewardModal';

const defaultSeconds = 30;

/** Mission of the web comics: browse or buy products for a reward. */
export function WempaCompatibleMission() {
  const {
    missionType = '',
    missionName,
    rewardTypeKor,
    unit,
    rewardAmount,
    defaultLeftTime = defaultSeconds,
    defaultCategory,
    bannerUri,
  } = useRouteParams('WempaCompatibleMission');
  const enteringComponent = `Wempa_${missionType}`;
  const isBrowsing = missionType.includes('browsing');
  const [isRewarded, setIsRewarded] = useState(false);
  useSetJourneyBlock(enteringComponent);
  useEffect(() => {
    if (isBrowsing) MissionStore.setBrowsingMissionLeftSeconds(defaultLeftTime);
  }, [isBrowsing, defaultLeftTime]);
  const quest = useRewardClaim(
    async () => {
      const claimResult = toRewardClaimResult(
        await BackendApis.giveWempaMissionReward({ type: missionType }),
      );
      if (claimResult === 'paid') setIsRewarded(true);
      if (claimResult === 'already')
        alert('', '이미 미션을 완료하셨어요. 미션은 하루에 한번 가능해요.');
      return claimResult;
    },
    () => alert('', '인터넷 연결이 불안정하여 미션을 불러오지 못했어요. 다음에 다시 시도하세요.'),
  );
  const { listProps } = useScrollCountdown({ onComplete: isBrowsing ? quest.claim : undefined });
  return (
    <ServiceShop
      {...listProps}
      banner={{ uri: bannerUri, ratio: 100 / 360 }}
      bar={isBrowsing && <BrowsingMissionTimerHeader quest={quest} />}
      enteringComponent={enteringComponent}
      header={<BasicHeader border title={missionName} />}
      initialCategoryId={defaultCategory}
      screenName={enteringComponent}
    >
      <MissionRewardModal
        close={() => setIsRewarded(false)}
        rewardAmount={rewardAmount}
        rewardTypeKor={rewardTypeKor}
        unit={unit}
        visible={isRewarded}
      />
    </ServiceShop>
  );
}
