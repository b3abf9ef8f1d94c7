/**
 * Polls until a change that the backend has made is visible, because a lagging replica may not know it yet. Use it after an
 * action whose result only the backend knows, such as a new coupon; `localOverrides` is for values that the app knows itself.
 *
 * ```ts
 * await pollUntil(loadUserCoupons, () => UserStore.couponsInfo.some(({ _id }) => _id === newCouponId));
 * ```
 *
 * It stops after about a minute, and when another user signs in.
 */

import { requestSession } from '../../net/requestSession';
import { replicaLagMs } from '../../net/timeouts';
import { withJitter } from '../../platform/backoffDelay';

const firstBackoffMs = 500;

/** Returns the first response, and polls in the background until `hasArrived()` returns true. */
export async function pollUntil<Result>(
  request: () => Promise<Result>,
  hasArrived: () => boolean,
): Promise<Result> {
  const userId = requestSession.userId();
  const pollAfter = (backoffMs: number) => {
    if (hasArrived() || backoffMs > replicaLagMs) return;
    setTimeout(async () => {
      if (requestSession.userId() !== userId) return;
      await request().catch(() => {});
      pollAfter(2 * backoffMs);
    }, withJitter(backoffMs));
  };
  const response = await request();
  pollAfter(firstBackoffMs);
  return response;
}
