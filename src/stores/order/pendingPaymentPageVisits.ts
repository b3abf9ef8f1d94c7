import { reaction } from 'mobx';
import { createPendingOperation } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { outcomeUnknownMs } from '../../net/timeouts';
import { isBuyerNotified, notifiedPayments, showLatePaymentOutcome } from './applyPaymentOutcome';
import { fetchPaymentOutcome, type PendingPayment, toPendingPayment } from './fetchPaymentOutcome';

/**
 * A visit to a payment page. The system may close the application before the page has a result, or the buyer leaves just
 * then: the shop hears of the payment by itself.
 */
export const pendingPaymentPageVisits = createPendingOperation<
  PendingPayment,
  ServiceResponse<PaymentResult>
>({
  name: 'pageVisit',
  fetchOutcome: async (payment) =>
    isBuyerNotified(payment) ? { status: 200 } : fetchPaymentOutcome(payment),
  notify(outcome, payment) {
    // Who has only looked at the page expects nothing.
    if (outcome && outcome !== 'not done') showLatePaymentOutcome(outcome, payment);
  },
  // So long such a page waits for its buyer, who may press at the last moment.
  maxDurationMs: 15 * 60_000 + outcomeUnknownMs,
});

// The next start would tell of the payment again.
reaction(
  () => notifiedPayments.orderIds,
  () => pendingPaymentPageVisits.settle(),
);

/** Begins a visit that pays these orders. Gives what ends it, with or without a result of the page. */
export const trackPaymentPageVisit = (orders: readonly Order[]): ((hasResult: boolean) => void) =>
  pendingPaymentPageVisits.track(toPendingPayment(orders));
