import { exchanges } from '../checkin/exchange';
import { claimRequests } from '../orders/claims/claimRequests';
import { pagePayments } from '../stores/order/kakaoPay';
import { payments } from '../stores/order/pay';

/** Each kind of change whose answer may have got lost. */
const changes: { settle: () => Promise<unknown> }[] = [
  payments,
  pagePayments,
  exchanges,
  claimRequests,
];

/** Asks the backend for what is still open, also since before the last start, and tells the buyer what came of it. */
export const settleChanges = () => Promise.all(changes.map(({ settle }) => settle()));
