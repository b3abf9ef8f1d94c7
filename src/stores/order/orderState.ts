import type { Order, OrderItemInfo, SelectedCouponInfo } from '../../net/records/Order';
import type { PaymentMethodType } from '../../net/records/UserInfo';
import { byReference, createStore, observedDeeply, userScoped, writeOnly } from '../createStore';
import { defaultMyOrderFilter } from './myOrderFilters';

/** A delivered order for whose photo review the farming game gives water. */
interface PhotoReviewEntry extends Pick<Order, 'selectedOption' | 'categoryInfo'> {
  _id: string;
  orderId: string;
  itemInfo: OrderItemInfo;
  /** Where the review is written from, for the reward. */
  enteringComponent?: string;
  isReviewed?: boolean;
  /** The review is written, and its reward was not booked. */
  isUnpaid?: boolean;
}

/**
 * The fields of `OrderStore`. Its operations, in the modules beside this one, read and write them here, and so does the
 * start of the application, for which they are too heavy.
 */
export const orderState = createStore({
  // The cart. A changed copy replaces it, and nothing inside is watched: one product can bring a thousand prices.
  currentUserOrdersList: byReference<Order[]>([]),
  /** The entry that the product page edits. */
  currentItemIndex: byReference(0),
  /** The product page has put its entry in place, so that options can be picked. */
  isOptionSelectSectionReady: byReference(false),
  /** The one coupon of this checkout; an empty record means none. */
  selectedCouponInfo: userScoped(observedDeeply<SelectedCouponInfo | Record<string, never>>({})),
  paymentMethodType: byReference<PaymentMethodType>('nice-pay'),
  /** The event page whose purchase filled the cart. The end of that order leads back there and empties this. */
  eventPageMapping: byReference(''),

  /** From the pressed pay button until the buyer has read the outcome. The cart belongs to that purchase. */
  isBuying: byReference(false),

  // A direct KakaoPay payment
  kakaoPaySubscriptionRequirementParams: observedDeeply({
    kakaoPayPgToken: '',
    kakaoSinglePayAppScheme: '',
    kakaoSinglePayRedirectUri: '',
  }),
  tid: byReference(''),

  // The user's orders. Members of years have thousands: a changed copy replaces them, and nothing inside is watched.
  finishedRegisteringOrders: writeOnly(false),
  finishedLoadingUserOrders: byReference(false),
  loadedUserOrdersList: userScoped(byReference<Order[]>([])),
  loadedUserArrivedOrdersList: userScoped(byReference<Order[]>([])),
  loadedUserOrdersCancelList: userScoped(byReference<Order[]>([])),
  /** Orders between the headings under which the list shows them. */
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
  /** Of the last 30 days. */
  userOrderData: userScoped(byReference<Order[]>([])),

  // After a payment
  sharingOrdersInfo: userScoped(writeOnly<Order[]>([])),
  orderIdsToShareToZumivo: writeOnly<string[]>([]),
  showViralItemJoinOnceModal: byReference(false),
  /** What the farming game will reward a photo review for. */
  grovioPhotoReviewItemsInfo: userScoped(observedDeeply<PhotoReviewEntry[]>([])),
});
