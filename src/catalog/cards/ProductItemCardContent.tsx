import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { useMinVariantGroupPrice } from '../price/useMinVariantGroupPrice';
import { useProductPrice } from '../price/useProductPrice';
import { useArrivalBadgeType } from './badges';
import { ProductItemCardBase } from './ProductItemCardBase';
import { productReview } from './productReview';
import { useSafeProductThumbnail } from './useSafeProductThumbnail';

interface Props {
  product: Parameters<typeof useArrivalBadgeType>[0] &
    Parameters<typeof productReview>[0] &
    Parameters<typeof useSafeProductThumbnail>[0] & {
      readonly _id: string;
      readonly title: string | null | undefined;
      readonly seller: { readonly _id: string } | null | undefined;
      readonly characteristic:
        | { readonly couponAvailable: boolean | null | undefined }
        | null
        | undefined;
      readonly variantGroups: Parameters<typeof useMinVariantGroupPrice>[0];
    };
  /** In pixels. */
  pictureSize: number;
  dealBadgeNode?: ReactNode;
  isAd?: boolean | null;
}

/** What the newer cards show of a product, for this buyer. */
export const ProductItemCardContent = observer(
  ({ product, pictureSize, dealBadgeNode, isAd }: Props) => {
    const lowest = useMinVariantGroupPrice(product.variantGroups);
    const price = useProductPrice({
      individualPurchasePrice: lowest.minIndividualPurchasePrice ?? 0,
      teamPurchasePrice: lowest.minTeamPurchasePrice ?? 0,
      itemId: product._id,
      sellerId: product.seller?._id ?? '',
    });
    const review = productReview(product);
    return (
      <ProductItemCardBase
        arrivalBadgeType={useArrivalBadgeType(product)}
        dealBadgeNode={dealBadgeNode}
        discountRate={price.discountRate}
        imageSource={useSafeProductThumbnail(product, { size: pictureSize })}
        isCouponAppliedPrice={price.couponApplied}
        originalPrice={price.individualPurchasePrice}
        ratingCount={review.count}
        ratingScore={review.score}
        salePrice={price.couponAppliedPrice ?? price.teamPurchasePrice}
        showAdBadge={isAd ?? false}
        showCouponBadge={product.characteristic?.couponAvailable ?? false}
        title={product.title ?? ''}
      />
    );
  },
);
