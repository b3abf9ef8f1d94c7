import { refundOf } from '../src/stores/order/refundOf';
import type { Books } from './books/createBooks';
import type { Order } from './books/OrderBook';
import { mayFollow, type OrderStatus } from './books/orderStatus';
import { legacyItem } from './legacyItems';
import { type Call, type Feature, listOf, Refusal, userOf } from './server/Backend';

/** What a cancellation makes of an order: at once before the seller has touched it, later with the seller's consent. */
const afterCancelling = ({ status, excelDownloadedAt }: Order): OrderStatus | undefined => {
  if (status === 'team-gathering') return 'canceled-team-gathering';
  if (status === 'pre-shipping')
    return excelDownloadedAt ? 'canceling-pre-shipping' : 'canceled-pre-shipping';
  return status === 'shipping' ? 'canceling-shipping' : undefined;
};

const reasons = [
  ['1', null, '단순 변심'],
  ['2', null, '상품 문제'],
  ['3', null, '배송 문제'],
  ['11', '1', '상품이 마음에 들지 않음'],
  ['12', '1', '다른 상품 재주문 예정'],
  ['21', '2', '상품이 파손됨'],
  ['22', '2', '상품 설명과 다름'],
  ['31', '3', '다른 상품이 배송됨'],
  ['32', '3', '상품이 도착하지 않음'],
] as const;

/** Cancelling, sending back, and what comes back of the money. */
export function claims({
  clock,
  coupons,
  orders,
  points,
  products,
  refunds,
  teams,
}: Books): Feature {
  const orderOf = (call: Call, orderId: unknown = call.body?.orderId) => {
    const order = orders.mine(userOf(call), orderId);
    if (!order) throw new Refusal(404);
    return order;
  };

  /** Money, coupon, points and stock come back once, with the order's end. */
  function payBack(call: Call, order: Order) {
    const { itemInfo, selectedOption, quantity = 1, selectedCouponInfo, teamDealId } = order;
    refunds.set(order._id, refundOf(order).refund);
    const product = products.with(itemInfo.itemId);
    const variant = product?.variants.find(({ _id }) => _id === selectedOption?._id);
    if (product && variant) products.setStock(product, variant, variant.stock + quantity);
    const coupon = coupons.of(userOf(call)).find(({ _id }) => _id === selectedCouponInfo?._id);
    if (coupon) coupon.usedAt = undefined;
    points.add(userOf(call), order.usedPoints ?? 0);
    const team = teamDealId ? teams.with(teamDealId) : undefined;
    if (team) teams.leave(team, userOf(call));
  }

  return {
    rest: {
      'DELETE /backend/orders': (call) => {
        const order = orderOf(call);
        const { cancelInfo } = call.body;
        if (order.status === 'pre-pay') {
          orders.remove(order);
          return { status: 2000, data: {} };
        }
        const { shippingInfo } = order;
        const changedStatus = afterCancelling(order);
        if (!changedStatus)
          return ['arrived', 'reviewed'].includes(order.status)
            ? { status: 2001, data: { checkedStatus: order.status, shippingInfo } }
            : { status: 400 };
        const now = clock.now().toISOString();
        const isOver = changedStatus.startsWith('canceled');
        order.cancelInfo = { ...cancelInfo, ...(isOver && { cancelApprovedAt: now }) };
        orders.move(order, changedStatus);
        if (isOver) payBack(call, order);
        return { status: 2000, data: { changedStatus, shippingInfo } };
      },
      /** The order goes on as if nothing had been asked. */
      'DELETE /backend/orders/canceling-orders': (call) => {
        const order = orderOf(call);
        const { statusBefore } = order;
        if (!['canceling', 'refunding'].some((start) => order.status.startsWith(start)))
          return { status: 400 };
        if (!statusBefore || !mayFollow(order.status, statusBefore)) return { status: 400 };
        orders.move(order, statusBefore);
        order.cancelInfo = undefined;
        order.refundInfo = undefined;
        return { status: 200, data: statusBefore };
      },
      'DELETE /backend/orders/refund-order': (call) => {
        const order = orderOf(call);
        if (!mayFollow(order.status, 'refunding')) return { status: 400 };
        orders.move(order, 'refunding');
        order.refundInfo = {
          ...call.body.refundInfo,
          refundRequestedAt: clock.now().toISOString(),
        };
        return { status: 200 };
      },
      'GET /backend/claim/reason/list': () => ({
        status: 200,
        data: reasons.map(([id, parent_id, description]) => ({
          id,
          parent_id,
          description,
          is_active: true,
          photo_required: parent_id === '2',
        })),
      }),
      'POST /backend/claim/request': (call) => {
        orderOf(call);
        return { status: 200, data: {} };
      },

      'GET /backend/orders/coupon-info-by-id': (call) => {
        const { permanentMarks } = orderOf(call, call.query.orderId);
        const coupon = coupons
          .of(userOf(call))
          .find(({ _id }) => _id === permanentMarks?.bySellerCouponId);
        return { status: 200, data: coupon };
      },
      'DELETE /backend/users/withdraw-coupons': (call) => {
        const coupon = coupons.of(userOf(call)).find(({ _id }) => _id === call.body.couponId);
        if (coupon) coupon.expiresAt = clock.now().toISOString();
        return { status: 200 };
      },
      'POST /backend/shipping/api/v1/shipping/tracking': (call) => ({
        status: 200,
        data: orderOf(call, listOf<string>(call.body.fids)[0]).shippingInfo ?? {},
      }),
      'POST /backend/orders/checks': (call) => {
        for (const orderId of listOf<string>(call.body.orderIds))
          orderOf(call, orderId).checkedAt = clock.now().toISOString();
        return { status: 200 };
      },
      'GET /backend/items/category-info': ({ query, origin }) => {
        const product = products.with(query.itemId);
        return {
          status: 200,
          data: { categoryInfo: product && legacyItem(product, origin).categoryInfo },
        };
      },
    },
  };
}
