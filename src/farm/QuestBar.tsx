import { useEffect, useState } from 'react';
import { MissionBar } from '../missions/MissionBar';
import { QuestCountdown } from '../missions/QuestCountdown';
import { RewardClaimBar } from '../missions/RewardClaimBar';
import { type RewardClaimResult, useRewardClaim } from '../missions/useRewardClaim';
import { readServerClock, serverNow } from '../stores/serverClock';

interface Props {
  /** Of the quest. */
  minutes?: number;
  before?: string;
  after: string;
  done?: string;
  /** Hears when the quest began, by the clock of the shop. */
  onStart?: (start: Date) => void;
  /** Books the reward: once in a visit, and again on a press if that failed. */
  onEnd: () => Promise<RewardClaimResult>;
}

/** Counts a quest down that begins as soon as the server has told when that is by its clock. */
export function QuestBar({
  minutes = 0.5,
  before = '상품을 ',
  after,
  done,
  onStart,
  onEnd,
}: Props) {
  const [start, setStart] = useState<Date>();
  const quest = useRewardClaim(onEnd);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it begins once
  useEffect(() => {
    readServerClock().then(() => {
      onStart?.(new Date(serverNow()));
      // The seconds are counted by the phone's clock, which may be a minute fast.
      setStart(new Date());
    });
  }, []);
  if (quest.booking) return <RewardClaimBar {...quest} paidText={done} />;
  if (!start) return <MissionBar />;
  return (
    <MissionBar
      after={after}
      before={before}
      seconds={<QuestCountdown onTimeEnd={quest.book} timerMinutes={minutes} timeStamp={start} />}
    />
  );
}
