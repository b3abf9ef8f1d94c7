import type { ItemReview } from './ItemReview';
import type { UserCoupon } from './UserCoupon';
import type { AddressInfo, PaymentMethodType } from './UserInfo';

/** On the way out a date may still be one; it arrives as an ISO 8601 text. */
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

/** One option combination of a product, with its prices in won. */
export interface OptionPrice {
  /** The ids of the combined options, joined by "_". */
  _id: string;
  individualPurchasePrice: number;
  teamPurchasePrice: number;
  stockNumber: number;
  sold_out: boolean;
  hurry_up?: boolean;
  aiPrice?: number;
  optionMetaDataInfoList?: null;
  /** Negative for an option that pays points back. */
  platformSupportPrice?: number | null;
  optionCode?: string | null;
  /** What a deal takes off the ordinary team price. */
  priceDifference?: number;
  grovioWaterReward?: number;
  grovioFertilizerSetReward?: number;
}

export interface OptionsInfo {
  /** One for each option group. */
  optionNames: string[];
  totalOptions: { _id: number | string; img?: string | null; name: string }[][];
  /** A flat list for one option group; for two, a list for each option of the first. */
  optionPrices: OptionPrice[] | OptionPrice[][];
}

/** The chosen combination; under 0 and 1 stands the position of the option chosen in that group. */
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
  /** The regular fee is 0. Remote areas may still pay extra: see `ruralAreaShippingFeeInfo`. */
  freeShipping?: boolean;
  shippingMethod?: string;
  shippingFee?: number;
  shippingFeeInfo?: string;
  returnFee?: number;
  returnFeeInfo?: string;
  shippingCompany?: string;
  shippingDays?: number;
  /** A postcode between both bounds owes this much more. */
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

/** The product as it was when it was put into the cart. */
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
  /** For adults only. */
  isAgeLimited?: boolean;
  isEventDeal?: boolean;
  /** Left over at the seller's, and cheap for that reason. */
  isOverProducedItem?: boolean;
  isCashbackItem?: boolean;
  /** Paid with points as well. */
  isCheckInDealItem?: boolean;

  // Where the buyer came from. Rewards are credited from these texts.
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

  /** A group purchase goes to the address of the one who leads it. */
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
  /** Sold for a review that has a reward of its own. */
  isReviewEventSKU?: boolean;
  /** Won. */
  reviewEventCouponValue?: number;
}

/** The coupon chosen at checkout, good for the one order it names. */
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
  /** In the order of joining: the first one opened the team. Of a large team only the first of them may be listed. */
  membersInfo: TeamMember[];
  membersNum?: number;
  teamDealThreshold: number;
  creatorId?: string;
  createdAt?: string;
  restartedAt?: string;
  masterShareLink?: string;
  permanentMarks?: { characteristicItem?: { isGroupPurchaseItem?: boolean } };
}

/** A parcel on its way. */
export interface DeliveryInfo {
  shippingCompanyCode?: string;
  shippingCompanyName?: string;
  shippingNumber?: string;
  isPostalShipping?: boolean;
  postalShippingStartedAt?: string;
  postalShippingArrivedAt?: string;
  /** A row of level 6 says that the parcel has arrived. */
  trackingDetail?: {
    _id?: string;
    kind?: string;
    timeString?: string;
    where?: string;
    level?: number;
  }[];
}

/** An entry of the cart and, once the backend has completed it, an order. */
export interface Order {
  /** Made on the device when the entry is registered. */
  _id?: string;
  status?: OrderStatus;
  userId?: string;
  itemInfo: OrderItemInfo;
  createdAt?: Timestamp;
  /** By the position of the option group. */
  optionIndices?: Record<number, number>;
  selectedOption?: SelectedOption;
  quantity?: number;
  isTeamDeal?: boolean;
  /** Of a product that one team among many could win; empty when the buyer won a coupon instead. */
  lotteryResult?: 'item' | 'failed' | '';
  enteredResultPage?: boolean;
  receivedCouponInfo?: UserCoupon;
  /** Absent when the purchase opens a team. */
  teamDealId?: string;
  isInitialTeamDealLinkInvited?: boolean;
  confirmedToCart?: boolean;
  /** Won, after the coupon and without shipping. */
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
  /** A price for one piece that goes before `totalPrice`; only hosted pages and stored orders bring it. */
  originalPrice?: number;
  orderIndicator?: string;
  addressInfo?: AddressInfo | Record<string, never>;
  /** In the cart the discount on the whole payment, in a paid order its part of that. */
  externalPaymentInfo?: { payment: PaymentMethodType; discount: number } | null;
  couponsInfo?: UserCoupon[];
  selectedCouponInfo?: SelectedCouponInfo | Record<string, never>;

  // From here on the backend's part.
  payedAt?: string;
  isFinishedGathering?: boolean;
  teamDealInfo?: TeamDealInfo;
  totalActiveLinkShareDiscountAmount?: number;
  paymentInfo?: { paymentMethodType: string; metaData?: unknown };
  preShippingTimeStamp?: string;
  actualShippingTimeStamp?: string;
  shippingCheckedAt?: string;
  /** When the buyer has seen that it arrived. */
  checkedAt?: string;
  excelDownloadedAt?: string;
  shippingInfo?: DeliveryInfo;
  cancelInfo?: {
    cancelReason?: string;
    cancelDetailReason?: string;
    /** The same, as the application sends it. */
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
  /** By the kind of link. */
  shareLinks?: Record<string, string>;
}

/** What a payment has achieved. The end screen congratulates by it. */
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

/** What came of a payment. Which member says "paid" depends on the gateway. */
export interface PaymentResult {
  /** The paid orders as the backend completed them. */
  ordersListProcessed?: Order[];
  /** The gateway's own result: "3001" at NicePay and "DONE" at Toss say paid. */
  data?: { ResultCode?: string; status?: string };
  PCD_PAY_RST?: string;
  approved_at?: string;
  /** A one-time payment by KakaoPay may leave a registration behind. */
  sid?: string;
  paymentMethodId?: string;
  payment_method_type?: string;
  card_info?: unknown;
  /** Why it failed, for the buyer. */
  msg?: string;
}
