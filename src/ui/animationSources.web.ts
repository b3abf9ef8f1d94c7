// Written by scripts/makePictures.mjs.
import type * as Android from './animationSources';

// biome-ignore format: one file a line
export const ANIMATION_SOURCES: typeof Android.ANIMATION_SOURCES = {
  animationCoupon: () => import('../../assets/animations/animationCoupon.json'),
  animationCongratulations: () => import('../../assets/animations/animationCongratulations.json'),
  animationCongratulations2: () => import('../../assets/animations/animationCongratulations2.json'),
  animationGroceryDealGeneralCoupon: () => import('../../assets/animations/animationGroceryDealGeneralCoupon.json'),
  animationGroceryDealEndingCoupon: () => import('../../assets/animations/animationGroceryDealEndingCoupon.json'),
  animationFamilyDealGeneralCoupon: () => import('../../assets/animations/animationFamilyDealGeneralCoupon.json'),
  animationFashionDealGeneralCoupon: () => import('../../assets/animations/animationFashionDealGeneralCoupon.json'),
  animationPhotoAnalysis: () => import('../../assets/animations/animationPhotoAnalysis.json'),
  animationComplete: () => import('../../assets/animations/animationComplete.json'),
  animationSummerDeal24CouponIssue1: () => import('../../assets/animations/animationSummerDeal24CouponIssue1.json'),
  animationSummerDeal24CouponIssue2: () => import('../../assets/animations/animationSummerDeal24CouponIssue2.json'),
  animationSellerCoupon: () => import('../../assets/animations/animationSellerCoupon.json'),
  animationSpecialPriceSellerCoupon: () => import('../../assets/animations/animationSpecialPriceSellerCoupon.json'),
};
