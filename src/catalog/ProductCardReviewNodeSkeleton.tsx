/*
 * Fills the score and count slots of the rating layout with grey blocks while the rating loads.
 */
import { ProductCardReviewNodeLayout } from './ProductCardReviewNodeLayout';
import { Skeleton } from './Skeleton';

export const ProductCardReviewNodeSkeleton = () => (
  <ProductCardReviewNodeLayout
    reviewCountNode={<Skeleton height={18} width={46} />}
    reviewScoreNode={<Skeleton height={18} width={22} />}
  />
);
