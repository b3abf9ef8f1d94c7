import { BackendApis } from '../../net/BackendApis';
import { type IdempotencyKey, sendIdempotent } from '../../net/idempotencyKeys';
import type { Order } from '../../net/records/Order';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { OrderStore } from '../../stores/OrderStore';
import { serverNow } from '../../stores/serverClock';
import { ifSameSession } from '../../stores/sync/ifSameSession';
import { pollForChange } from '../../stores/sync/pollForChange';
import { UserStore } from '../../stores/UserStore';

const couponOrigin = 'special';
const dayMs = 24 * 60 * 60 * 1000;
const expensiveProductId = '61dfc66ce586823b56b0e8dd';

/**
 * Issues a coupon for an order that hasn't won the lottery, which means that it has no `lotteryResult`. Each order gets
 * only one coupon. Returns the updated order.
 */
export async function couponReceiversUpdate(order: Order): Promise<Order> {
  if (order.lotteryResult || order.enteredResultPage || order.receivedCouponInfo) return order;
  const updateOrder = (changes: Partial<Order>) => {
    const updatedOrder = { ...order, ...changes };
    OrderStore.updateOrderStatus(updatedOrder);
    return updatedOrder;
  };
  updateOrder({ enteredResultPage: true });
  const receivedAt = new Date(serverNow());
  const expiresAt = new Date(receivedAt.getTime() + dayMs);
  const couponInfo = {
    couponTitle: '주미보 특별 쿠폰',
    discountType: 'amount' as const,
    value: order.itemInfo.itemId === expensiveProductId ? 3000 : 1000,
    origin: couponOrigin,
  };
  // `expiresAt` differs in each retry, so it must not be part of the idempotency key.
  const request = sendIdempotent(
    (_for: string, _orderId: string | undefined, id: IdempotencyKey) =>
      BackendApis.registerUserCoupon(couponInfo, expiresAt, id),
    'lottery',
    order._id,
  );
  const response = await ifSameSession(request);
  const _id = response?.data?.couponId;
  const issuedCoupon = _id ? { couponInfo, _id, expiresAt } : await findIssuedCoupon();
  // After a failure, the coupon is requested again when the user reopens the lottery result.
  if (!issuedCoupon) return updateOrder({ enteredResultPage: false });
  const coupon = { ...issuedCoupon, userId: order.userId ?? '', receivedAt };
  UserStore.addCoupon(coupon);
  BackendApis.tagCouponToDeal(order._id ?? '', coupon);
  return updateOrder({ enteredResultPage: true, receivedCouponInfo: coupon });
}

/** Finds the coupon of an earlier request whose response was lost. Coupons of other orders don't count. */
async function findIssuedCoupon(): Promise<UserCoupon | undefined> {
  const isIssued = ({ _id, couponInfo }: UserCoupon) =>
    couponInfo.origin === couponOrigin &&
    !OrderStore.loadedUserOrdersList.some((order) => order.receivedCouponInfo?._id === _id);
  const coupons = await pollForChange(UserStore.loadUserCoupons, (latest) => latest.some(isIssued));
  return coupons?.find(isIssued);
}
