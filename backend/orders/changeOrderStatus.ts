import { calculateRefund } from '../../src/stores/order/calculateRefund';
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import type { OrderStatus } from '../database/orderStatus';
import { takeBackRewards } from '../farm/rewards';

/** A completed cancellation or return gives back the money, coupon, points and stock. */
export function changeOrderStatus(database: Database, order: Order, status: OrderStatus) {
  const { accounts, clock, coupons, orders, points, products, refunds, teams } = database;
  const team = order.status === 'team-gathering' && teams.findById(order.teamDealId ?? '');
  orders.changeStatus(order, status);
  const now = clock.now().toISOString();
  if (status === 'refunded') order.refundInfo = { ...order.refundInfo, refundApprovedAt: now };
  else if (status.startsWith('canceled')) {
    order.cancelInfo = { ...order.cancelInfo, cancelApprovedAt: now };
    order.cancelLogs = [...(order.cancelLogs ?? []), order.cancelInfo];
  } else {
    // An order can change to `arrived` twice, but the user gets the cash back only once.
    if (status === 'arrived' && order.cashback)
      points.add({ _id: order.userId }, order.cashback, 'cashback', order._id);
    if (status === 'arrived') order.cashback = 0;
    return;
  }

  const { itemInfo, selectedOption, quantity = 1, selectedCouponInfo, userId } = order;
  refunds.set(order._id, calculateRefund(order).refund);
  const product = products.findById(itemInfo.itemId);
  const variant = product?.variants.find(({ _id }) => _id === selectedOption?._id);
  if (product && variant) products.recordSale(product, variant, -quantity);
  const user = accounts.findById(userId);
  const coupon = user && coupons.findForUser(user, selectedCouponInfo?._id);
  if (coupon) Object.assign(coupon, { usedAt: undefined, paidOrderId: undefined });
  points.add({ _id: userId }, order.usedPoints ?? 0);
  if (user) takeBackRewards(database, user, order._id);
  // Deducts the order's cash back, even if the balance becomes negative.
  const paidCashback = points
    .getEntries({ _id: userId }, 'cashback')
    .filter(({ subject }) => subject === order._id)
    .reduce((sum, entry) => sum + entry.points, 0);
  if (paidCashback) points.add({ _id: userId }, -paidCashback, 'cashback', order._id);
  // A user who cancels leaves the team, unless the team is already full.
  if (team) teams.leave(team, { _id: userId });
}
