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

/** Identifies the delivery address, and the card if the user pays by card. */
function addressAndCardKey() {
  const { defaultAddressInfo, representativeCardInfo } = UserStore.userInfo;
  const isCardPayment = OrderStore.paymentMethodType !== 'kakao-pay';
  return `${defaultAddressInfo?.addressId} ${isCardPayment && representativeCardInfo?.paymentMethodId}`;
}

const idsInCart = () => OrderStore.currentUserOrdersList.map(({ _id }) => _id);

/** What the user sees at checkout, and agrees to by tapping the payment button. */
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

/** Ignores the sequence of the items, which may change when the cart is registered again. */
const hasSameOrders = (orderIds: CheckoutSnapshot['orderIds']) =>
  idsInCart().sort().join() === [...orderIds].sort().join();

/**
 * Runs a purchase after a tap on the payment button. Waits for data that is still loading, runs all checks, and then
 * pays. Stops if the cart, address or card has changed since the tap, or if the price has risen.
 */
export const buy =
  (
    { amount, orderIds, addressAndCard }: CheckoutSnapshot,
    getCurrentAmount: () => number,
    pay = proceedPayment,
  ): PurchaseStep =>
  async (purchase) => {
    const notifiedOrderIds = notifiedPayments.orderIds;
    // Runs before the first guard and after each one, because the outcome of an earlier payment may become known at any
    // time.
    const checkCart = () =>
      isCartPaidByNewOrders(notifiedOrderIds)
        ? createAlreadyPaidAlert(purchase)
        : !hasSameOrders(orderIds) && cartChangedAlert;
    if (!(await OrderStore.registerOrders())) return orderNotSentAlert;
    await when(() => OrderStore.finishedLoadingUserOrders);
    const guards = [...purchaseGuards(purchase), () => ensureTeamIsOpen(purchase)];
    for (const guard of [checkCart, ...guards.flatMap((each) => [each, checkCart])]) {
      const purchaseAlert = await guard();
      if (purchaseAlert) return purchaseAlert;
    }
    if (isSignedOut()) return signedOutAlert;
    // Don't await anything between here and the payment, because the coupon could expire and change the amount.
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
    // A lower price needs no confirmation. For example, the price drops when a new member gets a coupon.
    if (getCurrentAmount() > amount)
      return [
        '결제 금액이 바뀌었어요',
        `${won(getCurrentAmount())}이 맞는지 확인하고 다시 결제해주세요.`,
        { text: '확인' },
      ];
    // If another device has deleted the address or the card, a different one may be selected now.
    if (addressAndCardKey() !== addressAndCard)
      return [
        '배송지나 결제수단이 바뀌었어요',
        '아직 결제되지 않았어요. 확인하고 다시 결제해주세요.',
        { text: '확인' },
      ];
    // If the user restarts the payment from a dialog, the purchase is already logged.
    if (pay === proceedPayment) logPurchaseEvents();
    return pay(purchase);
  };
