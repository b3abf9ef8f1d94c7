import { graphql, useFragment } from 'react-relay';
import type { ProductCatalogItemCard_CatalogCard$key } from './__generated__/ProductCatalogItemCard_CatalogCard.graphql';
import { toDealBadge } from './badges';
import { ProductItemCardContent } from './ProductItemCardContent';

/** Like `ProductItemCard`, but for a catalog card and without a tap handler. */
export function ProductCatalogItemCard({
  productCatalogCardRef,
}: {
  productCatalogCardRef: ProductCatalogItemCard_CatalogCard$key;
}) {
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
  return (
    <ProductItemCardContent
      dealBadge={toDealBadge(product.deal?.tagInfo)}
      isAd={card.isAd}
      pictureSize={360}
      product={product}
    />
  );
}
