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
  paidText?: string;
}

/** A separate component, because each step of the countdown would re-render the whole list. */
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
