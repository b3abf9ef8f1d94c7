/** Types of sellers' product coupons, as in `type` or `subType` of a coupon's condition. */
export const CouponType = {
  BasicCoupon: 'itemCoupon',
  FollowCoupon: 'followCoupon',
  MultiPurchaseCoupon: 'multiPurchase',
  FixedRateCoupon: 'fixedRateCoupon',
} as const;
