import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { useMinVariantGroupPrice } from '../price/useMinVariantGroupPrice';
import { useProductPrice } from '../price/useProductPrice';
import type { ProductCatalogItemCard_CatalogCard$key } from './__generated__/ProductCatalogItemCard_CatalogCard.graphql';
import { BadgePill } from './BadgePill';
import { useArrivalBadgeType } from './badges';
import { ProductItemCardBase } from './ProductItemCardBase';
import { productReview } from './productReview';
import { useSafeProductThumbnail } from './useSafeProductThumbnail';

/** The newer product card for a card of the catalogue. It answers no press: whoever shows it does. */
export const ProductCatalogItemCard = observer(
  ({
    productCatalogCardRef,
  }: {
    productCatalogCardRef: ProductCatalogItemCard_CatalogCard$key;
  }) => {
    const card = useFragment(
      graphql`
        fragment ProductCatalogItemCard_CatalogCard on CatalogCard
        @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
          isAd
          product {
            _id
            characteristic {
              isBaroArrive
              couponAvailable
            }
            title
            seller {
              _id
            }
            legacyShipping {
              todayDepartureInfo {
                isTodayDepartureItem
              }
            }
            totalRatingCount
            displayRatingScore
            skuCatalogMeta {
              priceComparisons {
                lowestTotalPrice
                platform
                cheapestPriceComparison {
                  weight
                  price
                  channelName
                }
              }
              review {
                avgOfReviewScore
                totalRatingCount
              }
            }
            deal(dealType: $dealType, useFallback: $useFallback) {
              tagInfo {
                backgroundColor
                fontColor
                label
              }
            }
            variantGroups(dealType: $dealType, useFallback: $useFallback) {
              originalVariantGroup {
                minIndividualPurchasePrice
              }
              ...useMinVariantGroupPrice_VariantGroups
            }
            ...useSafeProductThumbnail_Product
          }
        }
      `,
      productCatalogCardRef,
    );
    const product = card.product!;
    const { minIndividualPurchasePrice, minTeamPurchasePrice } = useMinVariantGroupPrice(
      product.variantGroups,
    );
    const price = useProductPrice({
      individualPurchasePrice: minIndividualPurchasePrice ?? 0,
      teamPurchasePrice: minTeamPurchasePrice ?? 0,
      itemId: product._id,
      sellerId: product.seller?._id ?? '',
    });
    const review = productReview(product);
    const tag = product.deal?.tagInfo;
    return (
      <ProductItemCardBase
        arrivalBadgeType={useArrivalBadgeType(product)}
        dealBadgeNode={
          tag && (
            <BadgePill
              backgroundColor={tag.backgroundColor ?? ''}
              fontColor={tag.fontColor ?? ''}
              title={tag.label ?? ''}
            />
          )
        }
        discountRate={price.discountRate}
        imageSource={useSafeProductThumbnail(product, { size: 360 })}
        isCouponAppliedPrice={price.couponApplied}
        originalPrice={price.individualPurchasePrice}
        ratingCount={review.count}
        ratingScore={review.score}
        salePrice={price.couponAppliedPrice ?? price.teamPurchasePrice}
        showAdBadge={card.isAd ?? false}
        showCouponBadge={product.characteristic?.couponAvailable ?? false}
        title={product.title ?? ''}
      />
    );
  },
);
