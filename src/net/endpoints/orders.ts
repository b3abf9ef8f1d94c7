/*
 * Loads the user's orders and records what happens to them after the purchase: arrival, address
 * changes, shared links, coupons and stock. Requests run through one client with the usual
 * timeouts, except that `getUserOrders` uses a more patient one unless the user is waiting.
 * `updateSmartTrackerInfo` hands `confirmArrival` to `sendIdempotent`, which provides the key for
 * the request. The paging functions keep no position; the caller passes what it has loaded so far
 * or the page it wants.
 */
import { type IdempotencyKey, sendIdempotent } from '../idempotencyKeys';
import type { LegacyItem } from '../records/LegacyItem';
import type { DeliveryInfo, Order, SelectedOption, Timestamp } from '../records/Order';
import type { CouponInfo } from '../records/UserCoupon';
import type { AddressInfo } from '../records/UserInfo';
import { createServiceClient, dataOf, type ServiceResponse } from '../service';
import { timeouts } from '../timeouts';

const { postQuery, get, post, put } = createServiceClient('backendUrl');
/** Waits longer for the response, because some users have thousands of orders. */
const withLongTimeout = createServiceClient('backendUrl', {
  responseStartTimeoutMs: timeouts.largeResponseStart,
  timeoutMs: timeouts.largeResponse,
});

export interface OrderCounts {
  preparing: number;
  shipping: number;
  arrived: number;
  cancelRefund: number;
}

export interface ReceivedCoupon {
  couponInfo: CouponInfo;
  _id: string;
  userId: string;
  receivedAt: Timestamp;
  expiresAt: Timestamp;
}

/**
 * The index signature lets other members through as `unknown`. The named ones are all optional, so
 * an empty object is a valid result too.
 */
export interface LotteryItemResult {
  lotteryAnnounceAt?: string;
  winnerData?: { userPhoneNumber?: string }[];
  winnerNumber?: number;
  itemText?: string;
  shippingStartsAt?: string;
  shippingEndsAt?: string;
  [member: string]: unknown;
}

/**
 * `nextPage` and `tabIndex` stand beside `data`, not inside it. That is why `getRepurchaseItems`
 * passes this type as the second type argument of `get`; unwrapping the response to its data would
 * lose the page number.
 */
interface RepurchaseItems extends ServiceResponse<LegacyItem[]> {
  /** The `loadNum` of the next page. `undefined` or 0 at the end. */
  nextPage?: number;
  tabIndex?: number;
}

/** For example "2024-03-01 09:05:03". */
const koreanTime = () =>
  new Date(Date.now() + 9 * 60 * 60 * 1000).toISOString().slice(0, 19).replace('T', ' ');

/**
 * Builds a tracking entry by hand. The Korean texts say "place of receipt", "delivery completed"
 * and "receipt confirmed by the buyer". An order without `shippingInfo` or `addressInfo` gives
 * `undefined` for those members instead of throwing. `koreanTime` adds nine hours before
 * formatting as UTC, so the device's time zone has no influence: 00:05:03 UTC becomes "09:05:03"
 * on the same day, and 16:00:00 UTC becomes "01:00:00" on the next.
 */
const confirmArrival = ({ _id, shippingInfo, addressInfo }: Order, id: IdempotencyKey) =>
  post(
    '/orders/update-status-to-arrived-manually',
    {
      orderId: _id,
      shippingCompanyCode: shippingInfo?.shippingCompanyCode,
      shippingNumber: shippingInfo?.shippingNumber,
      level: 6,
      timeString: koreanTime(),
      where: '수령지',
      kind: '배송완료',
      telno: addressInfo?.recipientPhoneNumber,
      telno2: addressInfo?.recipientPhoneNumber,
      manName: '구매자수령확인',
      estimate: null,
    },
    id,
  );

export const orders = {
  /** `isUrgent`: the user is waiting, so the timeout is shorter. */
  getUserOrders: (isUrgent = false) => (isUrgent ? get : withLongTimeout.get)<Order[]>('/orders'),
  /** The result contains headings between the orders. */
  fetchUserOrdersInfoForMyInfo: (page: { period: number; status: string; page: number }) =>
    get<(Order | string)[]>('/orders/my-info-orders', page),
  fetchUserOrdersCountsForMyInfo: () => get<OrderCounts[]>('/orders/my-info-orders/counts'),
  getUserOrderData: ({ days }: { days: number }) =>
    get<Order[]>('/orders/user-order-data', { days }),
  // `loadedOrdersNum` is the number of orders the caller already has, not a page number. With 20
  // orders loaded, pass 20.
  getUserArrivedOrders: (loadedOrdersNum: number) =>
    get<Order[]>('/users/arrived-orders', { loadedOrdersNum }),
  getUserOrderCancels: (loadedCancelsNum: number) =>
    get<Order[]>('/users/cancels', { loadedCancelsNum }),
  getMonthlyPurchaseStatus: () => get<{ hasRecentPurchase: boolean }>('/orders/check-monthly'),
  /** `data` is `true` if the user has paid for orders other than `orderId`. */
  checkWhetherFirstPayed: (orderId: string) => get('/orders/check-first-Payed', { orderId }),
  checkLotteryResults: (itemId: string) =>
    get<LotteryItemResult>('/orders/lottery-results', { itemId }),
  // Pass the `nextPage` of the previous response as `loadNum`, and stop when it is `undefined` or
  // 0. A loop that only tests for `undefined` would go on with 0.
  getRepurchaseItems: ({ loadNum }: { loadNum: number }) =>
    get<never, RepurchaseItems>('/orders/repurchase-recommended-products', { loadNum }),

  /** Marks the orders as seen by the user. */
  checkOrders: (orderIds: readonly string[]) => dataOf(post('/orders/checks', { orderIds })),
  getShippingInfo: (fids: readonly string[]) =>
    postQuery<DeliveryInfo>('/shipping/api/v1/shipping/tracking', { fids }),
  /** Confirms that the user has received the parcel. */
  updateSmartTrackerInfo: (order: Order) => sendIdempotent(confirmArrival, order),
  // The type also accepts `{}`, so an order can be sent with an empty address.
  updateOrderAddressInfo: (orderId: string, addressInfo: AddressInfo | Record<string, never>) =>
    put('/orders/addresses', { orderId, addressInfo }),
  postOrderShareLink: (
    orderId: string,
    linkType: 'kakaoLink' | 'dynamicLink' | 'naverCafeLink' | 'copyToClipboard',
    shareLink: string,
  ) => post('/orders/share-links', { orderId, linkType, shareLink }),
  // Sends the complete coupon record, not just its id.
  tagCouponToDeal: (orderId: string, receivedCouponInfo: ReceivedCoupon) =>
    put('/orders/tag-coupon', { orderId, receivedCouponInfo }),

  recordReviewExperiencePurchase: (itemId: string, orderId: string) =>
    put('/orders/record-review-experience', { itemId, orderId }),
  recordSampleExperiencePurchase: (itemId: string, sellerId: string, orderId: string) =>
    put('/orders/record-sample-experience', { itemId, sellerId, orderId }),
  // There is nothing to send, but this `put` does not come from `withOptionalBody`, so an empty
  // object is passed.
  increaseBeautyItemPurchaseCount: () => put('/orders/beauty-item-purchase-count', {}),
  updateSampleReviewStatus: (orderId: string, itemId: string) =>
    put('/orders/beauty-sample-review-status', { orderId, itemId }),
  decreaseReviewEventStockNumber: (itemId: string) =>
    post('/orders/review-event/stock', { itemId }),
  // Takes a quantity and the chosen option, while `decreaseReviewEventStockNumber` identifies only
  // the item.
  decreaseOverProducedItemStockNumber: (
    itemId: string,
    quantity: number,
    selectedOption: SelectedOption,
  ) => put('/orders/overproduced/stock', { itemId, quantity, selectedOption }),
  updateViralEngineInfo: (viralEngineType: string) =>
    put('/orders/viral-engine-info', { viralEngineType }),
};
