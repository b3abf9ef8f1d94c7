import { useCallback, useRef, useState } from 'react';
import { isSuccess } from '../net/unwrap';
import { showQuestFailure } from './showQuestFailure';

/** What became of the reward for a quest. Each is paid once a day. A page that was told books it, or has done so before. */
export type RewardClaimResult = 'paid' | 'already' | 'told' | 'failed';

const alreadyPaid = 202;

/** For what a service answered to a finished quest. */
export function toRewardClaimResult(
  response: { status?: number; data?: unknown } | undefined,
): RewardClaimResult {
  const { success } = (response?.data ?? {}) as { success?: boolean };
  if (response?.status === alreadyPaid || (isSuccess(response) && success === false))
    return 'already';
  return isSuccess(response) ? 'paid' : 'failed';
}

export interface RewardClaim {
  /** Nothing before the end of the quest. */
  status: RewardClaimResult | 'awaited' | undefined;
  /** Asks for the reward, and again after a failure. Nobody is paid twice. */
  claim: () => Promise<RewardClaimResult>;
}

/** Claims the reward of a quest. `MissionBar`s tell the user what came of it: see `RewardClaimBar`. */
export function useRewardClaim(
  request: () => Promise<RewardClaimResult>,
  showFailure: () => void = showQuestFailure,
): RewardClaim {
  const [status, setStatus] = useState<RewardClaim['status']>();
  const latestOptions = useRef({ request, showFailure });
  latestOptions.current = { request, showFailure };
  const claim = useCallback(async () => {
    setStatus('awaited');
    const outcome = await latestOptions.current.request().catch(() => 'failed' as const);
    setStatus(outcome);
    if (outcome === 'failed') latestOptions.current.showFailure();
    return outcome;
  }, []);
  return { status, claim };
}
