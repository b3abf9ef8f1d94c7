import type { Order, OrderItemInfo, SelectedCouponInfo } from '../../net/records/Order';
import type { PaymentMethodType } from '../../net/records/UserInfo';
import { byReference, createStore, observedDeeply, userScoped, writeOnly } from '../createStore';
import { defaultMyOrderFilter } from './myOrderFilters';

/** A delivered order whose photo review earns a reward in the farming game. */
interface PhotoReviewEntry extends Pick<Order, 'selectedOption' | 'categoryInfo'> {
  _id: string;
  orderId: string;
  itemInfo: OrderItemInfo;
  /** The origin of the visit, on which the reward depends. */
  enteringComponent?: string;
  isReviewed?: boolean;
  /** Whether the user has written the review but hasn't received the reward. */
  isUnpaid?: boolean;
}

/**
 * The fields of `OrderStore`. Its methods are in the other files of this folder. Code that runs at app start uses the
 * fields directly, because loading the methods would delay the start.
 */
export const orderState = createStore({
  /**
   * The cart, which means the items of the current checkout. The user's saved cart (장바구니) is a web page. The list is
   * replaced at each change and not observed deeply, because a product can have a thousand prices.
   */
  currentUserOrdersList: byReference<Order[]>([]),
  /** Index of the cart item that the product page edits. */
  currentItemIndex: byReference(0),
  /** Whether the product page has added its cart item, so that options can be selected. */
  isOptionSelectSectionReady: byReference(false),
  /** The coupon selected at checkout. An empty record means none. */
  selectedCouponInfo: userScoped(observedDeeply<SelectedCouponInfo | Record<string, never>>({})),
  paymentMethodType: byReference<PaymentMethodType>('nice-pay'),
  /** Name of the event page that has filled the cart. The app returns to that page after the purchase. */
  eventPageMapping: byReference(''),

  /** Whether checkout is paying or shows a dialog about it. The cart must not be replaced during that time. */
  isBuying: byReference(false),

  // Direct KakaoPay payment
  kakaoPaySubscriptionRequirementParams: observedDeeply({
    kakaoPayPgToken: '',
    kakaoSinglePayAppScheme: '',
    kakaoSinglePayRedirectUri: '',
  }),
  tid: byReference(''),

  // The user's orders. `allOrders.ts` explains the lists. They are replaced at each change and not observed deeply,
  // because long-time users have thousands of orders.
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
