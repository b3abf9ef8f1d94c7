// Written by scripts/makePictures.mjs.
// biome-ignore format: one file a line
export const ANIMATION_SOURCES = {
  get animationCoupon() { return require('../../assets/animations/animationCoupon.json'); },
  get animationCongratulations() { return require('../../assets/animations/animationCongratulations.json'); },
  get animationCongratulations2() { return require('../../assets/animations/animationCongratulations2.json'); },
  get animationGroceryDealGeneralCoupon() { return require('../../assets/animations/animationGroceryDealGeneralCoupon.json'); },
  get animationGroceryDealEndingCoupon() { return require('../../assets/animations/animationGroceryDealEndingCoupon.json'); },
  get animationFamilyDealGeneralCoupon() { return require('../../assets/animations/animationFamilyDealGeneralCoupon.json'); },
  get animationFashionDealGeneralCoupon() { return require('../../assets/animations/animationFashionDealGeneralCoupon.json'); },
  get animationPhotoAnalysis() { return require('../../assets/animations/animationPhotoAnalysis.json'); },
  get animationComplete() { return require('../../assets/animations/animationComplete.json'); },
  get animationSummerDeal24CouponIssue1() { return require('../../assets/animations/animationSummerDeal24CouponIssue1.json'); },
  get animationSummerDeal24CouponIssue2() { return require('../../assets/animations/animationSummerDeal24CouponIssue2.json'); },
  get animationSellerCoupon() { return require('../../assets/animations/animationSellerCoupon.json'); },
  get animationSpecialPriceSellerCoupon() { return require('../../assets/animations/animationSpecialPriceSellerCoupon.json'); },
};
