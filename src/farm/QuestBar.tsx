import { useEffect, useState } from 'react';
import { bright, MissionBar } from '../missions/MissionBar';
import { questOutcome } from '../missions/questOutcome';
import { BackendApis } from '../net/BackendApis';
import { WhiteTextTimer } from '../ui/WhiteTextTimer';

interface Props {
  /** Of the quest. */
  minutes?: number;
  before?: string;
  after: string;
  done?: string;
  /** Called once in a visit. Gives whether the reward was booked. */
  onEnd: () => Promise<boolean>;
}

/** Counts a quest down that began when the screen was opened, by the server's clock. */
export function QuestBar({
  minutes = 0.5,
  before = '상품을 ',
  after,
  done = questOutcome.booked,
  onEnd,
}: Props) {
  const [start, setStart] = useState<Date>();
  const [outcome, setOutcome] = useState<string>();
  useEffect(() => {
    BackendApis.getCurrentDate().then((answer) => {
      const now = new Date(answer?.data ?? Number.NaN);
      // Without the server's time the phone's must do, or the quest would never end.
      setStart(Number.isNaN(now.getTime()) ? new Date() : now);
    });
  }, []);
  if (outcome) return <MissionBar before={outcome} />;
  if (!start) return <MissionBar />;
  return (
    <MissionBar
      after={after}
      before={before}
      seconds={
        <WhiteTextTimer
          color={bright}
          fontSize={24}
          interval={1000}
          onlySeconds
          onTimeEnd={async () => {
            setOutcome(done);
            if (!(await onEnd())) setOutcome(questOutcome.failed);
          }}
          timerMinutes={minutes}
          timeStamp={start}
        />
      }
    />
  );
}
