import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { Touchable } from '../../ui/Touchable';
import { useMinVariantGroupPrice } from '../price/useMinVariantGroupPrice';
import { useProductPrice } from '../price/useProductPrice';
import type { ProductItemCard_Product$key } from './__generated__/ProductItemCard_Product.graphql';
import { useArrivalBadgeType } from './badges';
import { ProductDealBadge } from './ProductDealBadge';
import { ProductItemCardBase } from './ProductItemCardBase';
import { productReview } from './productReview';
import { useSafeProductThumbnail } from './useSafeProductThumbnail';

interface Props {
  productRef: ProductItemCard_Product$key;
  onPress: () => void;
}

/** The newer product card for a plain product, in lists that are no catalogue. */
export const ProductItemCard = observer(({ productRef, onPress }: Props) => {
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
  const lowest = useMinVariantGroupPrice(product.variantGroups);
  const originalPrice = lowest.minIndividualPurchasePrice ?? 0;
  const { couponApplied, couponAppliedPrice, teamPurchasePrice } = useProductPrice({
    individualPurchasePrice: originalPrice,
    teamPurchasePrice: lowest.minTeamPurchasePrice ?? 0,
    itemId: product._id,
    sellerId: product.seller?._id ?? '',
  });
  const salePrice = couponAppliedPrice ?? teamPurchasePrice;
  const review = productReview(product);
  const tag = product.deal?.tagInfo;
  return (
    <Touchable activeOpacity={1} onPress={onPress} testID="product-card">
      <ProductItemCardBase
        arrivalBadgeType={useArrivalBadgeType(product)}
        dealBadgeNode={tag && <ProductDealBadge dealTagInfoRef={tag} />}
        discountRate={originalPrice ? Math.floor(100 - (salePrice / originalPrice) * 100) : 0}
        imageSource={useSafeProductThumbnail(product, { size: 250 })}
        isCouponAppliedPrice={couponApplied}
        originalPrice={originalPrice}
        ratingCount={review.count}
        ratingScore={review.score}
        salePrice={salePrice}
        showCouponBadge={product.characteristic?.couponAvailable ?? false}
        title={product.title ?? ''}
      />
    </Touchable>
  );
});
