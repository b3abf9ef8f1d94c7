import { observer } from 'mobx-react-lite';
import { MissionBar } from '../missions/MissionBar';
import { questOutcome } from '../missions/questOutcome';
import type { BrowsingMission } from '../navigation/BrowsingMission';
import { MissionStore } from '../stores/MissionStore';
import { isCounted } from './useBrowsingMission';

interface Props {
  mission: BrowsingMission;
  /** Nothing until the service has answered. */
  isBooked?: boolean;
  /** Where the reward is. */
  bookedText?: string;
}

/** The seconds that are left of a mission, and how it ended. Drawn by itself: the list below need not follow each second. */
export const BrowsingMissionBar = observer(function BrowsingMissionBar({
  mission,
  isBooked,
  bookedText = '',
}: Props) {
  const { timerText, rewardText } = mission;
  if (!isCounted(mission)) return rewardText ? <MissionBar before={rewardText} /> : null;
  const seconds = MissionStore.browsingMissionLeftSeconds;
  if (isBooked === undefined && seconds > 0)
    return <MissionBar after={timerText} before="상품을 " seconds={seconds} />;
  return <MissionBar before={questOutcome(isBooked, bookedText)} />;
});
