import { BackendApis } from '../../net/BackendApis';
import { pause } from '../../platform/pause';

type Outcome = 'paid' | 'failed' | 'too late';

interface Purchase {
  impUid: string;
  orderId: string;
  /** Called while the payment is still pending. */
  onWaiting: () => void;
  /** Stops the polling when the user leaves. */
  signal: AbortSignal;
}

const maxPollAttempts = 16;
const pollIntervalMs = 1000;

/** Polls the webtoon service until the payment is recorded or refused. Gives up after `maxPollAttempts`. */
export async function getToonKakaoPayPurchaseLogWithRetry({
  impUid,
  orderId,
  onWaiting,
  signal,
}: Purchase) {
  const createResult = (outcome: Outcome, response?: unknown) => ({ outcome, response });
  for (let attempt = 1; ; attempt++) {
    const response = await BackendApis.getToonKakaoPayPurchaseLog(impUid, orderId);
    if (signal.aborted) return undefined;
    const status = response?.data?.status;
    if (status === 'arrived') return createResult('paid');
    // Keeps polling if a response is missing, because the user has already been charged.
    if (status && status !== 'pre-pay') return createResult('failed', response);
    if (attempt === maxPollAttempts) return createResult('too late');
    onWaiting();
    await pause(pollIntervalMs);
    if (signal.aborted) return undefined;
  }
}
