import { useFocusEffect } from '@react-navigation/native';
import type { FlashListRef } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { type ComponentProps, Suspense, useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { SignUpNudgeBottomSheet } from '../auth/SignUpNudgeBottomSheet';
import { productReview } from '../catalog/cards/productReview';
import { BrowsingRewardLayer } from '../missions/BrowsingRewardLayer';
import {
  ScreenBrowsingRewardProvider,
  useScreenBrowsingRewardHandler,
} from '../missions/ScreenBrowsingRewardProvider';
import { ScrollToTopButtonWithPurchaseRewardGuide } from '../missions/ScrollToTopButtonWithPurchaseRewardGuide';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { convertV2DealTypeToLegacyDealType } from '../purchase/entry/convertV2DealTypeToLegacyDealType';
import { useIsSoldout } from '../purchase/entry/useIsSoldout';
import { getABV3TestGroup } from '../stores/experiments/getABV3TestGroup';
import { ItemStore } from '../stores/ItemStore';
import { ColorPalette } from '../ui/ColorPalette';
import { IconButton } from '../ui/IconButton';
import type { ProductDetailScreenBody_Product$key } from './__generated__/ProductDetailScreenBody_Product.graphql';
import { checkIsBrandWeek } from './brandWeekEntry';
import { ProductCouponSheet } from './hero/ProductCouponSheet';
import { ProductDetailMainImages } from './hero/ProductDetailMainImages';
import { ProductDetailScreenHeroSection } from './hero/ProductDetailScreenHeroSection';
import { ProductDetailScreenHeroSectionSkeleton } from './hero/ProductDetailScreenHeroSectionSkeleton';
import { isPrivacyProtection } from './isPrivacyProtection';
import { ProductDetailScreenBodyLayout } from './ProductDetailScreenBodyLayout';
import { ProductDetailScreenBodySection } from './ProductDetailScreenBodySection';
import { ProductDetailScreenBottomBarWishButton } from './ProductDetailScreenBottomBarWishButton';
import { ProductDetailScreenInformationSection } from './ProductDetailScreenInformationSection';
import {
  ProductDetailScreenNavbar,
  productDetailShareButtonStyle,
} from './ProductDetailScreenNavbar';
import { ProductDetailScreenReviewSection } from './ProductDetailScreenReviewSection';
import { ProductDetailScreenSelectedOptionFooter } from './ProductDetailScreenSelectedOptionFooter';
import { useIsMaskOtherItemsInProductDetailScreen } from './related/useIsMaskOtherItemsInProductDetailScreen';
import { type RelatedRow, useRelatedProducts } from './related/useRelatedProducts';
import { ProductDetailSellerSection } from './seller/ProductDetailSellerSection';
import { useExpandProductDetailBody } from './useExpandProductDetailBody';
import { useProductDetailImpression } from './useProductDetailImpression';
import { useProductDetailScrollToTopHandler } from './useProductDetailScrollToTopHandler';
import { useProductDetailShareHandler } from './useProductDetailShareHandler';
import { useProductPageOrderEntry } from './useProductPageOrderEntry';
import { useProductSoldoutAlert } from './useProductSoldoutAlert';
import { useUpdateVisitedProductInfo } from './useUpdateVisitedProductInfo';

interface Props {
  params: ProductDetailScreenParams;
  productRef: ProductDetailScreenBody_Product$key;
  /** The days on which no parcel leaves, as 2026-12-25. */
  holidays: readonly string[];
}

/** Decides what the page of a loaded product shows. */
export const ProductDetailScreenBody = observer(function ProductDetailScreenBody({
  params,
  productRef,
  holidays,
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
        ...ProductDetailScreenBodySection_Product
        ...ProductDetailScreenInformationSection_Product
        ...ProductDetailScreenBottomBarWishButton_Product
        ...useUpdateVisitedProductInfo_Product
      }
    `,
    productRef,
  );
  const { enteringComponent, initialComponent, itemDetailScreenImage } = params;
  const isBrandWeek = checkIsBrandWeek(params);
  const dealType = product.dealV2?.dealType
    ? convertV2DealTypeToLegacyDealType(product.dealV2.dealType)
    : product.deal?.type;

  useProductDetailImpression(product._id, params);
  useUpdateVisitedProductInfo(product);
  useProductPageOrderEntry(product, params);
  useProductSoldoutAlert({ isSoldout: useIsSoldout(product) });

  const isMasked = useIsMaskOtherItemsInProductDetailScreen(params);
  const relatedProducts = useRelatedProducts(
    product._id,
    product.legacyCategory?.minimumCategoryId ?? undefined,
    params,
  );
  const list = useRef<FlashListRef<RelatedRow>>(null);
  const { showScrollToTopButton, onScroll, handlePressScrollToTop } =
    useProductDetailScrollToTopHandler(list);
  const { bodyExpanded, handleExpandBody, handleCollapseBody } = useExpandProductDetailBody();
  const { shareable, handlePressShareButton } = useProductDetailShareHandler(
    product,
    product.variantGroups,
    { dealType, enteringComponent },
  );

  const [openSheet, setOpenSheet] = useState<'coupons' | 'signUp'>();
  // A link may open another screen underneath the sheet.
  useFocusEffect(useCallback(() => () => setOpenSheet(undefined), []));

  const navigation = useAppNavigation();
  const openReviews = (leftType: string) => {
    const { score, count } = productReview(product);
    ItemStore.setVisitLeftType(leftType);
    navigation.navigate('ReviewScreen', {
      itemId: product._id,
      reviews: [],
      reviewRate: score,
      numberOfReview: count,
      skuCatalogId: params.skuCatalogId,
      skuCatalogGroupId: params.skuCatalogGroupId,
    });
  };

  const entry = { enteringComponent, itemDetailScreenImage };
  const isBrowsing = ItemStore.journeyBlock === 'homeBrowsing';
  return (
    <ScreenBrowsingRewardProvider
      disabled={!isBrowsing}
      onScroll={(event) => {
        onScroll(event);
        if (event.nativeEvent.contentOffset.y > 600) relatedProducts.begin();
      }}
    >
      <CountedLayout
        {...relatedProducts.listProps}
        flashListRef={list}
        topStickyNode={null}
        mainImageSliderNode={
          product.mainImageUris.length > 0 && <ProductDetailMainImages productRef={product} />
        }
        heroSectionNode={
          <Suspense fallback={<ProductDetailScreenHeroSectionSkeleton {...entry} />}>
            <ProductDetailScreenHeroSection
              {...entry}
              couponAvailable={product.characteristic?.couponAvailable ?? false}
              dealType={dealType}
              hideRating={enteringComponent === 'ReviewEventItemListScreen'}
              holidays={holidays}
              initialComponent={initialComponent}
              onPressLoginButton={() => setOpenSheet('signUp')}
              onPressMoreReview={() => openReviews('click_ReviewScreen_ByPriceText')}
              onPressOpenCouponListModal={() => setOpenSheet('coupons')}
              productRef={product}
            />
          </Suspense>
        }
        myTeamDealNode={null}
        optionSelectNode={null}
        teamDealsNode={null}
        reviewSectionNode={
          <ProductDetailScreenReviewSection
            needsPrivacyProtection={isPrivacyProtection(product.legacyCategory)}
            onPressShowMoreReviews={() => openReviews('click_Review')}
            productRef={product}
          />
        }
        sellerInfoNode={
          !isMasked &&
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
          <ProductDetailScreenBodySection onPress={handleExpandBody} productRef={product} />
        }
        informationNode={<ProductDetailScreenInformationSection productRef={product} />}
        openTeamDealSection={null}
        listHeaderNode={relatedProducts.title}
        selectedOptionFooterNode={
          getABV3TestGroup({ testName: 'pdpOptionSelectFooter0227' }) === 'b' && (
            <ProductDetailScreenSelectedOptionFooter />
          )
        }
        bottomBarNode={
          <View style={styles.bottomBar}>
            <ProductDetailScreenBottomBarWishButton productRef={product} />
          </View>
        }
      >
        {relatedProducts.loader}
        <ProductDetailScreenNavbar
          shareButtonNode={
            shareable && (
              <IconButton
                accessibilityLabel="공유"
                iconSize={28}
                onPress={handlePressShareButton}
                size={40}
                source="Share"
                style={productDetailShareButtonStyle}
              />
            )
          }
        />
        {openSheet === 'coupons' && (
          <ProductCouponSheet
            onClose={() => setOpenSheet(undefined)}
            productId={product._id}
            sellerId={product.seller?._id ?? null}
          />
        )}
        <ScrollToTopButtonWithPurchaseRewardGuide
          containerStyle={{ bottom: isBrandWeek ? 130 : 80 }}
          onPressScrollToTop={handlePressScrollToTop}
          showScrollToTopButton={showScrollToTopButton}
        />
        {bodyExpanded && (
          <ProductDetailScreenBodySection
            isExtended
            onPress={handleCollapseBody}
            productRef={product}
          />
        )}
        {openSheet === 'signUp' && (
          <SignUpNudgeBottomSheet
            clickRoute="PdpNudge"
            enteringComponent={enteringComponent}
            productId={product._id}
            setShowModal={() => setOpenSheet(undefined)}
            type="NonSignUpUserCoupon"
            visible
          />
        )}
        {isBrowsing && <BrowsingRewardLayer />}
      </CountedLayout>
    </ScreenBrowsingRewardProvider>
  );
});

/** Its scrolling counts towards the reward for browsing. The page itself need not be drawn anew when that changes. */
function CountedLayout(props: ComponentProps<typeof ProductDetailScreenBodyLayout<RelatedRow>>) {
  const { onScroll } = useScreenBrowsingRewardHandler();
  return <ProductDetailScreenBodyLayout {...props} onScroll={onScroll} />;
}

const styles = StyleSheet.create({
  bottomBar: {
    alignItems: 'center',
    paddingTop: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
    backgroundColor: ColorPalette.white,
  },
});
