import { useCallback, useRef, useState } from 'react';
import { isSuccess } from '../net/unwrap';
import { showQuestFailure } from './showQuestFailure';

/** "already": the reward was paid before. "unknown": the user has to look in the game. */
export type RewardClaimResult = 'paid' | 'already' | 'unknown' | 'failed';

const alreadyPaid = 202;

export function toRewardClaimResult(
  response: { status?: number; data?: unknown } | undefined,
): RewardClaimResult {
  const { success } = (response?.data ?? {}) as { success?: boolean };
  if (response?.status === alreadyPaid || (isSuccess(response) && success === false))
    return 'already';
  return isSuccess(response) ? 'paid' : 'failed';
}

export interface RewardClaim {
  /** `undefined` until the reward is claimed. */
  status: RewardClaimResult | 'awaited' | undefined;
  /** Can be called again after a failure, because the backend doesn't pay a reward twice. */
  claim: () => Promise<RewardClaimResult>;
}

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
