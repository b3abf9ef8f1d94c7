/**
 * Polls in the background until a change is visible, such as a new coupon. Stops after about a minute.
 *
 * ```ts
 * await pollInBackground(loadUserCoupons, () => UserStore.couponsInfo.some(({ _id }) => _id === newCouponId));
 * ```
 */

import { requestSession } from '../../net/requestSession';
import { replicaLagMs } from '../../net/timeouts';
import { withJitter } from '../../platform/backoffDelay';

const firstBackoffMs = 500;

/** Resolves to the first response. */
export async function pollInBackground<Result>(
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
