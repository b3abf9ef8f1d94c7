import { guestMigrations } from '../auth/useMigrateDataToLoginUser';
import { pointExchanges } from '../checkin/exchangePoints';
import { persistedAddressDraft } from '../checkout/addresses/addressDraft';
import { pendingSellerApprovals } from '../orders/claims/applyCancellationEffects';
import { fastCancellations } from '../orders/claims/cancelFastArrival';
import { claimRequests } from '../orders/claims/claimRequests';
import { reportLatePurchase } from '../orders/finish/handleEndOrderPurchase';
import { reportFailure } from '../platform/crashReporter';
import { reviewDrafts } from '../reviews/write/reviewDrafts';
import { pagePayments } from '../stores/order/kakaoPay';
import { provideLatePurchaseHandler, requestedPayments } from '../stores/order/pay';
import { paymentPageVisits } from '../stores/order/paymentPageVisits';
import { photoUploads } from '../ui/uploadPhotos';

provideLatePurchaseHandler((paid) => {
  reportLatePurchase(paid).catch(reportFailure);
});

/** Each kind of change whose answer may have got lost, and what was not sent yet. */
const pendingOperations: { settle: () => Promise<unknown> }[] = [
  requestedPayments,
  pagePayments,
  paymentPageVisits,
  pointExchanges,
  claimRequests,
  fastCancellations,
  pendingSellerApprovals,
  guestMigrations,
  photoUploads,
  reviewDrafts,
  persistedAddressDraft,
];

/** Asks the backend for what is still open, also since before the last start, and tells the buyer what came of it. */
export const settlePendingOperations = () =>
  Promise.all(pendingOperations.map(({ settle }) => settle()));
