import { pendingGuestMigrations } from '../auth/useMigrateDataToLoginUser';
import { pendingPointExchanges } from '../checkin/exchangePoints';
import { addressDraftRestorer } from '../checkout/addresses/addressDraft';
import { navigationRef } from '../navigation/navigationRef';
import type { Order } from '../net/records/Order';
import { pendingSellerApprovals } from '../orders/claims/applyCancellationEffects';
import { pendingFastCancellations } from '../orders/claims/cancelFastArrival';
import { pendingClaims } from '../orders/claims/pendingClaims';
import { applyPurchaseEffects } from '../orders/finish/applyPurchaseEffects';
import { purchaseReports } from '../orders/finish/purchaseReports';
import { reportFailure } from '../platform/crashReporter';
import { reviewDraftRestorer } from '../reviews/write/reviewDrafts';
import { OrderStore } from '../stores/OrderStore';
import { provideLatePurchaseHandler } from '../stores/order/applyPaymentOutcome';
import { pendingPagePayments } from '../stores/order/kakaoPayPage';
import { pendingPaymentRequests } from '../stores/order/pay';
import { pendingPaymentPageVisits } from '../stores/order/pendingPaymentPageVisits';
import { pendingPhotoUploads } from '../ui/inputs/uploadPhotos';

/** Closes checkout if its cart is already paid, because checkout would still offer to pay. */
function closePaidCheckout(paid: readonly Order[]) {
  const isCartPaid = OrderStore.currentUserOrdersList.every(({ _id }) =>
    paid.some((order) => order._id === _id),
  );
  const isAtCheckout = navigationRef.getCurrentRoute()?.name === 'OrderMain';
  if (isAtCheckout && isCartPaid && !OrderStore.isPaymentInProgress) navigationRef.goBack();
}

provideLatePurchaseHandler((paid) => {
  closePaidCheckout(paid);
  applyPurchaseEffects(paid).catch(reportFailure);
});

const pendingOperations: { settle: () => Promise<unknown> }[] = [
  pendingPaymentRequests,
  pendingPagePayments,
  pendingPaymentPageVisits,
  purchaseReports,
  pendingPointExchanges,
  pendingClaims,
  pendingFastCancellations,
  pendingSellerApprovals,
  pendingGuestMigrations,
  pendingPhotoUploads,
  reviewDraftRestorer,
  addressDraftRestorer,
];

/** Checks how interrupted operations have ended, and notifies the user. Also loads stored drafts. */
export const settlePendingOperations = () =>
  Promise.all(pendingOperations.map(({ settle }) => settle()));
