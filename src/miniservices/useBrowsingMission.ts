import { useState } from 'react';
import { useDeadlineCountdown } from '../missions/useDeadlineCountdown';
import type { BrowsingMission } from '../navigation/BrowsingMission';
import type { Answer } from '../net/service';
import { alert } from '../platform/dialogs';

/** Whether looking at products earns anything here. */
export const isCounted = ({ enteringComponent, isTimerOn, timeStamp }: BrowsingMission) =>
  Boolean(enteringComponent && isTimerOn) &&
  !Number.isNaN(new Date(timeStamp ?? Number.NaN).getTime());

/** Claims the reward at the end of the countdown. Answers whether the service has booked it, or nothing until then. */
export function useBrowsingMission(
  mission: BrowsingMission,
  claim: () => Promise<Answer | undefined>,
): boolean | undefined {
  const [isBooked, setIsBooked] = useState<boolean>();
  const earn = async () => {
    const isDone = (await claim())?.status === 200;
    setIsBooked(isDone);
    if (isDone) return;
    alert('', '보상을 받지 못했어요. 인터넷 연결을 확인하고 다시 시도해 주세요.', [
      { text: '닫기' },
      { text: '다시 시도', onPress: () => void earn() },
    ]);
  };
  useDeadlineCountdown(mission.timeStamp, () => {
    if (isCounted(mission)) earn();
  });
  return isBooked;
}
