import { BackendApis } from '../../net/BackendApis';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { Answer } from '../../net/service';
import { userState } from '../user/userState';
import { loadUserOrdersList } from './orderLists';
import { orderState } from './orderState';
import { couponOf } from './prices';

export type PaymentAnswer = Answer<PaymentResult> | undefined;

/** A coupon that takes nothing off is not used up. */
function usedCoupon(entry: Order) {
  const coupon = couponOf(entry);
  return coupon && coupon.finalDiscountAmount !== 0 ? coupon : {};
}

/** The cart as the backend takes it: each entry with the address, and the coupon with the entry it was chosen for. */
export const ordersToPay = (): Order[] =>
  orderState.currentUserOrdersList.map((entry) => ({
    ...entry,
    addressInfo: userState.userInfo.defaultAddressInfo,
    couponsInfo: userState.couponsInfo,
    selectedCouponInfo: usedCoupon(entry),
  }));

/** Whether the orders are paid. A gateway says so in a word of its own; without a gateway the backend's word counts. */
export function isPaid(answer: PaymentAnswer): answer is Answer<PaymentResult> & { data: object } {
  const { data: gateway, PCD_PAY_RST, ordersListProcessed } = answer?.data ?? {};
  const word = gateway ? (gateway.ResultCode ?? gateway.status ?? '') : PCD_PAY_RST;
  return (
    answer?.status === 200 &&
    (word === undefined ? Boolean(ordersListProcessed) : ['3001', 'DONE', 'success'].includes(word))
  );
}

/** Of payments that came to nobody knows what. */
let doubtful: readonly Order[] = [];

export const isDoubtful = (order: Order) => doubtful.some(({ _id }) => _id === order._id);

/** Orders of these products that the buyer may have paid already. */
export const doubtfulOrdersOf = (cart: readonly Order[]) =>
  doubtful.filter(({ itemInfo }) =>
    cart.some((entry) => entry.itemInfo.itemId === itemInfo.itemId),
  );

/** The backend has told what came of these. */
export function settle(orders: readonly Order[]) {
  const ids = orders.map(({ _id }) => _id);
  doubtful = doubtful.filter(({ _id }) => !ids.includes(_id));
}

interface Payment {
  send: (orders: readonly Order[]) => Promise<PaymentAnswer>;
  /** The gateway has the money already. As long as the backend hasn't recorded it, nobody may call that a failure. */
  isCharged?: boolean;
  /** Runs before the caller learns of the payment. */
  onPaid?: (result: PaymentResult) => void;
}

/** A payment without an answer is neither paid nor failed: the backend knows which. Nothing, if it doesn't tell. */
async function outcomeOf(
  orders: readonly Order[],
  { isCharged }: Payment,
  failure: PaymentAnswer,
): Promise<PaymentAnswer> {
  const ids = orders.map(({ _id }) => _id!);
  const confirmation = await BackendApis.confirmPayableOrders(ids);
  if (confirmation?.status !== 200) return undefined;
  if (!confirmation.data) {
    const msg = '결제가 이루어지지 않았어요. 잠시 후 다시 시도해주세요.';
    return isCharged ? undefined : (failure ?? { status: 200, data: { msg } });
  }
  await loadUserOrdersList();
  const paid = orderState.loadedUserOrdersList.filter(
    ({ _id, status }) => ids.includes(_id!) && status !== 'pre-pay',
  );
  return paid.length === ids.length
    ? { status: 200, data: { ordersListProcessed: paid } }
    : undefined;
}

/** Tells the backend what else follows from a payment. Nobody waits for it. */
async function tidyUp(paid: readonly Order[], usedCouponId?: string) {
  const chosenCouponId = orderState.selectedCouponInfo._id;
  if (usedCouponId) {
    await BackendApis.deleteUsedUserCoupon(usedCouponId);
    userState.setCouponsInfo(userState.couponsInfo.filter(({ _id }) => _id !== usedCouponId));
  }
  // The buyer may stand in the next checkout by now.
  if (orderState.selectedCouponInfo._id === chosenCouponId) orderState.setSelectedCouponInfo({});

  paid.forEach(async ({ _id, itemInfo, linkShareDiscountLogs }, position) => {
    const { itemId, itemTitle, itemImageUri } = itemInfo;
    const item = [itemId, itemTitle, itemImageUri] as const;
    const { invitorId, orderId } = linkShareDiscountLogs?.[0] ?? {};
    if (invitorId && orderId)
      await BackendApis.checkAndRefundTeamDealLinkInvitor(invitorId, orderId, _id!, ...item);
    const { meetUpInfo } = userState.userInfo;
    if (position === 0 && meetUpInfo?.meetUpCompleted)
      BackendApis.recordMeetUpOrderedItem(meetUpInfo._id, ...item);
  });
}

/**
 * Pays the cart. Gives the answer as it came, paid or not, and nothing while nobody knows which. The cart stays as it
 * is: the end of the order empties it.
 */
export async function pay(payment: Payment, orders = ordersToPay()): Promise<PaymentAnswer> {
  let answer = await payment.send(orders);
  if (!answer || answer.status >= 500) answer = await outcomeOf(orders, payment, answer);
  settle(orders);
  if (!answer && !payment.isCharged) doubtful = [...doubtful, ...orders];
  if (!isPaid(answer)) return answer;

  const paid = answer.data.ordersListProcessed ?? [];
  orderState.setLoadedUserOrdersList(
    orderState.loadedUserOrdersList.map(
      (order) => paid.find(({ _id }) => _id === order._id) ?? order,
    ),
  );
  payment.onPaid?.(answer.data);
  tidyUp(
    paid,
    orders.find(({ selectedCouponInfo }) => selectedCouponInfo?._id)?.selectedCouponInfo?._id,
  );
  return answer;
}
