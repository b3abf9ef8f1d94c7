import { graphql, useFragment } from 'react-relay';
import type { ProductCardReviewNode_Product$key } from './__generated__/ProductCardReviewNode_Product.graphql';
import { ReviewSummary } from './ReviewSummary';
import { reviewSummaryOf } from './reviewSummaryOf';

interface Props {
  productRef: ProductCardReviewNode_Product$key;
}

export function ProductCardReviewNode({ productRef }: Props) {
  const product = useFragment(
    graphql`
      fragment ProductCardReviewNode_Product on Product {
        displayRatingScore
        totalRatingCount
        skuCatalogMeta {
          review {
            avgOfReviewScore
            totalRatingCount
          }
        }
      }
    `,
    productRef,
  );
  return <ReviewSummary {...reviewSummaryOf(product)} />;
}
