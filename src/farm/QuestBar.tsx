import { useEffect, useState } from 'react';
import { MissionBar } from '../missions/MissionBar';
import { QuestSeconds } from '../missions/QuestSeconds';
import { questOutcome } from '../missions/questOutcome';
import { BackendApis } from '../net/BackendApis';

interface Props {
  /** Of the quest. */
  minutes?: number;
  before?: string;
  after: string;
  done?: string;
  /** Hears when the quest began. */
  onStart?: (start: Date) => void;
  /** Called once in a visit. Gives whether the reward was booked. */
  onEnd: () => Promise<boolean>;
}

/** Counts a quest down that began when the screen was opened, by the server's clock. */
export function QuestBar({
  minutes = 0.5,
  before = '상품을 ',
  after,
  done,
  onStart,
  onEnd,
}: Props) {
  const [start, setStart] = useState<Date>();
  const [outcome, setOutcome] = useState<string>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: it begins once
  useEffect(() => {
    BackendApis.getCurrentDate().then((answer) => {
      const now = new Date(answer?.data ?? Number.NaN);
      // Without the server's time the phone's must do, or the quest would never end.
      const begun = Number.isNaN(now.getTime()) ? new Date() : now;
      setStart(begun);
      onStart?.(begun);
    });
  }, []);
  if (outcome) return <MissionBar before={outcome} />;
  if (!start) return <MissionBar />;
  return (
    <MissionBar
      after={after}
      before={before}
      seconds={
        <QuestSeconds
          onTimeEnd={async () => {
            setOutcome(questOutcome(undefined));
            setOutcome(questOutcome(await onEnd(), done));
          }}
          timerMinutes={minutes}
          timeStamp={start}
        />
      }
    />
  );
}
