/*
 * Builds the hero section of a product page: it reads the product fragment and the stores, decides
 * which price display and which coupon row apply, and hands the finished nodes to the layout. A
 * deal banner replaces the regular price, so the two never appear together. The coupon row depends
 * on whether the user is a guest and, for members, on the loaded coupons. One flag,
 * `takesCoupons`, goes to the price displays and the sign-up offer, so that they agree on whether
 * coupons count.
 */
import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { useMinVariantGroupPrice } from '../../catalog/price/useMinVariantGroupPrice';
import { isFromFixedPriceSale } from '../../coupons/couponRules';
import { BrandWeekModule } from '../../purchase/brandWeek/BrandWeekModule';
import {
  useGetMetaInfoOfBrandWeekA,
  useGetMetaInfoOfBrandWeekB,
} from '../../purchase/brandWeek/brandWeekMetaInfo';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { Skeleton } from '../../ui/lists/Skeleton';
import { useValueWhileFocused } from '../../ui/visibility/useValueWhileFocused';
import { ProductDetailScreenHeroSectionShippingInfo } from '../shipping/ProductDetailScreenHeroSectionShippingInfo';
import type { ProductDetailScreenHeroSection_Product$key } from './__generated__/ProductDetailScreenHeroSection_Product.graphql';
import { ProductDetailHeroSectionPriceWithReview } from './ProductDetailHeroSectionPriceWithReview';
import { ProductDetailScreenHeroImageBanner } from './ProductDetailScreenHeroImageBanner';
import { ProductDetailScreenHeroSectionCouponDownloadButton } from './ProductDetailScreenHeroSectionCouponDownloadButton';
import { ProductDetailScreenHeroSectionCouponLoginNeededButton } from './ProductDetailScreenHeroSectionCouponLoginNeededButton';
import { ProductDetailScreenHeroSectionDealBanner } from './ProductDetailScreenHeroSectionDealBanner';
import { ProductDetailScreenHeroSectionDealBannerV2 } from './ProductDetailScreenHeroSectionDealBannerV2';
import { ProductDetailScreenHeroSectionLayout } from './ProductDetailScreenHeroSectionLayout';
import { ProductDetailScreenHeroTitle } from './ProductDetailScreenHeroTitle';
import { signUpCouponPrice } from './signUpCouponPrice';
import { useLoadProductCoupons } from './useLoadProductCoupons';
import { useProductDetailScreenDownloadCouponButtonState } from './useProductDetailScreenDownloadCouponButtonState';

interface Props {
  productRef: ProductDetailScreenHeroSection_Product$key;
  holidays: readonly string[] | null | undefined;
  enteringComponent?: string;
  /**
   * Matters only for recognizing the brand week. `enteringComponent` also selects the picture
   * banners and the coupon rules.
   */
  initialComponent?: string;
  itemDetailScreenImage?: string | null;
  hideRating: boolean;
  /** Legacy name of the deal type. */
  dealType?: string | null;
  /**
   * Decides only whether a placeholder holds the coupon row's space during loading. The button
   * itself depends on the loaded coupons.
   */
  couponAvailable: boolean;
  onPressMoreReview: () => void;
  onPressLoginButton: () => void;
  onPressOpenCouponListModal: () => void;
  /**
   * Handed to the two deal banners only. The regular price and the brand week banner don't get it.
   */
  onPriceChanged: () => void;
}

export const ProductDetailScreenHeroSection = observer(function ProductDetailScreenHeroSection({
  productRef,
  holidays,
  enteringComponent,
  initialComponent,
  itemDetailScreenImage,
  hideRating,
  dealType,
  couponAvailable,
  onPressMoreReview,
  onPressLoginButton,
  onPressOpenCouponListModal,
  onPriceChanged,
}: Props) {
  const itemCouponsInfo = useValueWhileFocused(() => ItemStore.itemCouponsInfo);
  // Has to be read while rendering, because `observer` tracks only the observables that are read
  // then.
  const { isGuest } = UserStore;
  const product = useFragment(
    graphql`
      fragment ProductDetailScreenHeroSection_Product on Product
      @argumentDefinitions(
        dealType: { type: "String" }
        isCPMItem: { type: "Boolean" }
        useFallback: { type: "Boolean" }
      ) {
        _id
        deal(dealType: $dealType, useFallback: $useFallback) {
          timerBannerInfo {
            __typename
          }
          ...ProductDetailScreenHeroSectionDealBanner_ProductDealInfo
        }
        dealV2(isCPMItem: $isCPMItem) {
          timerBannerInfo {
            __typename
          }
          ...ProductDetailScreenHeroSectionDealBannerV2_ProductDealInfo
        }
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          dealVariantGroup {
            __typename
          }
          dealV3VariantGroup {
            __typename
          }
          ...ProductDetailScreenHeroSectionDealBanner_ProductVariantGroups
          ...ProductDetailScreenHeroSectionDealBannerV2_ProductVariantGroups
          ...ProductDetailHeroSectionPriceWithReview_ProductVariantGroup
          ...useMinVariantGroupPrice_VariantGroups
          ...BrandWeekProductDetailScreenHeroSectionDealBanner_ProductVariantGroup
        }
        characteristic {
          isGrovioItem
        }
        seller {
          _id
        }
        ...ProductDetailHeroSectionPriceWithReview_Product @arguments(isCPMItem: $isCPMItem)
        ...ProductDetailScreenHeroTitle_Product
        ...ProductDetailScreenHeroSectionShippingInfo_Product
      }
    `,
    productRef,
  );
  // The bare `__typename` selections in the fragment exist so that this component can test whether
  // a banner or a price group is there. Relay masks the other fields, which the child components
  // read through their own fragments, so `product` and `variantGroups` are passed on as
  // references.
  const { deal, dealV2, variantGroups, characteristic } = product;
  // Both weeks are queried on each render, because hooks can't be called conditionally.
  // `dealBanner` picks the colors that apply.
  const colorsOfA = useGetMetaInfoOfBrandWeekA().data.brandColor;
  const colorsOfB = useGetMetaInfoOfBrandWeekB().data.brandColor;
  const lowestPrice = useMinVariantGroupPrice(variantGroups);
  /** Whether checkout accepts coupons. Otherwise, the page must not promise a price with a coupon. */
  const takesCoupons =
    dealType !== 'firstConversionNudgeDeal' && !isFromFixedPriceSale(enteringComponent);
  // Stays false until the product's coupons have been loaded. This lets `couponRow` tell "not
  // loaded yet" from "no coupons".
  const areCouponsKnown = useLoadProductCoupons(product._id, dealType);
  const { showCouponButton, couponButtonLabel } = useProductDetailScreenDownloadCouponButtonState({
    enteringComponent,
    hasDeal: Boolean(deal),
    itemCouponsInfo,
  });

  // Returns an element or undefined, and is called as a function instead of being rendered as a
  // component. An element is truthy even if it renders nothing, so the check that hides the
  // regular price needs this direct result. The order of the checks is the priority: brand week,
  // then `dealV2`, then `deal`.
  const dealBanner = () => {
    const entry = { initialComponent, enteringComponent };
    const banner = {
      productId: product._id,
      sellerId: product.seller?._id,
      ignoreCoupon: !takesCoupons,
      onPriceChanged,
    };
    if (BrandWeekModule.checkIsBrandWeek(entry)) {
      // A week counts only if the entry belongs to it and its colors are there. Otherwise this is
      // falsy, and the banner gets undefined colors.
      const colors =
        (BrandWeekModule.checkIsBrandWeekA(entry) && colorsOfA) ||
        (BrandWeekModule.checkIsBrandWeekB(entry) && colorsOfB);
      return (
        <BrandWeekModule.ProductDetailScreenHeroSectionDealBanner
          primaryColor={colors ? colors.primary : undefined}
          secondaryColor={colors ? colors.secondary : undefined}
          variantGroupRef={variantGroups}
        />
      );
    }
    // Repeats the conditions under which the banner component returns null. If this check were
    // looser, an empty banner would suppress the regular price and the page would show no price.
    // With both deals present, this one wins: the V3 test expects 8,000 won, not 9,000.
    if (dealV2?.timerBannerInfo && variantGroups.dealV3VariantGroup) {
      return (
        <ProductDetailScreenHeroSectionDealBannerV2
          {...banner}
          productDealInfoRef={dealV2}
          productVariantGroupsRef={variantGroups}
        />
      );
    }
    // Reached if `dealV2` has no banner info or no V3 price group. The same rule applies: the
    // check must be at least as strict as the one in the banner.
    if (deal?.timerBannerInfo && variantGroups.dealVariantGroup) {
      return (
        <ProductDetailScreenHeroSectionDealBanner
          {...banner}
          productDealInfoRef={deal}
          productVariantGroupsRef={variantGroups}
        />
      );
    }
  };
  const dealBannerNode = dealBanner();

  // Guests come first, since they see a sign-up offer whatever the state of the loaded coupons. A
  // falsy result leaves the row empty.
  const couponRow = () => {
    if (isGuest) {
      // Unknown prices go in as 0, and without an offer there is no button. Team and individual
      // prices of 15,000 and 20,000 lead to an offer of 13,000 won at 35%.
      const offer = signUpCouponPrice(
        lowestPrice.minTeamPurchasePrice ?? 0,
        lowestPrice.minIndividualPurchasePrice ?? 0,
      );
      return (
        takesCoupons &&
        offer && (
          <ProductDetailScreenHeroSectionCouponLoginNeededButton
            {...offer}
            onPress={onPressLoginButton}
          />
        )
      );
    }
    // As high as the minimum height of the coupon button, so the content below doesn't jump when
    // the button replaces it.
    if (couponAvailable && !areCouponsKnown) return <Skeleton borderRadius={10} height={44} />;
    return (
      showCouponButton && (
        <ProductDetailScreenHeroSectionCouponDownloadButton
          label={couponButtonLabel}
          onPress={onPressOpenCouponListModal}
        />
      )
    );
  };

  // Without `characteristic`, the product counts as an ordinary one: it gets shipping info and no
  // farm banner. Grovio items get the reverse.
  return (
    <ProductDetailScreenHeroSectionLayout
      couponDownloadNode={couponRow()}
      dealBannerNode={dealBannerNode}
      imageBannerNode={
        <ProductDetailScreenHeroImageBanner
          enteringComponent={enteringComponent}
          isGrovioItem={characteristic?.isGrovioItem ?? false}
          itemDetailScreenImage={itemDetailScreenImage}
        />
      }
      priceWithReviewNode={
        !dealBannerNode && (
          <ProductDetailHeroSectionPriceWithReview
            hideRating={hideRating}
            ignoreCoupon={!takesCoupons}
            onPressReview={onPressMoreReview}
            productRef={product}
            variantGroupsRef={variantGroups}
          />
        )
      }
      shippingNode={
        !characteristic?.isGrovioItem && (
          <ProductDetailScreenHeroSectionShippingInfo holidays={holidays} productRef={product} />
        )
      }
      titleNode={<ProductDetailScreenHeroTitle productRef={product} />}
    />
  );
});
