import { View } from 'react-native';
import { ProductCardReviewNodeSkeleton } from '../catalog/cards/ProductCardReviewNodeSkeleton';
import { ProductCardThumbnailSkeleton } from '../catalog/cards/ProductCardThumbnailSkeleton';
import { VerticalProductCardLayout } from '../catalog/cards/VerticalProductCardLayout';
import { ProductCardSalePriceTextSkeleton } from '../catalog/price/ProductCardSalePriceTextSkeleton';
import { Skeleton } from '../ui/lists/Skeleton';

export const CategoryTopProductHorizontalScrollSectionItemSkeleton = () => (
  <VerticalProductCardLayout
    imageNode={<ProductCardThumbnailSkeleton />}
    reviewNode={<ProductCardReviewNodeSkeleton />}
    salePriceNode={<ProductCardSalePriceTextSkeleton />}
    titleNode={
      <View style={{ gap: 2 }}>
        <Skeleton height={16} width="100%" />
        <Skeleton height={16} width="55%" />
      </View>
    }
  />
);
