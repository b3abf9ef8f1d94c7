import { useEffect, useRef, useState } from 'react';
import type { BrowsingMission } from '../navigation/BrowsingMission';
import type { Answer } from '../net/service';
import { alert } from '../platform/dialogs';
import { MissionStore } from '../stores/MissionStore';
import { useInterval } from '../ui/useInterval';

/** A second of a mission is a little longer than one. */
const secondMs = 1200;

const isOn = ({ enteringComponent, isTimerOn, timeStamp }: BrowsingMission) =>
  Boolean(enteringComponent && isTimerOn) &&
  !Number.isNaN(new Date(timeStamp ?? Number.NaN).getTime());

/**
 * Counts down while the screen is open, also below the pages of products, and claims the reward at the end. Answers
 * whether the service has booked it, or nothing before that is known.
 */
export function useBrowsingMission(
  mission: BrowsingMission,
  claim: () => Promise<Answer | undefined>,
): boolean | undefined {
  const [isBooked, setIsBooked] = useState<boolean>();
  const isClaimed = useRef(false);
  const isRunning = isOn(mission);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the count begins with the visit
  useEffect(() => {
    const leftMs = new Date(mission.timeStamp ?? 0).getTime() - Date.now();
    if (isRunning) MissionStore.setBrowsingMissionLeftSeconds(Math.trunc(leftMs / 1000));
  }, []);

  const earn = async () => {
    const answer = await claim();
    setIsBooked(answer?.status === 200);
    if (answer?.status === 200) return;
    alert('', '보상을 받지 못했어요. 인터넷 연결을 확인하고 다시 시도해 주세요.', [
      { text: '닫기' },
      { text: '다시 시도', onPress: () => void earn() },
    ]);
  };

  useInterval(
    () => {
      const left = MissionStore.browsingMissionLeftSeconds;
      MissionStore.setBrowsingMissionLeftSeconds(Math.max(0, left - 1));
      if (left > 1 || isClaimed.current) return;
      isClaimed.current = true;
      earn();
    },
    isRunning ? secondMs : null,
  );
  return isBooked;
}
