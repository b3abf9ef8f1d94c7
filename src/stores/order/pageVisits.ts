import { reaction } from 'mobx';
import { createChange } from '../../net/lostAnswers';
import { inDoubtMs } from '../../net/patience';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { Answer } from '../../net/service';
import {
  askForOrders,
  isKnownAsPaid,
  type OpenPayment,
  openPaymentOf,
  tellOutcome,
  toldPayments,
} from './pay';

/**
 * A visit to a payment page. The system may close the application before the page has a result, or the buyer leaves just
 * then: the shop hears of the payment by itself.
 */
export const pageVisits = createChange<OpenPayment, Answer<PaymentResult>>({
  name: 'pageVisit',
  ask: async (payment) => (isKnownAsPaid(payment) ? { status: 200 } : askForOrders(payment)),
  tell(outcome, payment) {
    // Who has only looked at the page expects nothing.
    if (outcome && outcome !== 'not done') tellOutcome(outcome, payment);
  },
  // So long such a page waits for its buyer, who may press at the last moment.
  longestMs: 15 * 60_000 + inDoubtMs,
});

// The next start would tell of the payment again.
reaction(
  () => toldPayments.orderIds,
  () => pageVisits.settle(),
);

/** Begins a visit that pays these orders. Gives what ends it, with or without a result of the page. */
export const visitPaymentPage = (orders: readonly Order[]): ((hasResult: boolean) => void) =>
  pageVisits.begin(openPaymentOf(orders));
