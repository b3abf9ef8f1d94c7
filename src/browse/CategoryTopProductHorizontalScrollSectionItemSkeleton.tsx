/*
 * Shows the outline of a vertical product card by filling the layout's four slots with skeletons.
 * The title is two bars 16 high with a gap of 2, so it takes 34, and the 55% bar looks like a
 * short second line.
 */
import { View } from 'react-native';
import { ProductCardReviewNodeSkeleton } from '../catalog/ProductCardReviewNodeSkeleton';
import { ProductCardSalePriceTextSkeleton } from '../catalog/ProductCardSalePriceTextSkeleton';
import { ProductCardThumbnailSkeleton } from '../catalog/ProductCardThumbnailSkeleton';
import { Skeleton } from '../catalog/Skeleton';
import { VerticalProductCardLayout } from '../catalog/VerticalProductCardLayout';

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
