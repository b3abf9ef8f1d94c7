/** Kinds of a seller's product coupon, as in the `type` or `subType` of its condition. */
export const CouponType = {
  BasicCoupon: 'itemCoupon',
  FollowCoupon: 'followCoupon',
  MultiPurchaseCoupon: 'multiPurchase',
  FixedRateCoupon: 'fixedRateCoupon',
} as const;
