import { observer } from 'mobx-react-lite';
import { useMinVariantGroupPrice } from '../price/useMinVariantGroupPrice';
import { useProductPrice } from '../price/useProductPrice';
import { type Badge, getItemCardBadges, useArrivalBadgeType } from './badges';
import { ProductItemCardBase } from './ProductItemCardBase';
import { reviewSummaryOf } from './reviewSummaryOf';
import { useSafeProductThumbnail } from './useSafeProductThumbnail';

interface Props {
  product: Parameters<typeof useArrivalBadgeType>[0] &
    Parameters<typeof getItemCardBadges>[0] &
    Parameters<typeof reviewSummaryOf>[0] &
    Parameters<typeof useSafeProductThumbnail>[0] & {
      readonly _id: string;
      readonly title: string | null | undefined;
      readonly seller: { readonly _id: string } | null | undefined;
      readonly variantGroups: Parameters<typeof useMinVariantGroupPrice>[0];
    };
  /** Width of the image to download, in pixels. */
  pictureSize: number;
  dealBadge: Badge | undefined;
  isAd?: boolean | null;
}

export const ProductItemCardContent = observer(
  ({ product, pictureSize, dealBadge, isAd }: Props) => {
    const lowestPrices = useMinVariantGroupPrice(product.variantGroups);
    const price = useProductPrice({
      individualPurchasePrice: lowestPrices.minIndividualPurchasePrice ?? 0,
      teamPurchasePrice: lowestPrices.minTeamPurchasePrice ?? 0,
      itemId: product._id,
      sellerId: product.seller?._id ?? '',
    });
    const review = reviewSummaryOf(product);
    return (
      <ProductItemCardBase
        arrivalBadgeType={useArrivalBadgeType(product)}
        badges={getItemCardBadges(product, dealBadge)}
        discountRate={price.discountRate}
        imageSource={useSafeProductThumbnail(product, { size: pictureSize })}
        isCouponAppliedPrice={price.couponApplied}
        originalPrice={price.individualPurchasePrice}
        ratingCount={review.count}
        ratingScore={review.score}
        salePrice={price.couponAppliedPrice ?? price.teamPurchasePrice}
        showAdBadge={isAd ?? false}
        title={product.title ?? ''}
      />
    );
  },
);
