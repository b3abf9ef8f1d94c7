export interface CouponInfo {
  couponTitle?: string;
  discountType: 'amount' | 'percentage';
  /** Won, or a fraction: 0.1 is 10 %. */
  value: number;
  /** Won; none or 0 means no minimum. */
  minOrderPrice?: number;
  /** Won; a cap only when above 0. */
  maxDiscountAmount?: number;
  /** What issued the coupon, such as "envelope-mission" or "attendance". */
  origin?: string;
  /** Of an attendance. */
  week?: number;
  /** The offer of a seller by which the user got the coupon. */
  sellerMarketingId?: string;
  /** The campaign ends then, and its coupons with it. */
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
  /** Of a coupon for several people, each of whom brings its value. */
  maxReceiverNum?: number;
  /** Absent when the coupon is good for every product. */
  condition?: CouponCondition;
}
