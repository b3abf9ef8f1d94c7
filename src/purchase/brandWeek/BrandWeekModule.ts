import { CartBackendApis } from '../../net/CartBackendApis';
import { AddToCartSuccessBottomSheet } from './AddToCartSuccessBottomSheet';
import { BrandWeekProductDetailScreenBottomBar } from './BrandWeekProductDetailScreenBottomBar';
import { BrandWeekProductDetailScreenHeroSectionDealBanner } from './BrandWeekProductDetailScreenHeroSectionDealBanner';
import { BrandWeekProductDetailScreenHeroSectionRewardBadge } from './BrandWeekProductDetailScreenHeroSectionRewardBadge';
import {
  BRAND_WEEK_PROMO_CART_PATH,
  BRAND_WEEK_PROMO_OPTION_SHEET_PATH,
  BRAND_WEEK_PROMO_PATH,
  checkIsBrandWeek,
  checkIsBrandWeekA,
  checkIsBrandWeekB,
  checkIsBrandWeekPromoMainPage,
} from './brandWeekEntry';
import { useAddCartItem, useBrandWeekCart } from './useBrandWeekCart';
import { useBrandWeekStore } from './useBrandWeekStore';
import { useWebViewCartSync } from './useWebViewCartSync';

/** Some of these exports are unused so far, but part of the agreed interface (see CONTRIBUTING.md). */
export const BrandWeekModule = {
  ProductDetailScreenBottomBar: BrandWeekProductDetailScreenBottomBar,
  AddToCartSuccessBottomSheet,
  ProductDetailScreenHeroSectionRewardBadge: BrandWeekProductDetailScreenHeroSectionRewardBadge,
  ProductDetailScreenHeroSectionDealBanner: BrandWeekProductDetailScreenHeroSectionDealBanner,
  cartBackendApis: CartBackendApis,
  checkIsBrandWeek,
  checkIsBrandWeekA,
  checkIsBrandWeekB,
  checkIsBrandWeekPromoMainPage,
  useBrandWeekCart,
  useAddCartItem,
  useWebViewCartSync,
  useBrandWeekStore,
  BRAND_WEEK_PROMO_PATH,
  BRAND_WEEK_PROMO_CART_PATH,
  BRAND_WEEK_PROMO_OPTION_SHEET_PATH,
};
