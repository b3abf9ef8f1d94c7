import { BackendApis } from '../../net/BackendApis';
import { timeouts } from '../../net/timeouts';
import { pause } from '../../platform/pause';

type Outcome = 'paid' | 'failed' | 'too late';

interface Purchase {
  impUid: string;
  orderId: string;
  /** Stops the polling when the user leaves. */
  signal: AbortSignal;
}

const maxPollAttempts = 16;
/** Limits the total duration of the requests, because the user can't leave until the polling has ended. */
const maxRequestMs = 45_000;
const pollIntervalMs = 1000;

/** Polls the webtoon service until the payment is recorded or refused. Gives up after `maxPollAttempts` or `maxRequestMs`. */
export async function getToonKakaoPayPurchaseLogWithRetry({ impUid, orderId, signal }: Purchase) {
  const createResult = (outcome: Outcome, response?: unknown) => ({ outcome, response });
  let requestMs = 0;
  for (let attempt = 1; ; attempt++) {
    const sentAt = performance.now();
    const response = await BackendApis.getToonKakaoPayPurchaseLog(impUid, orderId);
    // A request takes longer than its timeout only if the app was in the background. This time doesn't count.
    requestMs += Math.min(performance.now() - sentAt, timeouts.default);
    if (signal.aborted) return undefined;
    const status = response?.data?.status;
    if (status === 'arrived') return createResult('paid');
    // Keeps polling if a response is missing, because the user has already been charged.
    if (status && status !== 'pre-pay') return createResult('failed', response);
    if (attempt === maxPollAttempts || requestMs > maxRequestMs) return createResult('too late');
    await pause(pollIntervalMs);
    if (signal.aborted) return undefined;
  }
}
