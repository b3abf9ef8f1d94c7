import { useEffect, useState } from 'react';
import { MissionBar } from '../missions/MissionBar';
import { QuestCountdown } from '../missions/QuestCountdown';
import { RewardClaimBar } from '../missions/RewardClaimBar';
import { type RewardClaimResult, useRewardClaim } from '../missions/useRewardClaim';
import { readServerClock, serverNow } from '../stores/serverClock';

interface Props {
  minutes?: number;
  textBefore?: string;
  textAfter: string;
  completedText?: string;
  /** `startedAt` is server time. */
  onStart?: (startedAt: Date) => void;
  /** Called when the time is up, and again on each retry. */
  claimReward: () => Promise<RewardClaimResult>;
}

/** Countdown of a quest. Starts when the request for the server time has ended. */
export function QuestCountdownBar({
  minutes = 0.5,
  textBefore = '상품을 ',
  textAfter,
  completedText,
  onStart,
  claimReward,
}: Props) {
  const [startedAt, setStartedAt] = useState<Date>();
  const quest = useRewardClaim(claimReward);
  // biome-ignore lint/correctness/useExhaustiveDependencies: starts once
  useEffect(() => {
    readServerClock().then(() => {
      onStart?.(new Date(serverNow()));
      // `QuestCountdown` uses the phone's time, not the server's.
      setStartedAt(new Date());
    });
  }, []);
  if (quest.status) return <RewardClaimBar {...quest} paidText={completedText} />;
  if (!startedAt) return <MissionBar />;
  return (
    <MissionBar
      textAfter={textAfter}
      textBefore={textBefore}
      seconds={
        <QuestCountdown onTimeEnd={quest.claim} timerMinutes={minutes} timeStamp={startedAt} />
      }
    />
  );
}
