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
/** The user can't leave during the polling, so it must also end if the service never responds. */
const maxPollMs = 60_000;
const pollIntervalMs = 1000;

/** Polls the webtoon service until the payment is recorded or refused. Gives up after `maxPollAttempts` or `maxPollMs`. */
export async function getToonKakaoPayPurchaseLogWithRetry({ impUid, orderId, signal }: Purchase) {
  const createResult = (outcome: Outcome, response?: unknown) => ({ outcome, response });
  const start = performance.now();
  for (let attempt = 1; ; attempt++) {
    const response = await BackendApis.getToonKakaoPayPurchaseLog(impUid, orderId);
    if (signal.aborted) return undefined;
    const status = response?.data?.status;
    if (status === 'arrived') return createResult('paid');
    // Keeps polling if a response is missing, because the user has already been charged.
    if (status && status !== 'pre-pay') return createResult('failed', response);
    if (attempt === maxPollAttempts || performance.now() - start > maxPollMs)
      return createResult('too late');
    await pause(pollIntervalMs);
    if (signal.aborted) return undefined;
  }
}
