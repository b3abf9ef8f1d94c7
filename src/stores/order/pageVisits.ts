import { createChange, type Outcome } from '../../net/lostAnswers';
import type { PaymentResult } from '../../net/records/Order';
import type { Answer } from '../../net/service';
import { askForOrders, type OpenPayment, openPaymentOf, ordersToPay, tellOutcome } from './pay';

/**
 * A visit to a payment page lasts as long as its request. The system may close the application before the page has a
 * result, while the buyer pays in another one: then the shop hears of the payment by itself.
 */
export const pageVisits = createChange<OpenPayment, Answer<PaymentResult>>({
  name: 'pageVisit',
  ask: askForOrders,
  tell(outcome, payment) {
    // Who has only looked at the page expects nothing.
    if (outcome && outcome !== 'not done') tellOutcome(outcome, payment);
  },
  // So long such a page waits for its buyer.
  longestMs: 15 * 60_000,
});

/** Begins a visit with the present cart. Gives what ends it: the buyer has left the page, or its result is here. */
export function visitPaymentPage(): () => void {
  let end = () => {};
  const visit = new Promise<Outcome<never>>((done) => {
    end = () => done('not done');
  });
  pageVisits.request(openPaymentOf(ordersToPay()), () => visit);
  return end;
}
