import type { ItemReview } from './ItemReview';
import type { UserCoupon } from './UserCoupon';
import type { AddressInfo, PaymentMethodType } from './UserInfo';

/** Responses contain an ISO 8601 text. Requests may also contain a date object. */
export type Timestamp = string | { toJSON(): string };

export type OrderStatus =
  | 'pre-pay'
  | 'team-gathering'
  | 'pre-shipping'
  | 'shipping'
  | 'arrived'
  | 'reviewed'
  | 'exchanged'
  | 'canceling-pre-shipping'
  | 'canceled-pre-shipping'
  | 'canceling-shipping'
  | 'canceled-shipping'
  | 'canceled-team-gathering'
  | 'refunding'
  | 'refunded';

/** A combination of options, such as color and size. Prices are in won. */
export interface OptionPrice {
  /** The ids of the options, joined by "_", such as "12_34". Orders from web pages may have ids of another kind. */
  _id: string;
  individualPurchasePrice: number;
  teamPurchasePrice: number;
  stockNumber: number;
  sold_out: boolean;
  hurry_up?: boolean;
  aiPrice?: number;
  optionMetaDataInfoList?: null;
  /** Cash back is stored as a negative number. */
  platformSupportPrice?: number | null;
  optionCode?: string | null;
  /** How much a deal reduces the regular team price. */
  priceDifference?: number;
  grovioWaterReward?: number;
  grovioFertilizerSetReward?: number;
}

export interface OptionsInfo {
  /** Names of the option groups, such as "color". */
  optionNames: string[];
  totalOptions: { _id: number | string; img?: string | null; name: string }[][];
  /** With two option groups, this is a list of lists: one for each option of the first group. */
  optionPrices: OptionPrice[] | OptionPrice[][];
}

/** Field `0` is the index of the selected option in the first option group, and field `1` in the second. */
export interface SelectedOption extends Partial<OptionPrice> {
  0?: number;
  1?: number;
  originalPlatformSupportPrice?: number | null;
  isViralOption?: boolean;
}

export interface SellerInfo {
  _id: string;
  address?: string | null;
  businessRegistrationNumber?: string | null;
  contactNumber?: string | null;
  createdAt?: string;
  email?: string | null;
  goodService?: boolean | null;
  mailOrderBusinessNumber?: string | null;
  sellerDisplayName?: string | null;
  sellerId: string;
  sellerType?: string | null;
}

export interface ShippingInfo {
  /** Even with free shipping, remote areas may pay extra (see `ruralAreaShippingFeeInfo`). */
  freeShipping?: boolean;
  shippingMethod?: string;
  shippingFee?: number;
  shippingFeeInfo?: string;
  returnFee?: number;
  returnFeeInfo?: string;
  shippingCompany?: string;
  shippingDays?: number;
  /** Additional fees for postcodes between the two bounds. */
  ruralAreaShippingFeeInfo?: {
    startPostNumber: number | string;
    endPostNumber: number | string;
    ruralAreaName?: string;
    shippingFee: number | string;
  }[];
  todayDeparture?: {
    isTodayDepartureItem?: boolean;
    irregularClosedDays?: string[];
    orderFinishDeadline?: { hour: number; minute: number };
    regularClosedDays?: string[];
  } | null;
}

export interface CharacteristicItem {
  dealType?: string | null;
  commissionRate?: number;
  couponAvailable?: boolean;
  isGrovioItem?: boolean;
  isBaroArrive?: boolean;
  isCartOrder?: boolean;
  viralEngineType?: string;
  [flag: string]: unknown;
}

/** A snapshot of the product. */
export interface OrderItemInfo {
  itemId: string;
  itemTitle: string;
  itemImageUri: string;
  optionsInfo?: OptionsInfo;
  individualPurchasePrice: number;
  teamPurchasePrice: number;
  isTaxFree?: boolean;
  shippingInfo?: ShippingInfo;
  purchaseLimits?: unknown;
  teamDealThreshold?: number;
  sellerId?: string;
  sellerInfo?: SellerInfo;
  pickUpAvailablePostCode?: unknown;
  characteristicItem?: CharacteristicItem;
  isViralItem?: boolean;
  /** Whether the product is for adults only. */
  isAgeLimited?: boolean;
  isEventDeal?: boolean;
  isOverProducedItem?: boolean;
  isCashbackItem?: boolean;
  /** Whether the user pays a part of the team price with points. */
  isCheckInDealItem?: boolean;

  // How the user reached the product. Rewards depend on some of these fields.
  enteringComponent?: string;
  initialComponent?: string;
  isFrom?: string;
  journeyBlock?: string | null;
  payload?: unknown;
  impressionId?: string;
  visitId?: string;
  invitorId?: string;
  zumivoInvitorId?: string;
  invitedOrderId?: string | null;
  query?: string;
  source?: 'App';
  cpmAdSetId?: string;
  skuCatalogId?: string;

  /** The address of the team's leader, where group purchases are delivered. */
  teamDealInfo?: { addressInfo?: AddressInfo };
  guerrillaBiddingInfo?: object;
  isUnrestartableItem?: boolean;
  isLotteryItem?: boolean;
  isNewUserOnlyItem?: boolean;
  lotteryAnnounceAt?: string;
  isCouponExchangeItem?: boolean;
  isMartItem?: boolean;
  timeDealStartedAt?: string;
  isTodaysBargain?: boolean;
  testingSkuGroup?: string;
  /** Whether the product is part of the review event. */
  isReviewEventSKU?: boolean;
  /** In won. */
  reviewEventCouponValue?: number;
}

/** The coupon selected at checkout, for the order `orderId`. */
export interface SelectedCouponInfo extends UserCoupon {
  orderId: string;
  orderIndex: number;
  finalDiscountAmount?: number;
}

export interface TeamMember {
  userId: string;
  userName?: string;
  userImageUri?: string;
}

export interface TeamDealInfo {
  _id?: string;
  /** The first member opened the team. For large teams, the list may be incomplete. */
  membersInfo: TeamMember[];
  membersNum?: number;
  teamDealThreshold: number;
  creatorId?: string;
  createdAt?: string;
  restartedAt?: string;
  masterShareLink?: string;
  permanentMarks?: { characteristicItem?: { isGroupPurchaseItem?: boolean } };
}

export interface DeliveryInfo {
  shippingCompanyCode?: string;
  shippingCompanyName?: string;
  shippingNumber?: string;
  isPostalShipping?: boolean;
  postalShippingStartedAt?: string;
  postalShippingArrivedAt?: string;
  /** An entry with level 6 means that the parcel has arrived. */
  trackingDetail?: {
    _id?: string;
    kind?: string;
    timeString?: string;
    where?: string;
    level?: number;
  }[];
}

/** A cart item or an order. */
export interface Order {
  /** Created on the device when the app first sends the cart item to the backend. */
  _id?: string;
  status?: OrderStatus;
  userId?: string;
  itemInfo: OrderItemInfo;
  createdAt?: Timestamp;
  /** Indexes of the selected options, by option group. */
  optionIndices?: Record<number, number>;
  selectedOption?: SelectedOption;
  quantity?: number;
  isTeamDeal?: boolean;
  lotteryResult?: 'item' | 'failed' | '';
  enteredResultPage?: boolean;
  receivedCouponInfo?: UserCoupon;
  /** Unpaid orders have this id only if the user joins an existing team. */
  teamDealId?: string;
  isInitialTeamDealLinkInvited?: boolean;
  confirmedToCart?: boolean;
  /** In won, after the coupon and without shipping. */
  totalPrice?: number;
  taxFreeAmount?: number;
  shippingFee?: number;
  initialLinkShareDiscountAmount?: number;
  linkShareDiscountLogs?: {
    position: 'invitee';
    invitorId: string;
    orderId: string;
    createdAt: Timestamp;
    discountAmount: number;
  }[];
  /** A price per piece that takes precedence over `totalPrice`. */
  originalPrice?: number;
  orderIndicator?: string;
  addressInfo?: AddressInfo | Record<string, never>;
  /** In an unpaid order, the discount on the whole payment. In a paid order, this order's share of the discount. */
  externalPaymentInfo?: { payment: PaymentMethodType; discount: number } | null;
  couponsInfo?: UserCoupon[];
  selectedCouponInfo?: SelectedCouponInfo | Record<string, never>;

  // The backend adds the following fields.
  payedAt?: string;
  isFinishedGathering?: boolean;
  teamDealInfo?: TeamDealInfo;
  totalActiveLinkShareDiscountAmount?: number;
  paymentInfo?: { paymentMethodType: string; metaData?: unknown };
  preShippingTimeStamp?: string;
  actualShippingTimeStamp?: string;
  shippingCheckedAt?: string;
  /** When the user saw that the parcel had arrived. */
  checkedAt?: string;
  excelDownloadedAt?: string;
  shippingInfo?: DeliveryInfo;
  cancelInfo?: {
    cancelReason?: string;
    cancelDetailReason?: string;
    /** The same as `cancelDetailReason`. Requests use this name. */
    cancelDetailedReason?: string;
    cancelRequestedAt?: string;
    cancelApprovedAt?: string;
    level?: number;
  };
  refundInfo?: {
    refundReason?: string;
    refundStatus?: string;
    refundRequestedAt?: string;
    refundApprovedAt?: string;
  };
  cancelLogs?: unknown[];
  categoryInfo?: { largeCategoryId?: number; mediumCategoryId?: number };
  characteristicItem?: { dealType?: string };
  permanentMarks?: Record<string, string | undefined>;
  itemReviewId?: string;
  itemReviewInfo?: ItemReview;
  /** Keyed by channel, such as "kakaoLink". */
  shareLinks?: Record<string, string>;
}

/** The result of a purchase, which determines the message on the next screen. */
export type OrderState =
  | 'isOverProducedItem'
  | 'openingTeam'
  | 'teamLotteryParticipate'
  | 'joiningTeam'
  | 'joinedTeam'
  | 'reviewExperienceOrder'
  | 'reviewEventPurchase'
  | 'sampleExperienceOrder'
  | 'cashbackItemPurchase'
  | 'checkInDealItemPurchase'
  | 'individualTenKPurchase';

/** Each gateway reports a success in a different field. */
export interface PaymentResult {
  ordersListProcessed?: Order[];
  /** The gateway's result. Success is `ResultCode` "3001" at NicePay, and `status` "DONE" at Toss. */
  data?: { ResultCode?: string; status?: string };
  PCD_PAY_RST?: string;
  approved_at?: string;
  /** KakaoPay's id for later payments. Only present if this payment also registered KakaoPay. */
  sid?: string;
  paymentMethodId?: string;
  payment_method_type?: string;
  card_info?: unknown;
  /** Why the payment failed, as a text for the user. */
  msg?: string;
}
