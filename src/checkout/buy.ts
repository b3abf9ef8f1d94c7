import { when } from 'mobx';
import { getSelectedCouponInvalidReason } from '../coupons/getCouponInvalidReason';
import { recordAnalyticsEvent } from '../platform/screenAnalytics';
import { OrderStore } from '../stores/OrderStore';
import { notifiedPayments } from '../stores/order/applyPaymentOutcome';
import { isCartPaidByNewOrders } from '../stores/order/isCartPaid';
import { UserStore } from '../stores/UserStore';
import { won } from '../text/won';
import { createAlreadyPaidAlert, isSignedOut, orderNotSentAlert, signedOutAlert } from './outcomes';
import type { PurchaseAlert, PurchaseStep } from './PurchaseFlow';
import { ensureTeamIsOpen, proceedPayment } from './proceedPayment';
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

/** Where the parcel goes and which card is charged. */
function addressAndCardKey() {
  const { defaultAddressInfo, representativeCardInfo } = UserStore.userInfo;
  const isCardPayment = OrderStore.paymentMethodType !== 'kakao-pay';
  return `${defaultAddressInfo?.addressId} ${isCardPayment && representativeCardInfo?.paymentMethodId}`;
}

const idsInCart = () => OrderStore.currentUserOrdersList.map(({ _id }) => _id);

/** What the buyer reads, and agrees to by pressing the button. */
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

/** Registered anew, the entries may stand in another order. */
const hasSameOrders = (orderIds: CheckoutSnapshot['orderIds']) =>
  idsInCart().sort().join() === [...orderIds].sort().join();

/**
 * From the pressed button to the paid order. What still loads is waited for, and the buyer pays for nothing else and never
 * more than stood on the button: `getCurrentAmount` may tell another price by then.
 */
export const buy =
  (
    { amount, orderIds, addressAndCard }: CheckoutSnapshot,
    getCurrentAmount: () => number,
    pay = proceedPayment,
  ): PurchaseStep =>
  async (purchase) => {
    const notifiedOrderIds = notifiedPayments.orderIds;
    // An earlier payment may have been in doubt when they pressed, and the shop asks how it stands wherever they are.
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
    // From here to the payment nothing is waited for: a coupon could be gone meanwhile, and the amount be another one.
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
    // It is less when a coupon has just come: whoever has signed up for it reads nothing more.
    if (getCurrentAmount() > amount)
      return [
        '결제 금액이 바뀌었어요',
        `${won(getCurrentAmount())}이 맞는지 확인하고 다시 결제해주세요.`,
        { text: '확인' },
      ];
    // They were deleted on another phone, and others have taken their place.
    if (addressAndCardKey() !== addressAndCard)
      return [
        '배송지나 결제수단이 바뀌었어요',
        '아직 결제되지 않았어요. 확인하고 다시 결제해주세요.',
        { text: '확인' },
      ];
    // Another way to pay, after a refusal, belongs to the same press.
    if (pay === proceedPayment) logPurchaseEvents();
    return pay(purchase);
  };
