import { useEffect, useState } from 'react';
import { bright, MissionBar } from '../missions/MissionBar';
import { BackendApis } from '../net/BackendApis';
import { WhiteTextTimer } from '../ui/WhiteTextTimer';

interface Props {
  /** Of the quest. */
  minutes?: number;
  before?: string;
  after: string;
  done?: string;
  /** Called once in a visit. */
  onEnd: () => void;
}

/** Counts a quest down that began when the screen was opened, by the server's clock. */
export function QuestBar({
  minutes = 0.5,
  before = '상품을 ',
  after,
  done = '축하합니다! 그로비오에서 보상을 확인하세요!',
  onEnd,
}: Props) {
  const [start, setStart] = useState<Date>();
  const [hasEnded, setHasEnded] = useState(false);
  useEffect(() => {
    BackendApis.getCurrentDate().then((answer) => {
      const now = new Date(answer?.data ?? Number.NaN);
      // Without the server's time the phone's must do, or the quest would never end.
      setStart(Number.isNaN(now.getTime()) ? new Date() : now);
    });
  }, []);
  if (hasEnded) return <MissionBar before={done} />;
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
          onTimeEnd={() => {
            setHasEnded(true);
            onEnd();
          }}
          timerMinutes={minutes}
          timeStamp={start}
        />
      }
    />
  );
}
