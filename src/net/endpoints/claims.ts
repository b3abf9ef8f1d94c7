/*
 * Cancels orders, withdraws such requests and files refund claims. Cancellations go through
 * `remove`, and `cancelOrder` reports in `CancellationResult` whether the status changed or what
 * prevented it. The claim form uses `getClaimReasons` and `createRefundRequest`, which share one
 * fallback response for failures. Images are sent separately as form data by `sendImages`, which
 * `sendIdempotent` calls with a key.
 */
import { appendImagesToForm } from '../formImages';
import { type IdempotencyKey, sendIdempotent } from '../idempotencyKeys';
import type { DeliveryInfo, Order, OrderStatus, Timestamp } from '../records/Order';
import type { PickedImage } from '../records/PickedImage';
import { createServiceClient, optionalBodyOf, orElse, type ServiceResponse } from '../service';

const { get, post, put, remove, send } = createServiceClient('backendUrl');

export interface CancelInfo {
  cancelReason?: string;
  cancelDetailedReason?: string;
  cancelRequestedAt?: Timestamp;
  canceledAt?: Timestamp;
  refundReason?: string;
  subRefundReason?: string;
  subSubRefundReason?: string;
  refundDetailedReason?: string;
  refundRequestedAt?: Timestamp;
  refundSolution?: string;
  refundMethod?: string;
  largeCategoryId?: number;
  /** In won, as shown to the user. The backend refuses a wrong amount. */
  refundAmount?: number;
}

export interface FastArrivalCancelInfo {
  cancelReasonForFastArrival: string;
  cancelRequestedAt: Timestamp;
  cancelDetailedReasonForFastArrival?: string;
  refundSolutionForFastArrival?: string;
  refundMethodForFastArrival?: string;
}

/**
 * All members are optional, so callers must test which of them arrived before they treat the order
 * as changed.
 */
export interface CancellationResult {
  changedStatus?: OrderStatus;
  /** The order's status, if it prevents the cancellation or return. For example, "arrived" prevents a cancellation. */
  checkedStatus?: OrderStatus;
  /** The order's current data, if the app's data was outdated. For example, `refundAmount` was wrong. */
  order?: Order;
  shippingInfo?: DeliveryInfo;
  envelopeMissionPenalty?: number;
}

/** The reasons form a tree. The backend sends them as a flat list. */
export interface ClaimReason {
  id: string | number;
  /**
   * `null` marks a reason at the top of the tree. To list the choices below a reason, select the
   * entries whose `parent_id` equals its `id`. Both can be a string or a number, and `3 === '3'`
   * is false, so mixed types need a conversion first.
   */
  parent_id: string | number | null;
  is_active: boolean;
  description: string;
  detail_required?: boolean;
  photo_required?: boolean;
  select_notice?: string;
  visible_category_ids?: number[];
  vector_weight?: number;
}

export interface RefundRequest {
  userId: string;
  itemId: string;
  orderId: string;
  reasonId?: string | number;
  description: string;
  photoUris: readonly string[];
}

/**
 * Both claim methods pass this same object as their fallback, so treat a result as read-only.
 * Otherwise a change could show up in a later failure.
 */
const failure: ServiceResponse<undefined> = { status: 500, message: '오류가 발생했습니다.' };

async function sendImages(
  path: string,
  orderId: string,
  images: readonly PickedImage[],
  id: IdempotencyKey,
) {
  // Created inside the function that `sendIdempotent` receives, so each call of it starts with a
  // new form.
  const form = new FormData();
  form.append('orderId', orderId);
  // The images must be in the form before `send` gets it. Without `await`, the request could leave
  // without them.
  await appendImagesToForm(form, images);
  return optionalBodyOf(send('PUT', path, form, id));
}

export const claims = {
  // If the app shows a refund of 12,000 won but the backend calculates 10,000, the request is
  // refused and `order` holds the current data. Callers should update their order from it before
  // the user tries again.
  cancelOrder: (orderId: string, cancelInfo: CancelInfo) =>
    remove<CancellationResult>('/orders', { orderId, cancelInfo }),
  /** Withdraws the user's request to cancel or return the order. Returns the order's new status. */
  withdrawCancelingOrder: (orderId: string, id: IdempotencyKey) =>
    remove<OrderStatus>('/orders/canceling-orders', { orderId }, id),
  /** Returns the coupon that the user received with the order, if any. */
  getCouponInfoByOrderId: (orderId: string) =>
    get<{ _id: string; usedAt?: string; expiresAt?: string; itemStatus?: OrderStatus }>(
      '/orders/coupon-info-by-id',
      { orderId },
    ),
  decreaseBeautyItemPurchaseCount: (orderId: string, itemId: string) =>
    put('/orders/beauty-item-purchase-cancel', { orderId, itemId }),
  decreaseSampleExperienceCount: (orderId: string, itemId: string) =>
    put('/orders/sample-experience-cancel', { orderId, itemId }),
  // Needs only the order's id, whereas `decreaseBeautyItemPurchaseCount` also names the item.
  withdrawCancelBeautyItem: (orderId: string) =>
    put('/orders/withdraw-cancel-beauty-item', { orderId }),
  withdrawCancelSampleExperience: (orderId: string) =>
    put('/orders/withdraw-cancel-sample-experience', { orderId }),

  initiateCancelOrderForFastArrival: (
    userId: string,
    orderId: string,
    cancelInfo: FastArrivalCancelInfo,
  ) => remove('/sellers/orders/manual', { userId, orderId, cancelInfo }),
  // Four numbers follow each other, so the type checker can't notice if two are swapped. Keep the
  // order: price, shipping fee, return fee, total return fee.
  approveOrderCancel: (
    orderId: string,
    totalPrice: number,
    shippingFee: number,
    returnFee: number,
    totalReturnFee: number,
    sellerId: string,
  ) =>
    remove('/sellers/orders', {
      orderId,
      totalPrice,
      shippingFee,
      returnFee,
      totalReturnFee,
      sellerId,
    }),

  getClaimReasons: (limit: number) =>
    orElse(get<ClaimReason[]>('/claim/reason/list', { limit }), failure),
  // Picks the six members one by one, so extra members of the caller's object aren't sent.
  // `photoUris` contains only strings; this method uploads no files.
  createRefundRequest: ({
    userId,
    itemId,
    orderId,
    reasonId,
    description,
    photoUris,
  }: RefundRequest) =>
    orElse(
      post('/claim/request', { userId, itemId, orderId, reasonId, description, photoUris }),
      failure,
    ),
  // `sendIdempotent` gets the function and its arguments without the key, so `id` has to stay the
  // last parameter of `sendImages`.
  setOrderRefundImages: (orderId: string, images: readonly PickedImage[]) =>
    sendIdempotent(sendImages, '/orders/refund-images', orderId, images),
  setOrderQuestionImages: (orderId: string, images: readonly PickedImage[]) =>
    sendIdempotent(sendImages, '/orders/question-images', orderId, images),
};
