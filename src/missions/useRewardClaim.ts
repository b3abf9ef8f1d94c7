import { useCallback, useRef, useState } from 'react';
import { isSuccess } from '../net/unwrap';
import { showQuestFailure } from './showQuestFailure';

/** What became of the reward for a quest. Each is paid once a day. A page that was told books it, or has done so before. */
export type RewardClaimResult = 'paid' | 'already' | 'told' | 'failed';

const alreadyPaid = 202;

/** For what a service answered to a finished quest. */
export function toRewardClaimResult(
  answer: { status?: number; data?: unknown } | undefined,
): RewardClaimResult {
  const { success } = (answer?.data ?? {}) as { success?: boolean };
  if (answer?.status === alreadyPaid || (isSuccess(answer) && success === false)) return 'already';
  return isSuccess(answer) ? 'paid' : 'failed';
}

export interface RewardClaim {
  /** Nothing before the end of the quest. */
  booking: RewardClaimResult | 'awaited' | undefined;
  /** Asks for the reward, and again after a failure. Nobody is paid twice. */
  book: () => Promise<RewardClaimResult>;
}

/** Books the reward of a quest. `MissionBar`s tell the user what came of it: see `RewardClaimBar`. */
export function useRewardClaim(
  request: () => Promise<RewardClaimResult>,
  tellOfFailure: () => void = showQuestFailure,
): RewardClaim {
  const [booking, setBooking] = useState<RewardClaim['booking']>();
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
