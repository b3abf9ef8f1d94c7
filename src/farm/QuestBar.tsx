import { useEffect, useState } from 'react';
import { BookingBar } from '../missions/BookingBar';
import { MissionBar } from '../missions/MissionBar';
import { QuestSeconds } from '../missions/QuestSeconds';
import { type Booking, useBooking } from '../missions/useBooking';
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
  onEnd: () => Promise<Booking>;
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
  const quest = useBooking(onEnd);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it begins once
  useEffect(() => {
    readServerClock().then(() => {
      onStart?.(new Date(serverNow()));
      // The seconds are counted by the phone's clock, which may be a minute fast.
      setStart(new Date());
    });
  }, []);
  if (quest.booking) return <BookingBar {...quest} paidText={done} />;
  if (!start) return <MissionBar />;
  return (
    <MissionBar
      after={after}
      before={before}
      seconds={<QuestSeconds onTimeEnd={quest.book} timerMinutes={minutes} timeStamp={start} />}
    />
  );
}
