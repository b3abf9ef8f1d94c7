import type { SellerBasicInfo } from '../net/endpoints/sellers';
import type { GifticonRecord } from '../net/records/GifticonRecord';
import type { ItemReview } from '../net/records/ItemReview';
import type { Order, OrderItemInfo, SellerInfo, ShippingInfo } from '../net/records/Order';

type ReviewedOrder = Pick<Order, '_id' | 'selectedOption' | 'categoryInfo'> & {
  itemInfo?: OrderItemInfo;
};

type NewReview = ReviewedOrder & {
  /** Name of the feature that asked for the review and may reward the user for it. */
  enteringComponent?: string;
  /** Whether the farming game already has a review of this order. */
  isReviewed?: boolean;
  isReviewEventSKU?: boolean;
  /** The seller's coupon for a review with photos. */
  photoReviewData?: { couponInfo?: { value?: number } };
  isPhotoReviewSku?: unknown;
};

type Nullable<Values> = { readonly [Name in keyof Values]?: Values[Name] | null };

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
    /** The coupon from a link. The screen waits while this coupon is loading. */
    couponId?: string;
    initialTab?: string;
  };
  CouponDealScreen: { couponId?: string };
  GifticonScreen: { item?: GifticonRecord & { hurryUp?: boolean } };
  ReviewScreen: ReviewListParams & { skuCatalogId?: string; skuCatalogGroupId?: string };
  ReviewScreenV2: ReviewListParams;
  SellerItemsScreen: {
    /** Whether the user comes from the farming game, which passes `sellerId` instead of `sellerInfo`. */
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
    /** Called when the user closes the success message. By default, closes the form and the screen below. */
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
    /** Hides the seller, even if `addSellerInfo` is set. */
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
  /** Reviews that are already loaded. The screen shows the first three of them immediately. */
  reviews?: readonly ItemReview[];
  reviewRate?: number | string | null;
  numberOfReview?: number | string | null;
}
