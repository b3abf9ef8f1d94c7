import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { useMinVariantGroupPrice } from '../price/useMinVariantGroupPrice';
import { useProductPrice } from '../price/useProductPrice';
import type { HorizontalProductCardContainer_Product$key } from './__generated__/HorizontalProductCardContainer_Product.graphql';
import { HorizontalProductCard } from './HorizontalProductCard';
import { ProductCardReviewNode } from './ProductCardReviewNode';
import { ProductCardThumbnail } from './ProductCardThumbnail';
import { ProductCardThumbnailTopDealBadge } from './ProductCardThumbnailTopDealBadge';
import { useMoveToProductCallback } from './useMoveToProductCallback';

interface Props {
  productRef: HorizontalProductCardContainer_Product$key;
  onPress?: () => void;
}

/** A `HorizontalProductCard` for a GraphQL product. `onPress` has to open the product page. */
export const HorizontalProductCardContainer = observer(({ productRef, onPress }: Props) => {
  const product = useFragment(
    graphql`
      fragment HorizontalProductCardContainer_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        _id
        characteristic {
          isBaroArrive
        }
        legacyShipping {
          todayDepartureInfo {
            isTodayDepartureItem
          }
        }
        title
        totalRatingCount
        totalOrderQuantity
        displayRatingScore
        deal(dealType: $dealType, useFallback: $useFallback) {
          tagInfo {
            ...ProductCardThumbnailTopDealBadge_ProductDealTagInfo
          }
        }
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          ...useMinVariantGroupPrice_VariantGroups
        }
        seller {
          _id
        }
        ...useMoveToProductCallback_Product
        ...ProductCardThumbnail_Product
        ...ProductCardReviewNode_Product
      }
    `,
    productRef,
  );
  const { minIndividualPurchasePrice, minTeamPurchasePrice } = useMinVariantGroupPrice(
    product.variantGroups,
  );
  const price = useProductPrice({
    individualPurchasePrice: minIndividualPurchasePrice ?? 0,
    teamPurchasePrice: minTeamPurchasePrice ?? 0,
    itemId: product._id,
    sellerId: product.seller?._id ?? '',
  });
  const handlePress = useMoveToProductCallback(product, () => onPress?.());
  const tagInfo = product.deal?.tagInfo;
  return (
    <HorizontalProductCard
      imageNode={
        <ProductCardThumbnail productRef={product}>
          {tagInfo && <ProductCardThumbnailTopDealBadge dealTagInfoRef={tagInfo} />}
        </ProductCardThumbnail>
      }
      isCouponApplied={price.couponApplied}
      onPress={handlePress}
      originalPrice={price.individualPurchasePrice}
      reviewNode={<ProductCardReviewNode productRef={product} />}
      salePrice={price.couponAppliedPrice ?? price.teamPurchasePrice}
      title={product.title ?? ''}
      totalOrderQuantity={product.totalOrderQuantity}
    />
  );
});
