import { refundOf } from '../../src/stores/order/refundOf';
import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import type { OrderStatus } from '../books/orderStatus';
import { takeBackRewards } from '../farm/rewards';

/**
 * Moves an order on, whoever does it. With a cancellation or a return that is through, money, coupon, points and stock
 * come back, and what the purchase earned goes: once, since nothing follows on it.
 */
export function changeOrderStatus(books: Database, order: Order, status: OrderStatus) {
  const { accounts, clock, coupons, orders, points, products, refunds, teams } = books;
  const team = order.status === 'team-gathering' && teams.with(order.teamDealId ?? '');
  orders.move(order, status);
  const now = clock.now().toISOString();
  if (status === 'refunded') order.refundInfo = { ...order.refundInfo, refundApprovedAt: now };
  else if (status.startsWith('canceled')) {
    order.cancelInfo = { ...order.cancelInfo, cancelApprovedAt: now };
    order.cancelLogs = [...(order.cancelLogs ?? []), order.cancelInfo];
  } else {
    // Sent back and taken back, an order arrives once more.
    if (status === 'arrived' && order.cashback)
      points.add({ _id: order.userId }, order.cashback, 'cashback', order._id);
    if (status === 'arrived') order.cashback = 0;
    return;
  }

  const { itemInfo, selectedOption, quantity = 1, selectedCouponInfo, userId } = order;
  refunds.set(order._id, refundOf(order).refund);
  const product = products.with(itemInfo.itemId);
  const variant = product?.variants.find(({ _id }) => _id === selectedOption?._id);
  if (product && variant) products.sell(product, variant, -quantity);
  const user = accounts.with(userId);
  const coupon = user && coupons.mine(user, selectedCouponInfo?._id);
  if (coupon) Object.assign(coupon, { usedAt: undefined, paidOrderId: undefined });
  points.add({ _id: userId }, order.usedPoints ?? 0);
  if (user) takeBackRewards(books, user, order._id);
  // Who has spent them already owes them.
  const paidBack = points
    .entriesOf({ _id: userId }, 'cashback')
    .filter(({ about }) => about === order._id)
    .reduce((sum, entry) => sum + entry.points, 0);
  if (paidBack) points.add({ _id: userId }, -paidBack, 'cashback', order._id);
  // The others of a complete team get their parcels all the same.
  if (team) teams.leave(team, { _id: userId });
}
