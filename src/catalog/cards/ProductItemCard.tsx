import { graphql, useFragment } from 'react-relay';
import { Touchable } from '../../ui/buttons/Touchable';
import type { ProductItemCard_Product$key } from './__generated__/ProductItemCard_Product.graphql';
import { useDealBadge } from './ProductDealBadge';
import { ProductItemCardContent } from './ProductItemCardContent';

interface Props {
  productRef: ProductItemCard_Product$key;
  onPress: () => void;
}

/** The card of a GraphQL `Product` in a two-column list. */
export function ProductItemCard({ productRef, onPress }: Props) {
  const product = useFragment(
    graphql`
      fragment ProductItemCard_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        _id
        title
        characteristic {
          isBaroArrive
          couponAvailable
        }
        legacyShipping {
          todayDepartureInfo {
            isTodayDepartureItem
          }
        }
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
        }
        ...useSafeProductThumbnail_Product
        deal(dealType: $dealType, useFallback: $useFallback) {
          tagInfo {
            ...ProductDealBadge_ProductDealTagInfo
          }
        }
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          ...useMinVariantGroupPrice_VariantGroups
        }
      }
    `,
    productRef,
  );
  return (
    <Touchable activeOpacity={1} onPress={onPress} testID="product-card">
      <ProductItemCardContent
        dealBadge={useDealBadge(product.deal?.tagInfo)}
        pictureSize={250}
        product={product}
      />
    </Touchable>
  );
}
