import type { CancelInfo } from '../../src/net/endpoints/claims';
import { refundOf } from '../../src/stores/order/refundOf';
import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import { canTransition, type OrderStatus } from '../books/orderStatus';
import { legacyItem } from '../catalogue/itemRecords';
import { savePhotos } from '../pictures/uploadedPhotos';
import {
  type Call,
  type Feature,
  HttpError,
  pickFields,
  requireArray,
  requireUser,
} from '../server/Backend';
import { changeOrderStatus } from './changeOrderStatus';
import { claimReasons } from './claimReasons';
import { toOrderRecord } from './toOrderRecord';

/** What a cancellation makes of an order: at once before the seller has touched it, later with the seller's consent. */
const afterCancelling = ({ status, excelDownloadedAt }: Order): OrderStatus | undefined => {
  if (status === 'team-gathering') return 'canceled-team-gathering';
  if (status === 'pre-shipping')
    return excelDownloadedAt ? 'canceling-pre-shipping' : 'canceled-pre-shipping';
  return status === 'shipping' ? 'canceling-shipping' : undefined;
};

const unshippedStatuses: string[] = ['team-gathering', 'pre-shipping'];

/** What a buyer says of a cancellation or a return. That it is approved, others say. */
const claimForm = [
  'cancelReason',
  'cancelDetailReason',
  'cancelDetailedReason',
  'cancelRequestedAt',
  'refundReason',
  'subRefundReason',
  'subSubRefundReason',
  'refundDetailedReason',
  'refundRequestedAt',
  'refundSolution',
  'refundMethod',
  'largeCategoryId',
  'refundAmount',
] as const;
type Claim = CancelInfo & Order['cancelInfo'] & Order['refundInfo'];

/** Cancelling, sending back, and taking either back. */
export function claims(books: Database): Feature {
  const { accounts, clock, coupons, orders, products } = books;
  const orderOf = (call: Call, orderId: unknown = call.body?.orderId) => {
    const order = orders.mine(requireUser(call), orderId);
    if (!order) throw new HttpError(404);
    return order;
  };

  /** Whether something else would come back than the buyer has read. */
  const isOtherRefund = (order: Order, status: OrderStatus, claim: Claim) =>
    claim.refundAmount !== undefined &&
    claim.refundAmount !==
      refundOf({ ...order, status }, claim.refundReason || claim.cancelReason || undefined).refund;
  const askAnew = (order: Order, call: Call) => ({
    status: 2002,
    data: { order: toOrderRecord(books, order, call) },
  });

  function sendBack(order: Order, refundInfo: Claim, call: Call) {
    if (!canTransition(order.status, 'refunding')) return { status: 400 };
    if (isOtherRefund(order, 'refunding', refundInfo)) return askAnew(order, call);
    orders.move(order, 'refunding');
    order.refundInfo = refundInfo;
    return {
      status: 2000,
      data: { changedStatus: order.status, shippingInfo: order.shippingInfo },
    };
  }

  /** The coupon that the seller gave for the order, and what has become of the order that it was used for. */
  function thanksFor({ permanentMarks, userId }: Order) {
    const user = accounts.with(userId)!;
    const coupon = coupons.mine(user, permanentMarks?.bySellerCouponId);
    return coupon && { ...coupon, itemStatus: orders.with(coupon.paidOrderId)?.status };
  }

  /** Another order has become cheaper by this one, and has to go first. A seller who is asked decides otherwise. */
  const isThanksInUse = (order: Order) =>
    unshippedStatuses.includes(order.status) &&
    !order.excelDownloadedAt &&
    unshippedStatuses.includes(thanksFor(order)?.itemStatus ?? '');

  function cancel(order: Order, cancelInfo: Claim, call: Call) {
    const { shippingInfo } = order;
    const changedStatus = afterCancelling(order);
    if (!changedStatus)
      return ['arrived', 'reviewed'].includes(order.status)
        ? { status: 2001, data: { checkedStatus: order.status, shippingInfo } }
        : { status: 400 };
    if (isOtherRefund(order, changedStatus, cancelInfo)) return askAnew(order, call);
    order.cancelInfo = cancelInfo;
    changeOrderStatus(books, order, changedStatus);
    return { status: 2000, data: { changedStatus, shippingInfo } };
  }

  const wantsOut = ({ status }: Order) => /^(canceling|refunding)/.test(status);
  /** Of an order that arrives within hours, the buyer's cancellation needs nobody's consent. */
  const isFast = ({ itemInfo }: Order) => itemInfo.characteristicItem?.isBaroArrive === true;

  return {
    rest: {
      'DELETE /backend/orders': (call) => {
        const order = orderOf(call);
        const cancelInfo = pickFields(call.body.cancelInfo, claimForm) as Claim;
        if (order.status === 'pre-pay') {
          orders.remove(order);
          return { status: 2000, data: {} };
        }
        if (cancelInfo.refundRequestedAt) return sendBack(order, cancelInfo, call);
        // Given up as unpaid, by a phone that doesn't know of the payment. Nothing would come back of 0 won either.
        if (call.body.cancelInfo?.canceledAt) return askAnew(order, call);
        return isThanksInUse(order) ? { status: 400 } : cancel(order, cancelInfo, call);
      },
      /** The order goes on as if nothing had been asked. */
      'DELETE /backend/orders/canceling-orders': (call) => {
        const order = orderOf(call);
        const { statusBefore } = order;
        if (!wantsOut(order) || !statusBefore || !canTransition(order.status, statusBefore))
          return { status: 400 };
        orders.move(order, statusBefore);
        return { status: 200, data: statusBefore };
      },
      'DELETE /backend/sellers/orders/manual': (call) => {
        const order = orderOf(call);
        if (!isFast(order) || order.status !== 'pre-shipping') return { status: 400 };
        const { cancelReasonForFastArrival: cancelReason, cancelRequestedAt } = pickFields(
          call.body.cancelInfo,
          ['cancelReasonForFastArrival', 'cancelRequestedAt'],
        ) as Record<string, string>;
        orders.move(order, 'canceling-pre-shipping');
        order.cancelInfo = { cancelReason, cancelRequestedAt };
        return { status: 2000 };
      },
      'DELETE /backend/sellers/orders': (call) => {
        const order = orderOf(call);
        if (!isFast(order) || order.status !== 'canceling-pre-shipping') return { status: 400 };
        changeOrderStatus(books, order, 'canceled-pre-shipping');
        return { status: 200 };
      },
      'PUT /backend/orders/refund-images': async (call) => {
        orderOf(call);
        await savePhotos(books, call.body.image, call.origin);
        return {};
      },
      'GET /backend/claim/reason/list': () => ({ status: 200, data: claimReasons }),
      'POST /backend/claim/request': (call) => {
        orderOf(call);
        return { data: {} };
      },
      /** The buyer has the parcel in hand, whatever the courier says. */
      'POST /backend/orders/update-status-to-arrived-manually': (call) => {
        const order = orderOf(call);
        if (!canTransition(order.status, 'arrived') || order.status === 'refunding')
          return { status: 400 };
        const timeString = clock.now().toISOString();
        const row = { _id: order._id, level: 6, kind: '배송완료', where: '수령지', timeString };
        changeOrderStatus(books, order, 'arrived');
        order.shippingInfo = {
          ...order.shippingInfo,
          trackingDetail: [...(order.shippingInfo?.trackingDetail ?? []), row],
        };
        return { status: 200 };
      },

      'GET /backend/orders/coupon-info-by-id': (call) => {
        const order = orderOf(call, call.query.orderId);
        return { status: 200, data: thanksFor(order) };
      },
      'DELETE /backend/users/withdraw-coupons': (call) => {
        const coupon = coupons.mine(requireUser(call), call.body.couponId);
        if (coupon) coupon.expiresAt = clock.now().toISOString();
        return {};
      },
      'POST /backend/shipping/api/v1/shipping/tracking': (call) => ({
        status: 200,
        data: orderOf(call, requireArray<string>(call.body.fids)[0]).shippingInfo ?? {},
      }),
      'POST /backend/orders/checks': (call) => {
        for (const orderId of requireArray<string>(call.body.orderIds))
          orderOf(call, orderId).checkedAt = clock.now().toISOString();
        return {};
      },
      'GET /backend/items/category-info': ({ query, origin }) => {
        const product = products.with(query.itemId);
        return {
          data: { categoryInfo: product && legacyItem(product, origin).categoryInfo },
        };
      },
    },
  };
}
