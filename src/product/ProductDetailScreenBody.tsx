/*
 * Reads one product from Relay and assembles its page, passing each section as a prop to
 * `ScrollableProductPage`. The hooks run first: they turn the route's params into the ones used
 * everywhere below, settle the deal type and the sold-out states, and prepare the related
 * products, the sheets and the reviews. The JSX then combines these results to decide which
 * sections and which bottom bar appear. Four purchase sections share one set of props, so they
 * work with the same visit, link and params.
 */
import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { useIsSoldout } from '../catalog/useIsSoldout';
import { TenMinDealWatcher } from '../deals/tenMinutes/TenMinDealWatcher';
import { ServiceRewardBadge } from '../missions/serviceRewards';
import { entryPointOf, rewardSourceOf } from '../navigation/entryPoint';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { isNewUser } from '../purchase/bars/isNewUser';
import { ProductDetailScreenBottomBar } from '../purchase/bars/ProductDetailScreenBottomBar';
import { SoldoutOptionBar } from '../purchase/bars/SoldoutOptionBar';
import { BrandWeekModule } from '../purchase/brandWeek/BrandWeekModule';
import { convertV2DealTypeToLegacyDealType } from '../purchase/entry/convertV2DealTypeToLegacyDealType';
import { useIsMaskOtherItemsInProductDetailScreen } from '../purchase/entry/useIsMaskOtherItemsInProductDetailScreen';
import { useIsSelectedOptionSoldout } from '../purchase/entry/useIsSelectedOptionSoldout';
import { useParamsWithValidCashback } from '../purchase/entry/useParamsWithValidCashback';
import { useProductDetailGrovioHarvestEnterValidate } from '../purchase/entry/useProductDetailGrovioHarvestEnterValidate';
import { useProductSoldoutAlert } from '../purchase/entry/useProductSoldoutAlert';
import { ProductDetailGrovioHarvestModalGroup } from '../purchase/options/ProductDetailGrovioHarvestModalGroup';
import { ProductDetailOptions } from '../purchase/options/ProductDetailOptions';
import { ProductDetailScreenSelectedOptionFooter } from '../purchase/options/ProductDetailScreenSelectedOptionFooter';
import { isPrivacyProtection } from '../purchase/teams/isPrivacyProtection';
import { ProductDetailLinkOnlyTeamDealSection } from '../purchase/teams/ProductDetailLinkOnlyTeamDealSection';
import { ProductDetailScreenMyTeamDealSection } from '../purchase/teams/ProductDetailScreenMyTeamDealSection';
import { ProductDetailScreenOpenTeamDealSection } from '../purchase/teams/ProductDetailScreenOpenTeamDealSection';
import { ProductDetailScreenTeamDealsSection } from '../purchase/teams/ProductDetailScreenTeamDealsSection';
import { useCheckIfLinkReceived } from '../purchase/teams/useCheckIfLinkReceived';
import { useHasTeamSections } from '../purchase/teams/useHasTeamSections';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { ScreenModal } from '../ui/modals/ScreenModal';
import { UnthrottledSuspense } from '../ui/screens/UnthrottledSuspense';
import type { ProductDetailScreenBody_Product$key } from './__generated__/ProductDetailScreenBody_Product.graphql';
import { ProductDetailMainImages } from './hero/ProductDetailMainImages';
import { ProductDetailScreenHeroSection } from './hero/ProductDetailScreenHeroSection';
import { ProductDetailScreenHeroSectionSkeleton } from './hero/ProductDetailScreenHeroSectionSkeleton';
import { ProductDetailScreenBodySection } from './ProductDetailScreenBodySection';
import { ProductDetailScreenInformationSection } from './ProductDetailScreenInformationSection';
import { ProductDetailScreenNavbar } from './ProductDetailScreenNavbar';
import { ProductDetailScreenReviewSection } from './ProductDetailScreenReviewSection';
import { ProductDetailShareButton } from './ProductDetailShareButton';
import { ProductDetailStickyTopSection } from './ProductDetailStickyTopSection';
import { useRelatedProducts } from './related/useRelatedProducts';
import { ScrollableProductPage } from './ScrollableProductPage';
import { ProductDetailSellerSection } from './seller/ProductDetailSellerSection';
import { useExpandProductDetailBody } from './useExpandProductDetailBody';
import { useFillCartWithProduct } from './useFillCartWithProduct';
import { useOpenReviews } from './useOpenReviews';
import { useProductDetailImpression } from './useProductDetailImpression';
import { useProductPageSheets } from './useProductPageSheets';
import { useUpdateVisitedProductInfo } from './useUpdateVisitedProductInfo';

/**
 * The parent owns the query and the holidays. This component reads its product through the
 * fragment and reports back through `onPriceChanged`.
 */
interface Props {
  /**
   * The params as the route has them. The component renames them to `routeParams`, so that the
   * code below can't mix them up with the processed ones.
   */
  params: ProductDetailScreenParams;
  /**
   * An opaque reference. The parent's query has to spread this fragment and supply its arguments,
   * because the fields can be read only through `useFragment`.
   */
  productRef: ProductDetailScreenBody_Product$key;
  /** Public holidays, such as "2026-12-25". */
  holidays: readonly string[] | null | undefined;
  /**
   * Passed to the hero section and, for a ten-minute deal, also to `TenMinDealWatcher`, which
   * calls it when the state of the deal changes.
   */
  onPriceChanged: () => void;
}

/**
 * As an observer, the component renders again when the store values that it reads change, such as
 * `ItemStore.journeyBlock`. The check for new users is wrapped in `computed`, so a change of
 * `userInfo` causes a render through it only if the answer flips between true and false.
 */
export const ProductDetailScreenBody = observer(function ProductDetailScreenBody({
  params: routeParams,
  productRef,
  holidays,
  onPriceChanged,
}: Props) {
  const product = useFragment(
    graphql`
      fragment ProductDetailScreenBody_Product on Product
      @argumentDefinitions(
        dealType: { type: "String" }
        isCPMItem: { type: "Boolean" }
        useFallback: { type: "Boolean" }
      ) {
        _id
        title
        mainImageUris
        isViralItem
        ageLimited
        purchaseLimits
        teamDealThreshold
        displayRatingScore
        totalRatingCount
        skuCatalogMeta {
          review {
            avgOfReviewScore
            totalRatingCount
          }
        }
        seller {
          _id
          pickUpAvailablePostCodes
          ...useGetLegacyProductSeller_Seller
          ...ProductDetailSellerSection_Seller
        }
        characteristic {
          couponAvailable
          isGrovioItem
        }
        hideSellerInfo
        legacyCategory {
          minimumCategoryId
          smallCategoryId
          mediumCategoryId
        }
        deal(dealType: $dealType, useFallback: $useFallback) {
          type
        }
        dealV2(isCPMItem: $isCPMItem) {
          dealType
        }
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          ...useGetLegacyOptionsInfo_ProductVariantGroups
          ...useProductDetailShareHandler_ProductVariantGroups
        }
        ...useGetLegacyOptionsInfo_Product @arguments(isCPMItem: $isCPMItem)
        ...useGetLegacyShippingInfo_Product
        ...useGetLegacyCharacteristic_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...useIsSoldout_Product @arguments(dealType: $dealType, useFallback: $useFallback)
        ...useProductDetailShareHandler_Product @arguments(isCPMItem: $isCPMItem)
        ...ProductDetailMainImages_Product
        ...ProductDetailScreenHeroSection_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...ProductDetailScreenReviewSection_Product
        ...ProductDetailScreenInformationSection_Product
        ...ProductDetailOptions_Product @arguments(dealType: $dealType, useFallback: $useFallback)
        ...ProductDetailScreenMyTeamDealSection_Product
        ...ProductDetailScreenTeamDealsSection_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...ProductDetailScreenBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...useUpdateVisitedProductInfo_Product
        ...ProductDetailGrovioHarvestModalGroup_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  // Needs the product, so it can't run before the fragment is read. Everything below has to use
  // `params` and not `routeParams`, or parts of the page would disagree about the cashback.
  const params = useParamsWithValidCashback(routeParams, product);
  const { enteringComponent, initialComponent, itemDetailScreenImage } = params;
  // The newer deal type wins and is translated to the legacy names, since the comparisons below
  // use those, such as 'tenMinDeal'. Without a `dealV2` type, the type of `deal` is taken as it
  // is. For example, a null `dealV2` and a `deal` of type 'tenMinDeal' give 'tenMinDeal', which
  // leaves out the user's own team section and mounts the watcher. With neither, there is no deal
  // type and both comparisons with 'tenMinDeal' fail.
  const dealType = product.dealV2?.dealType
    ? convertV2DealTypeToLegacyDealType(product.dealV2.dealType)
    : product.deal?.type;

  // The ID goes to the options, both team sections and the bottom bar through `sectionProps`,
  // which ties what happens there to this visit.
  const visitId = useProductDetailImpression(product._id, params);
  useUpdateVisitedProductInfo(product);
  // Gets the processed params, so it has to stay below `useParamsWithValidCashback`.
  useFillCartWithProduct(product, params);
  // Concerns the whole product: if true, the page has neither a bottom bar nor the list of
  // joinable teams.
  const isSoldout = useIsSoldout(product);
  // The flag is passed in, instead of calling the hook under a condition, because React needs the
  // same hooks in the same order on each render.
  useProductSoldoutAlert({ isSoldout });
  // Concerns just the option that the user has selected. If the product itself is available, a
  // sold-out option replaces the purchase bar with `SoldoutOptionBar` and hides the joinable
  // teams, but the rest of the page stays.
  const isOptionSoldout = useIsSelectedOptionSoldout();

  // A product without a `characteristic` counts as not being a Grovio item. The first component of
  // the user's journey takes precedence, and the directly preceding one stands in when there is
  // none.
  const isHarvestAllowed = useProductDetailGrovioHarvestEnterValidate({
    isGrovioItem: product.characteristic?.isGrovioItem ?? false,
    initialComponent: initialComponent || enteringComponent,
  });
  // Guards both the user's own team and the joinable teams. It takes the legacy deal type, so it
  // has to come after the conversion.
  const hasTeamSections = useHasTeamSections(params, dealType);
  // If true, the seller section and the section for open team deals are left out.
  const hidesOtherProducts = useIsMaskOtherItemsInProductDetailScreen(params);
  // Creating this doesn't fill the list yet: `startLoading` is handed to `onScrollDown`, so the
  // loading begins when the user scrolls down. `listProps` supplies the list's rows and `title`
  // the header above them. A null category becomes undefined.
  const relatedProducts = useRelatedProducts(
    product._id,
    product.legacyCategory?.minimumCategoryId ?? undefined,
    params,
  );
  // The enlarged description is a second `ProductDetailScreenBodySection` in a modal, while the
  // small one stays in the list. The two ways to close it have separate handlers: its own buttons
  // call `handleCollapseBody`, and the modal's close request calls `handleBackFromBody`.
  const { bodyExpanded, handleExpandBody, handleCollapseBody, handleBackFromBody } =
    useExpandProductDetailBody();
  // `sheets` has to be rendered for the two open functions to show anything. It is placed outside
  // the list, as a child of the page.
  const { openCoupons, openSignUp, sheets } = useProductPageSheets({
    productId: product._id,
    sellerId: product.seller?._id ?? null,
    enteringComponent,
  });
  // The argument names the place that was pressed. The handlers below therefore wrap the call in
  // arrow functions, or the press event would arrive as the name.
  const openReviews = useOpenReviews(product, params);

  // Shared by the hero section and its skeleton, so that both start from the same image and entry
  // point.
  const entry = { enteringComponent, itemDetailScreenImage };
  // The bottom bar waits for `isLinkCheckDone`. Until then the page shows no purchase buttons,
  // even for a product that is available.
  const link = useCheckIfLinkReceived(product._id, params.zumivoInvitorId);
  // `product` can serve as the reference for the children because the fragment above spreads
  // theirs.
  const sectionProps = { params, productRef: product, link, visitId };
  // A section whose condition fails is passed as a falsy value, for which the layout renders
  // nothing, not even the gray band. The joinable teams have the longest condition. With team
  // sections allowed, a viral item shows the link-only notice regardless of stock. Other items
  // need a known entry point that isn't 'MyDiscountTeamDeal', an available product and an
  // available option. For example, with `isViralItem` false and `isOptionSoldout` true, the teams
  // disappear and the bottom bar becomes `SoldoutOptionBar`.
  return (
    <ScrollableProductPage
      {...relatedProducts.listProps}
      // Leaves room for the brand week's tall bar and for the bubble that new users see.
      buttonBottom={
        BrandWeekModule.checkIsBrandWeek(params) ||
        computed(() => isNewUser(UserStore.userInfo)).get()
          ? 130
          : 80
      }
      isRewardedByFarm={
        entryPointOf(
          rewardSourceOf({
            journeyBlock: ItemStore.journeyBlock,
            enteringComponent,
            initialComponent,
          }),
        ).service === 'Grovio'
      }
      onScrollDown={relatedProducts.startLoading}
      navbarNode={
        <ProductDetailScreenNavbar
          shareButtonNode={
            <ProductDetailShareButton
              dealType={dealType}
              enteringComponent={enteringComponent}
              productRef={product}
            />
          }
        />
      }
      topStickyNode={<ProductDetailStickyTopSection params={params} productId={product._id} />}
      mainImageSliderNode={
        product.mainImageUris.length > 0 && <ProductDetailMainImages productRef={product} />
      }
      heroSectionNode={
        <UnthrottledSuspense fallback={<ProductDetailScreenHeroSectionSkeleton {...entry} />}>
          <ProductDetailScreenHeroSection
            {...entry}
            couponAvailable={product.characteristic?.couponAvailable ?? false}
            dealType={dealType}
            hideRating={enteringComponent === 'ReviewEventItemListScreen'}
            holidays={holidays}
            initialComponent={initialComponent}
            onPressLoginButton={openSignUp}
            onPressMoreReview={() => openReviews('click_ReviewScreen_ByPriceText')}
            onPressOpenCouponListModal={openCoupons}
            onPriceChanged={onPriceChanged}
            productRef={product}
          />
        </UnthrottledSuspense>
      }
      myTeamDealNode={
        hasTeamSections &&
        dealType !== 'tenMinDeal' && <ProductDetailScreenMyTeamDealSection {...sectionProps} />
      }
      optionSelectNode={<ProductDetailOptions {...sectionProps} />}
      teamDealsNode={
        hasTeamSections &&
        (product.isViralItem ? (
          <ProductDetailLinkOnlyTeamDealSection />
        ) : (
          enteringComponent &&
          enteringComponent !== 'MyDiscountTeamDeal' &&
          !isSoldout &&
          !isOptionSoldout && (
            <ProductDetailScreenTeamDealsSection
              {...sectionProps}
              isFromTenMinDeal={dealType === 'tenMinDeal'}
            />
          )
        ))
      }
      reviewSectionNode={
        <ProductDetailScreenReviewSection
          needsPrivacyProtection={isPrivacyProtection(product.legacyCategory)}
          onPressShowMoreReviews={() => openReviews('click_Review')}
          productRef={product}
        />
      }
      sellerInfoNode={
        !hidesOtherProducts &&
        !product.hideSellerInfo &&
        product.seller && (
          <ProductDetailSellerSection
            initialComponent={initialComponent}
            isFrom={params.isFrom}
            productId={product._id}
            sellerRef={product.seller}
          />
        )
      }
      bodyNode={
        <ProductDetailScreenBodySection onPress={handleExpandBody} productId={product._id} />
      }
      informationNode={<ProductDetailScreenInformationSection productRef={product} />}
      openTeamDealSection={
        !hidesOtherProducts &&
        !BrandWeekModule.checkIsBrandWeek(params) && (
          <ProductDetailScreenOpenTeamDealSection params={params} />
        )
      }
      listHeaderNode={relatedProducts.title}
      selectedOptionFooterNode={<ProductDetailScreenSelectedOptionFooter />}
      bottomBarNode={
        link.isLinkCheckDone &&
        !isSoldout &&
        (isOptionSoldout ? (
          <SoldoutOptionBar />
        ) : (
          <ProductDetailScreenBottomBar {...sectionProps} />
        ))
      }
    >
      {bodyExpanded && (
        <ScreenModal aria-label="상품정보" onRequestClose={handleBackFromBody}>
          <ProductDetailScreenBodySection
            isExtended
            onPress={handleCollapseBody}
            productId={product._id}
          />
        </ScreenModal>
      )}
      {sheets}
      {dealType === 'tenMinDeal' && <TenMinDealWatcher onStateChange={onPriceChanged} />}
      {isHarvestAllowed && <ProductDetailGrovioHarvestModalGroup productRef={product} />}
      <ServiceRewardBadge label={enteringComponent} location="product" />
    </ScrollableProductPage>
  );
});
