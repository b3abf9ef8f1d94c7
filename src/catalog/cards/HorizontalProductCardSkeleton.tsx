import { Skeleton } from '../../ui/lists/Skeleton';
import { HorizontalProductCardLayout } from './HorizontalProductCardLayout';
import { ProductCardReviewNodeSkeleton } from './ProductCardReviewNodeSkeleton';
import { ProductCardThumbnailSkeleton } from './ProductCardThumbnailSkeleton';

export const HorizontalProductCardSkeleton = () => (
  <HorizontalProductCardLayout
    imageNode={<ProductCardThumbnailSkeleton />}
    orderQuantityNode={<Skeleton height={18} width={76} />}
    priceNode={
      <>
        <Skeleton height={14} marginVertical={3} width={62} />
        <Skeleton height={20} marginVertical={1} width={108} />
      </>
    }
    reviewNode={<ProductCardReviewNodeSkeleton />}
    titleNode={
      <>
        <Skeleton height={18} marginVertical={1} width="100%" />
        <Skeleton height={18} marginVertical={1} width="62%" />
      </>
    }
  />
);
