import { Skeleton } from '../../ui/lists/Skeleton';
import { ProductCardReviewNodeLayout } from './ProductCardReviewNodeLayout';

export const ProductCardReviewNodeSkeleton = () => (
  <ProductCardReviewNodeLayout
    reviewCountNode={<Skeleton height={18} width={46} />}
    reviewScoreNode={<Skeleton height={18} width={22} />}
  />
);
