/*
 * Reads the rating fields of a product through a Relay fragment and hands one score and one count
 * to `ReviewLine`. Figures from `skuCatalogMeta.review` take precedence over the product's own.
 */
import { graphql, useFragment } from 'react-relay';
import type { ProductCardReviewNode_Product$key } from './__generated__/ProductCardReviewNode_Product.graphql';
import { ReviewLine } from './ReviewLine';

interface Props {
  productRef: ProductCardReviewNode_Product$key;
}

/** What buyers think of a product. Those of the same thing at other sellers count, too. */
export function ProductCardReviewNode({ productRef }: Props) {
  const { displayRatingScore, totalRatingCount, skuCatalogMeta } = useFragment(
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
  const review = skuCatalogMeta?.review;
  // Score and count fall back separately. An average of 4.36 becomes 43.6, then 44, then 4.4,
  // while a null or zero average gives way to `displayRatingScore`. A review count of 0 is kept,
  // since `??` replaces just null and undefined.
  const average = review?.avgOfReviewScore;
  return (
    <ReviewLine
      count={review?.totalRatingCount ?? totalRatingCount}
      score={average ? Math.round(average * 10) / 10 : displayRatingScore}
    />
  );
}
