import { ownWordMs } from '../net/patience';
import { requestSession } from '../net/requestSession';
import { varied } from '../platform/pauseAfterFailure';

const firstPauseMs = 500;

/**
 * For what the backend has just done, and only an answer can bring: a copy that lags doesn't know of it yet. Gives the first
 * answer. As long as it lacks what is expected, it is asked for again, ever more seldom, and for a minute at most.
 */
export async function askUntil<Answer>(
  ask: () => Promise<Answer>,
  isThere: () => boolean,
): Promise<Answer> {
  const userId = requestSession.userId();
  const askAgainAfter = (pauseMs: number) => {
    if (isThere() || pauseMs > ownWordMs) return;
    setTimeout(async () => {
      if (requestSession.userId() !== userId) return;
      await ask().catch(() => {});
      askAgainAfter(2 * pauseMs);
    }, varied(pauseMs));
  };
  const answer = await ask();
  askAgainAfter(firstPauseMs);
  return answer;
}
