export interface CouponInfo {
  couponTitle?: string;
  discountType: 'amount' | 'percentage';
  /** In won, or a fraction for a percentage: 0.1 means 10 %. */
  value: number;
  /** In won. 0 or `undefined`: no minimum. */
  minOrderPrice?: number;
  /** In won. 0 or `undefined`: no maximum. */
  maxDiscountAmount?: number;
  /** What issued the coupon, such as "envelope-mission" or "attendance". */
  origin?: string;
  /** The week of the attendance mission. */
  week?: number;
  /** The seller's offer through which the user got the coupon. */
  sellerMarketingId?: string;
  /** When the campaign ends. The coupons expire at this time or earlier. */
  endAt?: string;
}

export interface CouponCondition {
  type:
    | 'bySeller'
    | 'CertainTimeDealItems'
    | 'TenKDeal'
    | 'MartItem'
    | 'TimeDeal'
    | 'CertainItemScreen'
    | 'photoReview'
    | 'ThemeDeal'
    | 'LureDeal'
    | 'GoldenTimeDeal'
    | 'SeasonDeal'
    | 'newUserOnlyViral'
    | 'summerDeal24';
  subType?: string;
  itemId?: string;
  itemIds?: string[];
  sellerId?: string;
  themeDealLargeCategory?: string;
  screenName?: string;
  tabIndex?: number;
}

export interface UserCoupon {
  _id: string;
  couponInfo: CouponInfo;
  expiresAt: string | Date;
  usedAt?: string;
  /** How many people can share the coupon. */
  maxReceiverNum?: number;
  /** Limits the coupon to certain products. */
  condition?: CouponCondition;
}
