import { useCallback, useRef, useState } from 'react';
import { isGiven } from '../net/given';
import { tellOfFailedQuest } from './tellOfFailedQuest';

/** What became of the reward for a quest. Each is paid once a day. A page that was told books it, or has done so before. */
export type Booking = 'paid' | 'already' | 'told' | 'failed';

const alreadyPaid = 202;

/** For what a service answered to a finished quest. */
export function bookingOf(answer: { status?: number; data?: unknown } | undefined): Booking {
  const { success } = (answer?.data ?? {}) as { success?: boolean };
  if (answer?.status === alreadyPaid || (isGiven(answer) && success === false)) return 'already';
  return isGiven(answer) ? 'paid' : 'failed';
}

export interface QuestBooking {
  /** Nothing before the end of the quest. */
  booking: Booking | 'awaited' | undefined;
  /** Asks for the reward, and again after a failure. Nobody is paid twice. */
  book: () => Promise<Booking>;
}

/** Books the reward of a quest. `MissionBar`s tell the user what came of it: see `BookingBar`. */
export function useBooking(
  request: () => Promise<Booking>,
  tellOfFailure: () => void = tellOfFailedQuest,
): QuestBooking {
  const [booking, setBooking] = useState<QuestBooking['booking']>();
  const latest = useRef({ request, tellOfFailure });
  latest.current = { request, tellOfFailure };
  const book = useCallback(async () => {
    setBooking('awaited');
    const outcome = await latest.current.request().catch(() => 'failed' as const);
    setBooking(outcome);
    if (outcome === 'failed') latest.current.tellOfFailure();
    return outcome;
  }, []);
  return { booking, book };
}
