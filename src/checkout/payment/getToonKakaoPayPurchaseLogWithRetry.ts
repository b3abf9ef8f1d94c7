import { BackendApis } from '../../net/BackendApis';
import { pause } from '../../platform/pause';

type Outcome = 'paid' | 'failed' | 'too late';

interface Purchase {
  impUid: string;
  orderId: string;
  /** Called when the service hasn't confirmed the payment yet. The user has already been charged. */
  onWaiting: () => void;
  /** Abort it when the user leaves, to stop the polling. */
  signal: AbortSignal;
}

const maxPollAttempts = 16;
const pollIntervalMs = 1000;

/** Polls until the webtoon service has recorded or refused the payment, at most 16 times. */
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
    // The user has already been charged, so a missing response or an expired session doesn't mean a refusal.
    if (status && status !== 'pre-pay') return createResult('failed', response);
    if (attempt === maxPollAttempts) return createResult('too late');
    onWaiting();
    await pause(pollIntervalMs);
    if (signal.aborted) return undefined;
  }
}
