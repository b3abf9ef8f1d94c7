import type { CancelInfo } from '../../src/net/endpoints/claims';
import { calculateRefund } from '../../src/stores/order/calculateRefund';
import { toLegacyItem } from '../catalog/itemRecords';
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import { canTransition, type OrderStatus } from '../database/orderStatus';
import { savePhotos } from '../pictures/uploadedPhotos';
import {
  type ApiRequest,
  type Feature,
  HttpError,
  pickFields,
  requireArray,
  requireUser,
} from '../server/Feature';
import { changeOrderStatus } from './changeOrderStatus';
import { claimReasons } from './claimReasons';
import { toOrderRecord } from './toOrderRecord';

/** Returns the order's status after the user's cancellation. `canceling-…` means that the seller still has to agree. */
const getCancelledStatus = ({ status, excelDownloadedAt }: Order): OrderStatus | undefined => {
  if (status === 'team-gathering') return 'canceled-team-gathering';
  if (status === 'pre-shipping')
    return excelDownloadedAt ? 'canceling-pre-shipping' : 'canceled-pre-shipping';
  return status === 'shipping' ? 'canceling-shipping' : undefined;
};

const unshippedStatuses: string[] = ['team-gathering', 'pre-shipping'];

/** Clients may set only these fields. Otherwise, they could approve their own claims. */
const claimFields = [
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

export function claimFeature(database: Database): Feature {
  const { accounts, clock, coupons, orders, products } = database;
  const requireOrder = (request: ApiRequest, orderId: unknown = request.body?.orderId) => {
    const order = orders.findForUser(requireUser(request), orderId);
    if (!order) throw new HttpError(404);
    return order;
  };

  /** Returns whether the refund differs from `claim.refundAmount`, the amount that the user was shown. */
  const hasRefundChanged = (order: Order, status: OrderStatus, claim: Claim) =>
    claim.refundAmount !== undefined &&
    claim.refundAmount !==
      calculateRefund({ ...order, status }, claim.refundReason || claim.cancelReason || undefined)
        .refund;
  const requestConfirmation = (order: Order, request: ApiRequest) => ({
    status: 2002,
    data: { order: toOrderRecord(database, order, request) },
  });

  function requestReturn(order: Order, refundInfo: Claim, request: ApiRequest) {
    if (!canTransition(order.status, 'refunding')) return { status: 400 };
    if (hasRefundChanged(order, 'refunding', refundInfo))
      return requestConfirmation(order, request);
    orders.changeStatus(order, 'refunding');
    order.refundInfo = refundInfo;
    return {
      status: 2000,
      data: { changedStatus: order.status, shippingInfo: order.shippingInfo },
    };
  }

  /** Returns the repurchase coupon that the user got for this order. */
  function findThanksCoupon({ permanentMarks, userId }: Order) {
    const user = accounts.findById(userId)!;
    const coupon = coupons.findForUser(user, permanentMarks?.bySellerCouponId);
    return coupon && { ...coupon, itemStatus: orders.findById(coupon.paidOrderId)?.status };
  }

  const isThanksCouponInUse = (order: Order) =>
    unshippedStatuses.includes(order.status) &&
    !order.excelDownloadedAt &&
    unshippedStatuses.includes(findThanksCoupon(order)?.itemStatus ?? '');

  function cancel(order: Order, cancelInfo: Claim, request: ApiRequest) {
    const { shippingInfo } = order;
    const changedStatus = getCancelledStatus(order);
    if (!changedStatus)
      return ['arrived', 'reviewed'].includes(order.status)
        ? { status: 2001, data: { checkedStatus: order.status, shippingInfo } }
        : { status: 400 };
    if (hasRefundChanged(order, changedStatus, cancelInfo))
      return requestConfirmation(order, request);
    order.cancelInfo = cancelInfo;
    changeOrderStatus(database, order, changedStatus);
    return { status: 2000, data: { changedStatus, shippingInfo } };
  }

  const hasOpenClaim = ({ status }: Order) => /^(canceling|refunding)/.test(status);
  /**
   * Returns whether the order has fast delivery. Until such an order is shipped, the user can cancel it without the
   * seller's consent.
   */
  const isFastArrival = ({ itemInfo }: Order) => itemInfo.characteristicItem?.isBaroArrive === true;

  return {
    rest: {
      'DELETE /backend/orders': (request) => {
        const order = requireOrder(request);
        const cancelInfo = pickFields(request.body.cancelInfo, claimFields) as Claim;
        if (order.status === 'pre-pay') {
          orders.remove(order);
          return { status: 2000, data: {} };
        }
        if (cancelInfo.refundRequestedAt) return requestReturn(order, cancelInfo, request);
        // The app sends `canceledAt` to cancel an unpaid order. The real service may also cancel a paid one, so the
        // refund isn't checked.
        if (request.body.cancelInfo?.canceledAt) cancelInfo.refundAmount = undefined;
        return isThanksCouponInUse(order) ? { status: 400 } : cancel(order, cancelInfo, request);
      },
      /** Withdraws a cancellation or return. */
      'DELETE /backend/orders/canceling-orders': (request) => {
        const order = requireOrder(request);
        const { statusBefore } = order;
        if (!hasOpenClaim(order) || !statusBefore || !canTransition(order.status, statusBefore))
          return { status: 400 };
        orders.changeStatus(order, statusBefore);
        return { status: 200, data: statusBefore };
      },
      'DELETE /backend/sellers/orders/manual': (request) => {
        const order = requireOrder(request);
        if (!isFastArrival(order) || order.status !== 'pre-shipping') return { status: 400 };
        const { cancelReasonForFastArrival: cancelReason, cancelRequestedAt } = pickFields(
          request.body.cancelInfo,
          ['cancelReasonForFastArrival', 'cancelRequestedAt'],
        ) as Record<string, string>;
        orders.changeStatus(order, 'canceling-pre-shipping');
        order.cancelInfo = { cancelReason, cancelRequestedAt };
        return { status: 2000 };
      },
      'DELETE /backend/sellers/orders': (request) => {
        const order = requireOrder(request);
        if (!isFastArrival(order) || order.status !== 'canceling-pre-shipping')
          return { status: 400 };
        changeOrderStatus(database, order, 'canceled-pre-shipping');
        return { status: 200 };
      },
      'PUT /backend/orders/refund-images': async (request) => {
        requireOrder(request);
        await savePhotos(database, request.body.image, request.origin);
        return {};
      },
      'GET /backend/claim/reason/list': () => ({ status: 200, data: claimReasons }),
      'POST /backend/claim/request': (request) => {
        requireOrder(request);
        return { data: {} };
      },
      'POST /backend/orders/update-status-to-arrived-manually': (request) => {
        const order = requireOrder(request);
        if (!canTransition(order.status, 'arrived') || order.status === 'refunding')
          return { status: 400 };
        const timeString = clock.now().toISOString();
        const trackingEntry = {
          _id: order._id,
          level: 6,
          kind: '배송완료',
          where: '수령지',
          timeString,
        };
        changeOrderStatus(database, order, 'arrived');
        order.shippingInfo = {
          ...order.shippingInfo,
          trackingDetail: [...(order.shippingInfo?.trackingDetail ?? []), trackingEntry],
        };
        return { status: 200 };
      },

      'GET /backend/orders/coupon-info-by-id': (request) => {
        const order = requireOrder(request, request.query.orderId);
        return { status: 200, data: findThanksCoupon(order) };
      },
      'DELETE /backend/users/withdraw-coupons': (request) => {
        const coupon = coupons.findForUser(requireUser(request), request.body.couponId);
        if (coupon) coupon.expiresAt = clock.now().toISOString();
        return {};
      },
      'POST /backend/shipping/api/v1/shipping/tracking': (request) => ({
        status: 200,
        data: requireOrder(request, requireArray<string>(request.body.fids)[0]).shippingInfo ?? {},
      }),
      'POST /backend/orders/checks': (request) => {
        for (const orderId of requireArray<string>(request.body.orderIds))
          requireOrder(request, orderId).checkedAt = clock.now().toISOString();
        return {};
      },
      'GET /backend/items/category-info': ({ query, origin }) => {
        const product = products.findById(query.itemId);
        return {
          data: { categoryInfo: product && toLegacyItem(product, origin).categoryInfo },
        };
      },
    },
  };
}
