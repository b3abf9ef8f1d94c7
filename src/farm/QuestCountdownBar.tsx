import { useEffect, useState } from 'react';
import { MissionBar } from '../missions/MissionBar';
import { QuestCountdown } from '../missions/QuestCountdown';
import { RewardClaimBar } from '../missions/RewardClaimBar';
import { type RewardClaimResult, useRewardClaim } from '../missions/useRewardClaim';
import { readServerClock, serverNow } from '../stores/serverClock';

interface Props {
  /** Of the quest. */
  minutes?: number;
  textBefore?: string;
  textAfter: string;
  completedText?: string;
  /** Hears when the quest began, by the clock of the shop. */
  onStart?: (startedAt: Date) => void;
  /** Claims the reward: once in a visit, and again on a press if that failed. */
  claimReward: () => Promise<RewardClaimResult>;
}

/** Counts a quest down that begins as soon as the server has told when that is by its clock. */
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: it begins once
  useEffect(() => {
    readServerClock().then(() => {
      onStart?.(new Date(serverNow()));
      // The seconds are counted by the phone's clock, which may be a minute fast.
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
