import { requestSession } from '../../net/requestSession';
import { replicaLagMs } from '../../net/timeouts';
import { withJitter } from '../../platform/backoffDelay';

const firstBackoffMs = 500;

/**
 * For what the backend has just done, and only an answer can bring: a copy that lags doesn't know of it yet. Gives the first
 * answer. As long as it lacks what is expected, it is asked for again, ever more seldom, and for a minute at most.
 */
export async function pollUntil<Result>(
  request: () => Promise<Result>,
  hasArrived: () => boolean,
): Promise<Result> {
  const userId = requestSession.userId();
  const pollAfter = (pauseMs: number) => {
    if (hasArrived() || pauseMs > replicaLagMs) return;
    setTimeout(async () => {
      if (requestSession.userId() !== userId) return;
      await request().catch(() => {});
      pollAfter(2 * pauseMs);
    }, withJitter(pauseMs));
  };
  const response = await request();
  pollAfter(firstBackoffMs);
  return response;
}
