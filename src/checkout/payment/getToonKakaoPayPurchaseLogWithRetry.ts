import { BackendApis } from '../../net/BackendApis';
import { pause } from '../../platform/pause';

type Outcome = 'paid' | 'failed' | 'too late';

interface Purchase {
  impUid: string;
  orderId: string;
  /** The gateway has charged the buyer, but the service has not heard of it yet. */
  onWaiting: () => void;
  /** Somebody who has left asks no further. */
  signal: AbortSignal;
}

const maxPollAttempts = 16;
const pollIntervalMs = 1000;

/** Asks the webtoon service whether it knows of a payment, until it does. */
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
    // The buyer has paid: a service that is silent, or wants another session, hasn't said no.
    if (status && status !== 'pre-pay') return createResult('failed', response);
    if (attempt === maxPollAttempts) return createResult('too late');
    onWaiting();
    await pause(pollIntervalMs);
    if (signal.aborted) return undefined;
  }
}
