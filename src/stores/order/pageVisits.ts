import { reaction } from 'mobx';
import { createChange, type Outcome } from '../../net/lostAnswers';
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

type PageOutcome = Outcome<Answer<PaymentResult>>;

/** Whoever comes back to the page has all of its time again: the same cart is no retry. */
interface PageVisit extends OpenPayment {
  begunAt: number;
}

/** Who has only looked at the page expects nothing. */
function tell(outcome: PageOutcome, payment: OpenPayment) {
  if (outcome && outcome !== 'not done') tellOutcome(outcome, payment);
}

/**
 * A visit to a payment page lasts as long as its request. The system may close the application before the page has a
 * result, or the buyer leaves just then: the shop hears of the payment by itself.
 */
export const pageVisits = createChange<PageVisit, Answer<PaymentResult>>({
  name: 'pageVisit',
  ask: async (payment) => (isKnownAsPaid(payment) ? { status: 200 } : askForOrders(payment)),
  tell,
  // So long such a page waits for its buyer, who may press at the last moment.
  longestMs: 15 * 60_000 + inDoubtMs,
});

// The next start would tell of the payment again.
reaction(
  () => toldPayments.orderIds,
  () => pageVisits.settle(),
);

/** Begins a visit that pays these orders. Gives what ends it, with or without a result of the page. */
export function visitPaymentPage(orders: readonly Order[]): (hasResult: boolean) => void {
  let end = (_hasResult: boolean) => {};
  const visit = new Promise<PageOutcome>((done) => {
    end = (hasResult) => done(hasResult ? 'not done' : undefined);
  });
  const payment = { ...openPaymentOf(orders), begunAt: Date.now() };
  pageVisits.request(payment, () => visit).then((outcome) => tell(outcome, payment));
  return end;
}
