// Written by scripts/makePictures.mjs.
import type * as Android from './animationSources';

// Plain addresses: a module for each file weighs four times as much in the script that starts the application.
// biome-ignore format: one file a line
const files = {
  animationCoupon: 'animations/animationCoupon.json',
  animationCongratulations: 'animations/animationCongratulations.json',
  animationCongratulations2: 'animations/animationCongratulations2.json',
  animationGroceryDealGeneralCoupon: 'animations/animationGroceryDealGeneralCoupon.json',
  animationGroceryDealEndingCoupon: 'animations/animationGroceryDealEndingCoupon.json',
  animationFamilyDealGeneralCoupon: 'animations/animationFamilyDealGeneralCoupon.json',
  animationFashionDealGeneralCoupon: 'animations/animationFashionDealGeneralCoupon.json',
  animationPhotoAnalysis: 'animations/animationPhotoAnalysis.json',
  animationComplete: 'animations/animationComplete.json',
  animationSummerDeal24CouponIssue1: 'animations/animationSummerDeal24CouponIssue1.json',
  animationSummerDeal24CouponIssue2: 'animations/animationSummerDeal24CouponIssue2.json',
  animationSellerCoupon: 'animations/animationSellerCoupon.json',
  animationSpecialPriceSellerCoupon: 'animations/animationSpecialPriceSellerCoupon.json',
};

export const ANIMATION_SOURCES = Object.fromEntries(
  Object.entries(files).map(([name, file]) => [name, `/assets/assets/${file}?58764eba`]),
) as typeof Android.ANIMATION_SOURCES;
