import { when } from 'mobx';
import { getSelectedCouponInvalidReason } from '../coupons/getCouponInvalidReason';
import { recordAnalyticsEvent } from '../platform/screenAnalytics';
import { OrderStore } from '../stores/OrderStore';
import { notifiedPayments } from '../stores/order/applyPaymentOutcome';
import { isCartPaidByNewOrders } from '../stores/order/checkCartPayment';
import { UserStore } from '../stores/UserStore';
import { won } from '../text/won';
import { ensureTeamIsOpen } from './ensureTeamIsOpen';
import { createAlreadyPaidAlert, isSignedOut, orderNotSentAlert, signedOutAlert } from './outcomes';
import type { PurchaseAlert, PurchaseStep } from './PurchaseFlow';
import { proceedPayment } from './proceedPayment';
import { purchaseGuards } from './purchaseGuards';

const logPurchaseEvents = () =>
  OrderStore.currentUserOrdersList.forEach(({ _id, itemInfo, totalPrice }) => {
    const items = [{ item_id: itemInfo.itemId, item_name: itemInfo.itemTitle }];
    recordAnalyticsEvent('purchase', {
      currency: 'KRW',
      items,
      transaction_id: _id,
      value: totalPrice,
    });
  });

function addressAndCardKey() {
  const { defaultAddressInfo, representativeCardInfo } = UserStore.userInfo;
  const isCardPayment = OrderStore.paymentMethodType !== 'kakao-pay';
  return `${defaultAddressInfo?.addressId} ${isCardPayment && representativeCardInfo?.paymentMethodId}`;
}

const idsInCart = () => OrderStore.currentUserOrdersList.map(({ _id }) => _id);

/** Returns the amount, the orders, the address and the card on the screen, so that `buy` can notice later changes. */
export const createCheckoutSnapshot = (amount: number) => ({
  amount,
  orderIds: idsInCart(),
  addressAndCard: addressAndCardKey(),
});
type CheckoutSnapshot = ReturnType<typeof createCheckoutSnapshot>;

const cartChangedAlert: PurchaseAlert = [
  '주문 상품이 바뀌었어요',
  '아직 결제되지 않았어요. 확인하고 다시 결제해주세요.',
  { text: '확인' },
];

/** Sorts the ids, because their sequence may change when the cart is registered again. */
const hasSameOrders = (orderIds: CheckoutSnapshot['orderIds']) =>
  idsInCart().sort().join() === [...orderIds].sort().join();

/**
 * Runs all checks, then pays. Stops if the cart, the address or the card has changed since the tap, or if the price has
 * risen.
 */
export const buy =
  (
    { amount, orderIds, addressAndCard }: CheckoutSnapshot,
    getCurrentAmount: () => number,
    pay = proceedPayment,
  ): PurchaseStep =>
  async (purchase) => {
    const notifiedOrderIds = notifiedPayments.orderIds;
    const checkCart = () =>
      isCartPaidByNewOrders(notifiedOrderIds)
        ? createAlreadyPaidAlert(purchase)
        : !hasSameOrders(orderIds) && cartChangedAlert;
    if (!(await OrderStore.registerOrders())) return orderNotSentAlert;
    await when(() => OrderStore.finishedLoadingUserOrders);
    const guards = [...purchaseGuards(purchase), () => ensureTeamIsOpen(purchase)];
    // Checks repeatedly whether the cart is paid, because an earlier payment may succeed at any time.
    for (const guard of [checkCart, ...guards.flatMap((each) => [each, checkCart])]) {
      const purchaseAlert = await guard();
      if (purchaseAlert) return purchaseAlert;
    }
    if (isSignedOut()) return signedOutAlert;
    // Don't await anything between this check and `pay`, because the coupon could expire meanwhile.
    const invalidReason = OrderStore.currentUserOrdersList
      .map(getSelectedCouponInvalidReason)
      .find(Boolean);
    if (invalidReason) {
      OrderStore.setSelectedCouponInfo({});
      return [
        '결제 금액이 바뀌었어요',
        `${invalidReason}\n아직 결제되지 않았어요. 확인하고 다시 결제해주세요.`,
        { text: '확인' },
      ];
    }
    // A lower price needs no confirmation.
    if (getCurrentAmount() > amount)
      return [
        '결제 금액이 바뀌었어요',
        `${won(getCurrentAmount())}이 맞는지 확인하고 다시 결제해주세요.`,
        { text: '확인' },
      ];
    // Another device may have deleted the address or the card.
    if (addressAndCardKey() !== addressAndCard)
      return [
        '배송지나 결제수단이 바뀌었어요',
        '아직 결제되지 않았어요. 확인하고 다시 결제해주세요.',
        { text: '확인' },
      ];
    // A purchase that was restarted from a dialog is already logged.
    if (pay === proceedPayment) logPurchaseEvents();
    return pay(purchase);
  };
