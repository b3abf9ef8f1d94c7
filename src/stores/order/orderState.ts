import type { Order, OrderItemInfo, SelectedCouponInfo } from '../../net/records/Order';
import type { PaymentMethodType } from '../../net/records/UserInfo';
import { byReference, createStore, observedDeeply, userScoped, writeOnly } from '../createStore';
import { defaultMyOrderFilter } from './myOrderFilters';

/** A delivered order whose photo review earns a reward in the farming game. */
interface PhotoReviewEntry extends Pick<Order, 'selectedOption' | 'categoryInfo'> {
  _id: string;
  orderId: string;
  itemInfo: OrderItemInfo;
  enteringComponent?: string;
  isReviewed?: boolean;
  /** Whether the app has failed to claim the reward. */
  isUnpaid?: boolean;
}

/**
 * The fields of `OrderStore`. Code that runs at app start reads them here, because loading the methods of `OrderStore`
 * would delay the start.
 */
export const orderState = createStore({
  /**
   * The products in checkout, or the product of the open product page. Not the saved cart (장바구니), which is a web page.
   */
  currentUserOrdersList: byReference<Order[]>([]),
  /** Index of the cart item that the product page edits. */
  currentItemIndex: byReference(0),
  /** Whether the product page has put its product into `currentUserOrdersList`. */
  isOptionSelectSectionReady: byReference(false),
  /** An empty record means that no coupon is selected. */
  selectedCouponInfo: userScoped(observedDeeply<SelectedCouponInfo | Record<string, never>>({})),
  paymentMethodType: byReference<PaymentMethodType>('nice-pay'),
  /** The event page that has filled the cart. The app returns to this page after the purchase. */
  eventPageMapping: byReference(''),

  /** Whether the app sends or checks a payment, or checkout shows an alert about it. The cart must not change then. */
  isPaymentInProgress: byReference(false),

  kakaoPaySubscriptionRequirementParams: observedDeeply({
    kakaoPayPgToken: '',
    kakaoSinglePayAppScheme: '',
    kakaoSinglePayRedirectUri: '',
  }),
  tid: byReference(''),

  finishedRegisteringOrders: writeOnly(false),
  finishedLoadingUserOrders: byReference(false),
  /** Orders of every status, including unpaid ones. */
  loadedUserOrdersList: userScoped(byReference<Order[]>([])),
  /** Delivered orders. */
  loadedUserArrivedOrdersList: userScoped(byReference<Order[]>([])),
  /** Orders with a cancellation or return, including those that are only requested. */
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

  sharingOrdersInfo: userScoped(writeOnly<Order[]>([])),
  orderIdsToShareToZumivo: writeOnly<string[]>([]),
  showViralItemJoinOnceModal: byReference(false),
  grovioPhotoReviewItemsInfo: userScoped(observedDeeply<PhotoReviewEntry[]>([])),
});
