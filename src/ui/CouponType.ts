/** What a seller's product coupon asks for: the `type` or `subType` of its condition. */
export const CouponType = {
  BasicCoupon: 'itemCoupon',
  FollowCoupon: 'followCoupon',
  MultiPurchaseCoupon: 'multiPurchase',
  FixedRateCoupon: 'fixedRateCoupon',
} as const;
