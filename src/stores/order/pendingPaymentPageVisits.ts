import { reaction } from 'mobx';
import { createPendingOperation } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { outcomeUnknownMs } from '../../net/timeouts';
import { isUserNotified, notifiedPayments, showLatePaymentOutcome } from './applyPaymentOutcome';
import { fetchPaymentOutcome, type PendingPayment, toPendingPayment } from './fetchPaymentOutcome';

/**
 * Tracks visits to payment pages as pending operations. The system may close the app before the page returns a result,
 * or the user may leave just after paying. In both cases the gateway informs the backend. The app fetches the outcome
 * later, and notifies the user.
 */
export const pendingPaymentPageVisits = createPendingOperation<
  PendingPayment,
  ServiceResponse<PaymentResult>
>({
  name: 'pageVisit',
  fetchOutcome: async (payment) =>
    isUserNotified(payment) ? { status: 200 } : fetchPaymentOutcome(payment),
  notify(outcome, payment) {
    // Shows no alert if the user has opened the page without paying.
    if (outcome && outcome !== 'not done') showLatePaymentOutcome(outcome, payment);
  },
  // A payment page stays open for 15 minutes, and the user may pay at the last moment.
  maxDurationMs: 15 * 60_000 + outcomeUnknownMs,
});

// Ends visits whose payment the user already knows of. Otherwise the next app start would notify them again.
reaction(
  () => notifiedPayments.orderIds,
  () => pendingPaymentPageVisits.settle(),
);

/**
 * Starts tracking a visit to the payment page for these orders. Call the returned function at the end of the visit, and
 * pass whether the page has returned a result.
 */
export const trackPaymentPageVisit = (orders: readonly Order[]): ((hasResult: boolean) => void) =>
  pendingPaymentPageVisits.track(toPendingPayment(orders));
