import { guestMoves } from '../auth/useMigrateDataToLoginUser';
import { exchanges } from '../checkin/exchange';
import { addressDrafts } from '../checkout/addresses/addressDraft';
import { fastCancellations } from '../orders/claims/cancelFastArrival';
import { claimRequests } from '../orders/claims/claimRequests';
import { sellersDecisions } from '../orders/claims/followCancellation';
import { endLatePurchase } from '../orders/finish/handleEndOrderPurchase';
import { reportFailure } from '../platform/crashReporter';
import { reviewDrafts } from '../reviews/write/reviewDrafts';
import { pagePayments } from '../stores/order/kakaoPay';
import { pageVisits } from '../stores/order/pageVisits';
import { provideLateEnd, requestedPayments } from '../stores/order/pay';
import { photoUploads } from '../ui/sendPhotos';

provideLateEnd((paid) => {
  endLatePurchase(paid).catch(reportFailure);
});

/** Each kind of change whose answer may have got lost, and what was not sent yet. */
const changes: { settle: () => Promise<unknown> }[] = [
  requestedPayments,
  pagePayments,
  pageVisits,
  exchanges,
  claimRequests,
  fastCancellations,
  sellersDecisions,
  guestMoves,
  photoUploads,
  reviewDrafts,
  addressDrafts,
];

/** Asks the backend for what is still open, also since before the last start, and tells the buyer what came of it. */
export const settleChanges = () => Promise.all(changes.map(({ settle }) => settle()));
