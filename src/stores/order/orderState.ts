import type { Order, OrderItemInfo, SelectedCouponInfo } from '../../net/records/Order';
import type { PaymentMethodType } from '../../net/records/UserInfo';
import { byReference, createStore, observedDeeply, userScoped, writeOnly } from '../createStore';
import { defaultMyOrderFilter } from './myOrderFilters';

/** A delivered order whose photo review earns water in the farming game. */
interface PhotoReviewEntry extends Pick<Order, 'selectedOption' | 'categoryInfo'> {
  _id: string;
  orderId: string;
  itemInfo: OrderItemInfo;
  /** Where the review is opened from. The reward depends on it. */
  enteringComponent?: string;
  isReviewed?: boolean;
  /** The review is written, but its reward wasn't booked. */
  isUnpaid?: boolean;
}

/**
 * The fields of `OrderStore`. Its operations are in the other files of this folder. Code that runs at app start uses
 * the fields directly, because the operations are too much to load.
 */
export const orderState = createStore({
  /**
   * The cart, which means the items of the current checkout. The user's saved cart (장바구니) is a web page of its own.
   * Replaced, never changed in place: a product can have a thousand prices, too many to observe.
   */
  currentUserOrdersList: byReference<Order[]>([]),
  /** Index of the entry that the product page edits. */
  currentItemIndex: byReference(0),
  /** Whether the product page has added its entry, so that options can be selected. */
  isOptionSelectSectionReady: byReference(false),
  /** The one coupon of this checkout. An empty record means none. */
  selectedCouponInfo: userScoped(observedDeeply<SelectedCouponInfo | Record<string, never>>({})),
  paymentMethodType: byReference<PaymentMethodType>('nice-pay'),
  /** The event page that filled the cart. The end of the order leads back there and clears this. */
  eventPageMapping: byReference(''),

  /**
   * From the tap on the pay button until the user has seen the outcome. Until then the cart belongs to this purchase.
   */
  isBuying: byReference(false),

  // Direct KakaoPay payment
  kakaoPaySubscriptionRequirementParams: observedDeeply({
    kakaoPayPgToken: '',
    kakaoSinglePayAppScheme: '',
    kakaoSinglePayRedirectUri: '',
  }),
  tid: byReference(''),

  // The user's orders. `allOrders.ts` explains the lists. Replaced, never changed in place: long-time users have
  // thousands, too many to observe.
  finishedRegisteringOrders: writeOnly(false),
  finishedLoadingUserOrders: byReference(false),
  loadedUserOrdersList: userScoped(byReference<Order[]>([])),
  loadedUserArrivedOrdersList: userScoped(byReference<Order[]>([])),
  loadedUserOrdersCancelList: userScoped(byReference<Order[]>([])),
  /** Orders and date headings, as displayed on `MyOrderListScreen`. */
  loadedMyInfoOrdersList: userScoped(byReference<(Order | string)[]>([])),
  myInfoOrderListParams: observedDeeply(defaultMyOrderFilter),
  myInfoOrderCounts: userScoped(
    observedDeeply<{
      preparing?: number;
      shipping?: number;
      arrived?: number;
      cancelRefund?: number;
    }>({}),
  ),
  /** Paid orders of the last 30 days. */
  userOrderData: userScoped(byReference<Order[]>([])),

  // After a payment
  sharingOrdersInfo: userScoped(writeOnly<Order[]>([])),
  orderIdsToShareToZumivo: writeOnly<string[]>([]),
  showViralItemJoinOnceModal: byReference(false),
  /** Delivered orders whose photo review earns a reward in the farming game. */
  grovioPhotoReviewItemsInfo: userScoped(observedDeeply<PhotoReviewEntry[]>([])),
});
