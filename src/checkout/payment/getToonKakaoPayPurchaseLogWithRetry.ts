import { BackendApis } from '../../net/BackendApis';
import { pause } from '../../platform/pause';

type Outcome = 'paid' | 'failed' | 'too late';

interface Purchase {
  impUid: string;
  orderId: string;
  /** Stops the polling when the user leaves. */
  signal: AbortSignal;
}

const maxPollAttempts = 16;
/** The first attempt after this time is the last, because the user can't leave until the polling has ended. */
const maxPollMs = 45_000;
const pollIntervalMs = 1000;

/** Polls the webtoon service until the payment is recorded or refused. Gives up after `maxPollAttempts` or `maxPollMs`. */
export async function getToonKakaoPayPurchaseLogWithRetry({ impUid, orderId, signal }: Purchase) {
  const createResult = (outcome: Outcome, response?: unknown) => ({ outcome, response });
  const start = performance.now();
  for (let attempt = 1; ; attempt++) {
    // Checked before the request: if the app was in the background for long, one attempt is still made after its return.
    const isLast = attempt === maxPollAttempts || performance.now() - start > maxPollMs;
    const response = await BackendApis.getToonKakaoPayPurchaseLog(impUid, orderId);
    if (signal.aborted) return undefined;
    const status = response?.data?.status;
    if (status === 'arrived') return createResult('paid');
    // Keeps polling if a response is missing, because the user has already been charged.
    if (status && status !== 'pre-pay') return createResult('failed', response);
    if (isLast) return createResult('too late');
    await pause(pollIntervalMs);
    if (signal.aborted) return undefined;
  }
}
