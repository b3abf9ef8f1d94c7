import { bookingOf, type QuestBooking, useBooking } from '../missions/useBooking';
import { useDeadlineCountdown } from '../missions/useDeadlineCountdown';
import type { BrowsingMission } from '../navigation/BrowsingMission';
import type { Answer } from '../net/service';
import { timeOf } from '../text/inKorea';

/** Whether looking at products earns anything here. */
export const isCounted = ({ enteringComponent, isTimerOn, timeStamp }: BrowsingMission) =>
  Boolean(enteringComponent && isTimerOn) && !Number.isNaN(timeOf(timeStamp));

/** Claims the reward at the end of the countdown. */
export function useBrowsingMission(
  mission: BrowsingMission,
  claim: () => Promise<Answer | undefined>,
): QuestBooking {
  const quest = useBooking(async () => bookingOf(await claim()));
  useDeadlineCountdown(mission.timeStamp, () => {
    if (isCounted(mission)) quest.book();
  });
  return quest;
}
