import type { SellerBasicInfo } from '../net/endpoints/sellers';
import type { GifticonRecord } from '../net/records/GifticonRecord';
import type { ItemReview } from '../net/records/ItemReview';
import type { Order, OrderItemInfo, SellerInfo, ShippingInfo } from '../net/records/Order';

/** The order that is written about. */
type ReviewedOrder = Pick<Order, '_id' | 'selectedOption' | 'categoryInfo'> & {
  itemInfo?: OrderItemInfo;
};

type NewReview = ReviewedOrder & {
  /** Who has asked for it, and may pay for it. */
  enteringComponent?: string;
  /** The farming game's entry for this order is done. */
  isReviewed?: boolean;
  isReviewEventSKU?: boolean;
  /** The seller's coupon for photos, and its id. */
  photoReviewData?: { couponInfo?: { value?: number } };
  isPhotoReviewSku?: unknown;
};

type Nullable<Values> = { readonly [Name in keyof Values]?: Values[Name] | null };

/** What the screens for reviews, questions, coupons and sellers are opened with. */
export interface ReviewRouteParams {
  WriteReviewScreen: NewReview;
  BodySizeInputScreen: NewReview & { isFromReviewModal?: boolean };
  ModifyReviewScreen: Pick<Order, 'selectedOption'> & {
    orderId?: string;
    itemInfo?: OrderItemInfo;
    itemReviewInfo?: Partial<ItemReview>;
    enteringComponent?: string;
    isFromReviewModal?: boolean;
    isPhotoReviewCouponSku?: unknown;
    photoReviewCouponValue?: number;
  };
  CouponListScreen: {
    /** A coupon that the user was just told of. */
    couponId?: string;
    /** The name of the tab to begin with. */
    initialTab?: string;
  };
  CouponDealScreen: { couponId?: string };
  GifticonScreen: { item?: GifticonRecord & { hurryUp?: boolean } };
  ReviewScreen: ReviewListParams & { skuCatalogId?: string; skuCatalogGroupId?: string };
  ReviewScreenV2: ReviewListParams;
  SellerItemsScreen: {
    /** The farming game names the seller by its id. */
    isFromGrovio?: boolean;
    sellerId?: string;
    sellerInfo?: { _id?: string } | null;
    initialComponent?: string;
    enteringComponent?: string;
    isFrom?: string;
  };
  ItemQuestionScreen: { productId?: string };
  AddItemQuestionScreen: {
    productId?: string;
    /** Leads on after a question; else back to the product. */
    onSubmit?: () => void;
  };
  ItemReportScreen: {
    itemInfo?: {
      _id?: string;
      mainImageUris?: readonly string[] | null;
      itemTitle?: string | null;
    };
  };
  ExchangeRefundScreen: {
    shippingInfo?: Nullable<
      Pick<ShippingInfo, 'shippingMethod' | 'shippingCompany' | 'shippingFeeInfo' | 'returnFeeInfo'>
    > | null;
    sellerInfo?: Partial<SellerInfo> | null;
    addSellerInfo?: boolean;
    /** Goes before `addSellerInfo`. */
    hideSellerInfo?: boolean | null;
  };
  SellerInfoScreen: { sellerInfo?: Partial<SellerInfo> | null };
  RequiredInfoScreen: {
    requiredInfo?: readonly { title?: string | null; contents?: string | null }[] | null;
  };
  SellerReviewsScreen: { sellerInfo?: Partial<SellerBasicInfo> };
}

export interface ReviewListParams {
  itemId?: string;
  /** Reviews at hand: the first of them are shown at once. */
  reviews?: readonly ItemReview[];
  reviewRate?: number | string | null;
  numberOfReview?: number | string | null;
}
