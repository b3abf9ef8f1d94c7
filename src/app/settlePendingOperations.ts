import { pendingGuestMigrations } from '../auth/useMigrateDataToLoginUser';
import { pendingPointExchanges } from '../checkin/exchangePoints';
import { addressDraftRestorer } from '../checkout/addresses/addressDraft';
import { mainStack } from '../navigation/mainStack';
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

/** Closes checkout and KakaoPay's page if the cart is already paid, because both would still offer to pay. */
function closePaidCheckout(paid: readonly Order[]) {
  // Compares products, because the order has a new id if the user has opened checkout for the product again.
  const isPaid = ({ itemInfo, selectedOption }: Order) =>
    paid.some(
      (order) =>
        order.itemInfo.itemId === itemInfo.itemId &&
        order.selectedOption?._id === selectedOption?._id,
    );
  if (OrderStore.isPaymentInProgress || !OrderStore.currentUserOrdersList.every(isPaid)) return;
  const screenName = navigationRef.getCurrentRoute()?.name;
  if (screenName === 'OrderMain') mainStack.pop(1);
  if (screenName === 'KakaoPayScreen') mainStack.pop(2);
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
