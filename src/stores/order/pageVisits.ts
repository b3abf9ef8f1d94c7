import { observe } from 'mobx';
import { createChange, type Outcome } from '../../net/lostAnswers';
import type { PaymentResult } from '../../net/records/Order';
import type { Answer } from '../../net/service';
import {
  askForOrders,
  knownAsPaid,
  type OpenPayment,
  openPaymentOf,
  ordersToPay,
  tellOutcome,
} from './pay';

type PageOutcome = Outcome<Answer<PaymentResult>>;

const known = { status: 200 };

/** Who has only looked at the page expects nothing. */
function tell(outcome: PageOutcome, payment: OpenPayment) {
  if (outcome && outcome !== 'not done' && outcome !== known) tellOutcome(outcome, payment);
}

/**
 * A visit to a payment page lasts as long as its request. The system may close the application before the page has a
 * result, or the buyer leaves just then: the shop hears of the payment by itself.
 */
export const pageVisits = createChange<OpenPayment, Answer<PaymentResult>>({
  name: 'pageVisit',
  ask: async (payment) =>
    payment.orderIds.some((id) => knownAsPaid.has(id)) ? known : askForOrders(payment),
  tell,
  // So long such a page waits for its buyer.
  longestMs: 15 * 60_000,
});

// Who has left the page and paid otherwise is not told of it after a restart.
observe(knownAsPaid, () => {
  pageVisits.settle();
});

/** Begins a visit with the present cart. Gives what ends it, with or without a result of the page. */
export function visitPaymentPage(): (hasResult: boolean) => void {
  let end = (_hasResult: boolean) => {};
  const visit = new Promise<PageOutcome>((done) => {
    end = (hasResult) => done(hasResult ? 'not done' : undefined);
  });
  const payment = openPaymentOf(ordersToPay());
  pageVisits.request(payment, () => visit).then((outcome) => tell(outcome, payment));
  return end;
}
