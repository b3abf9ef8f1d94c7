import { reaction, when } from 'mobx';
import { createPendingOperations } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { outcomeUnknownMs } from '../../net/timeouts';
import { UserStore } from '../UserStore';
import {
  applyAndShowLatePaymentOutcome,
  isUserNotified,
  notifiedPayments,
} from './applyPaymentOutcome';
import { fetchPaymentOutcome, type PendingPayment, toPendingPayment } from './fetchPaymentOutcome';
import { isPaymentOrDialogOpen } from './isPaymentOrDialogOpen';
import type { PaymentOutcome } from './paymentResponse';

function showLatePayment(outcome: PaymentOutcome, visit: PendingPayment) {
  // No alert if the user has left the page without paying.
  if (outcome && outcome !== 'not done') applyAndShowLatePaymentOutcome(outcome, visit);
}

/** How long an open payment page has to report a payment that the backend already knows. */
const pageResultTimeoutMs = 10_000;

/**
 * If the orders are paid while KakaoPay's page is open, waits until the page has closed: usually the page reports the
 * payment itself and opens the end screen. The wait is limited, because the user may have paid on an earlier page. The open
 * page then reports nothing.
 */
async function fetchVisitOutcome(payment: PendingPayment): Promise<PaymentOutcome> {
  const outcome = isUserNotified(payment) ? undefined : await fetchPaymentOutcome(payment);
  if (outcome && outcome !== 'not done')
    await when(() => UserStore.currentScreenName !== 'KakaoPayScreen', {
      timeout: pageResultTimeoutMs,
    }).catch(() => {});
  return isUserNotified(payment) ? { status: 200 } : outcome;
}

/**
 * Visits to payment pages. If a visit ends without a result, for example because Android closes the app, the app
 * fetches the outcome later.
 */
export const pendingPaymentPageVisits = createPendingOperations<
  PendingPayment,
  ServiceResponse<PaymentResult>
>({
  name: 'pageVisit',
  fetchOutcome: fetchVisitOutcome,
  notify: showLatePayment,
  isBusy: isPaymentOrDialogOpen,
  // A payment page stays open for 15 minutes, and the user may pay at the last moment.
  maxDurationMs: 15 * 60_000 + outcomeUnknownMs,
});

// Once the user knows a payment's outcome, the next app start must not notify the user again. Passes a listener, because
// the payment may still count as in progress.
reaction(
  () => notifiedPayments.orderIds,
  () => pendingPaymentPageVisits.settle(showLatePayment),
);

/**
 * Records a visit to a payment page. When the page closes, call the returned function with `true` if the result is
 * known, otherwise with `false`.
 */
export const beginPaymentPageVisit = (orders: readonly Order[]): ((hasResult: boolean) => void) =>
  pendingPaymentPageVisits.track(toPendingPayment(orders));
