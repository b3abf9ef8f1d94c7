import { useCallback } from 'react';
import { graphql } from 'react-relay';
import type { UserCoupon } from '../net/records/UserCoupon';
import type { useGetBaseProductImpressionDataFormatter_Product$key } from './__generated__/useGetBaseProductImpressionDataFormatter_Product.graphql';
import { COUPON_BADGE } from './cards/badges';
import { reviewSummaryOf } from './cards/reviewSummaryOf';
import { getProductPrice } from './price/productPrice';
import { useFragmentReader } from './useFragmentReader';

export interface ImpressionFormatContext {
  index: number;
  isFrom: string;
  /** Whether to record the price, the badges and other details of the product card. */
  isLoggingMetaData: boolean;
  userCoupons?: readonly UserCoupon[];
  userLoggedIn: boolean;
}

export function useGetBaseProductImpressionDataFormatter() {
  const readFragment = useFragmentReader();
  return useCallback(
    (
      productRef: useGetBaseProductImpressionDataFormatter_Product$key,
      { index, isFrom, isLoggingMetaData, userCoupons = [], userLoggedIn }: ImpressionFormatContext,
    ) => {
      const product = readFragment(
        graphql`
          fragment useGetBaseProductImpressionDataFormatter_Product on Product
          @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
            _id
            title
            mainImageUris
            totalRatingCount
            displayRatingScore
            skuCatalogMeta {
              review {
                avgOfReviewScore
                totalRatingCount
              }
            }
            legacyCategory {
              minimumCategoryId
              mediumCategoryId
              largeCategoryId
              smallCategoryId
            }
            characteristic {
              couponAvailable
              isBaroArrive
            }
            legacyShipping {
              todayDepartureInfo {
                isTodayDepartureItem
              }
            }
            seller {
              _id
            }
            deal(dealType: $dealType, useFallback: $useFallback) {
              tagInfo {
                label
                # Not recorded, but cards of other lists read the same deal from the Relay store, and need its colors.
                fontColor
                backgroundColor
              }
            }
            variantGroups(dealType: $dealType, useFallback: $useFallback) {
              dealVariantGroup {
                minIndividualPurchasePrice
                minTeamPurchasePrice
              }
              originalVariantGroup {
                minTeamPurchasePrice
                minIndividualPurchasePrice
              }
            }
          }
        `,
        productRef,
      );
      const { characteristic, legacyCategory, title, variantGroups } = product;
      const record = {
        index,
        itemId: product._id,
        itemTitle: title ?? '',
        loggedAt: new Date(),
        isFrom,
        categoryInfo: {
          largeCategoryId: legacyCategory?.largeCategoryId,
          mediumCategoryId: legacyCategory?.mediumCategoryId,
          minimumCategoryId: legacyCategory?.minimumCategoryId,
          smallCategoryId: legacyCategory?.smallCategoryId,
        },
      };
      if (!isLoggingMetaData) return record;

      const group = variantGroups.dealVariantGroup ?? variantGroups.originalVariantGroup;
      const price = getProductPrice({
        itemId: product._id,
        sellerId: product.seller?._id ?? '',
        individualPurchasePrice: group?.minIndividualPurchasePrice ?? 0,
        teamPurchasePrice: group?.minTeamPurchasePrice ?? 0,
        userCoupons,
        userLoggedIn,
      });
      const review = reviewSummaryOf(product);
      const badges = [
        characteristic?.couponAvailable && COUPON_BADGE.title,
        product.deal?.tagInfo?.label,
      ];
      return {
        ...record,
        uiMeta: {
          itemTitle: title,
          itemImageUri: product.mainImageUris[0],
          individualPurchasePrice: price.individualPurchasePrice,
          displayPriceType: price.couponAppliedPrice === null ? 'default' : 'couponPrice',
          displayedPrice: price.couponAppliedPrice ?? price.teamPurchasePrice,
          discountRate: price.discountRate,
          reviewCount: review.count,
          reviewScore: review.score ?? null,
          badgeList: badges.filter(Boolean),
          isBaroItem: characteristic?.isBaroArrive,
          isTodayDepartureItem:
            product.legacyShipping?.todayDepartureInfo?.isTodayDepartureItem ?? false,
          isRefundFreeItem: false,
        },
      };
    },
    [readFragment],
  );
}
