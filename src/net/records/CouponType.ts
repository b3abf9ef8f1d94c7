/** Values of `type` or `subType` in a coupon's condition. */
export const CouponType = {
  BasicCoupon: 'itemCoupon',
  FollowCoupon: 'followCoupon',
  MultiPurchaseCoupon: 'multiPurchase',
  FixedRateCoupon: 'fixedRateCoupon',
} as const;
