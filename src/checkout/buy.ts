import { when } from 'mobx';
import { lossAtCheckout } from '../coupons/lostCoupon';
import { recordAnalyticsEvent } from '../platform/screenAnalytics';
import { OrderStore } from '../stores/OrderStore';
import { isPaidSince } from '../stores/order/openPayments';
import { toldPayments } from '../stores/order/pay';
import { UserStore } from '../stores/UserStore';
import { won } from '../text/won';
import { alreadyPaid, isSignedOut, notSent, signedOut } from './outcomes';
import type { Step, Stop } from './Purchase';
import { closedTeam, proceedPayment } from './proceedPayment';
import { purchaseGuards } from './purchaseGuards';

const tellAnalytics = () =>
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
function choicesNow() {
  const { defaultAddressInfo, representativeCardInfo } = UserStore.userInfo;
  const isByCard = OrderStore.paymentMethodType !== 'kakao-pay';
  return `${defaultAddressInfo?.addressId} ${isByCard && representativeCardInfo?.paymentMethodId}`;
}

const idsInCart = () => OrderStore.currentUserOrdersList.map(({ _id }) => _id);

/** What the buyer reads, and agrees to by pressing the button. */
export const termsNow = (amount: number) => ({
  amount,
  orderIds: idsInCart(),
  choices: choicesNow(),
});
type Terms = ReturnType<typeof termsNow>;

const otherOrders: Stop = [
  '주문 상품이 바뀌었어요',
  '아직 결제되지 않았어요. 확인하고 다시 결제해주세요.',
  { text: '확인' },
];

/** Registered anew, the entries may stand in another order. */
const isInCart = (orderIds: Terms['orderIds']) =>
  idsInCart().sort().join() === [...orderIds].sort().join();

/**
 * From the pressed button to the paid order. What still loads is waited for, and the buyer pays for nothing else and never
 * more than stood on the button: `amountNow` may tell another price by then.
 */
export const buy =
  ({ amount, orderIds, choices }: Terms, amountNow: () => number, pay = proceedPayment): Step =>
  async (purchase) => {
    const told = toldPayments.orderIds;
    // An earlier payment may have been in doubt when they pressed, and the shop asks how it stands wherever they are.
    const refuseOthers = () =>
      isPaidSince(told) ? alreadyPaid(purchase) : !isInCart(orderIds) && otherOrders;
    if (!(await OrderStore.registerOrders())) return notSent;
    await when(() => OrderStore.finishedLoadingUserOrders);
    const guards = [...purchaseGuards(purchase), () => closedTeam(purchase)];
    for (const guard of [refuseOthers, ...guards.flatMap((each) => [each, refuseOthers])]) {
      const stop = await guard();
      if (stop) return stop;
    }
    if (isSignedOut()) return signedOut;
    // From here to the payment nothing is waited for: a coupon could be gone meanwhile, and the amount be another one.
    const loss = OrderStore.currentUserOrdersList.map(lossAtCheckout).find(Boolean);
    if (loss) {
      OrderStore.setSelectedCouponInfo({});
      return [
        '결제 금액이 바뀌었어요',
        `${loss}\n아직 결제되지 않았어요. 확인하고 다시 결제해주세요.`,
        { text: '확인' },
      ];
    }
    // It is less when a coupon has just come: whoever has signed up for it reads nothing more.
    if (amountNow() > amount)
      return [
        '결제 금액이 바뀌었어요',
        `${won(amountNow())}이 맞는지 확인하고 다시 결제해주세요.`,
        { text: '확인' },
      ];
    // They were deleted on another phone, and others have taken their place.
    if (choicesNow() !== choices)
      return [
        '배송지나 결제수단이 바뀌었어요',
        '아직 결제되지 않았어요. 확인하고 다시 결제해주세요.',
        { text: '확인' },
      ];
    // Another way to pay, after a refusal, belongs to the same press.
    if (pay === proceedPayment) tellAnalytics();
    return pay(purchase);
  };
