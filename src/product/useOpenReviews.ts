import { reviewSummaryOf } from '../catalog/cards/reviewSummaryOf';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ItemStore } from '../stores/ItemStore';

/** Returns a function that opens the reviews. `leftType` tells the backend how the user left the product page. */
export function useOpenReviews(
  product: Parameters<typeof reviewSummaryOf>[0] & { readonly _id: string },
  { skuCatalogId, skuCatalogGroupId }: ProductDetailScreenParams,
) {
  const { navigate } = useAppNavigation();
  return (leftType: string) => {
    const { score, count } = reviewSummaryOf(product);
    ItemStore.setVisitLeftType(leftType);
    navigate('ReviewScreen', {
      itemId: product._id,
      reviews: [],
      reviewRate: score,
      numberOfReview: count,
      skuCatalogId,
      skuCatalogGroupId,
    });
  };
}
