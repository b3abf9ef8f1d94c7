import { observer } from 'mobx-react-lite';
import { MissionBar } from '../missions/MissionBar';
import { RewardClaimBar } from '../missions/RewardClaimBar';
import type { RewardClaim } from '../missions/useRewardClaim';
import type { BrowsingMission } from '../navigation/BrowsingMission';
import { MissionStore } from '../stores/MissionStore';
import { hasBrowsingReward } from './useBrowsingMission';

interface Props {
  mission: BrowsingMission;
  quest: RewardClaim;
  /** Where the reward is. */
  paidText?: string;
}

/** The seconds that are left of a mission, and how it ended. Drawn by itself: the list below need not follow each second. */
export const BrowsingMissionBar = observer(function BrowsingMissionBar({
  mission,
  quest,
  paidText = '',
}: Props) {
  const { timerText, rewardText } = mission;
  if (!hasBrowsingReward(mission))
    return rewardText ? <MissionBar textBefore={rewardText} /> : null;
  const seconds = MissionStore.browsingMissionLeftSeconds;
  if (!quest.status && seconds > 0)
    return <MissionBar textAfter={timerText} textBefore="상품을 " seconds={seconds} />;
  return <RewardClaimBar {...quest} paidText={paidText} />;
});
