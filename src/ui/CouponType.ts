/** Types of sellers' product coupons. A coupon's condition has one of them as its `type` or `subType`. */
export const CouponType = {
  BasicCoupon: 'itemCoupon',
  FollowCoupon: 'followCoupon',
  MultiPurchaseCoupon: 'multiPurchase',
  FixedRateCoupon: 'fixedRateCoupon',
} as const;
