/*
 * Placeholder with the outline of `RoundVerticalProductItem`: it fills the same layout with
 * skeleton nodes and passes no `onPress`.
 */
import { View } from 'react-native';
import { ProductCardReviewNodeSkeleton } from '../catalog/cards/ProductCardReviewNodeSkeleton';
import { ProductCardThumbnailSkeleton } from '../catalog/cards/ProductCardThumbnailSkeleton';
import { ProductCardSalePriceTextSkeleton } from '../catalog/price/ProductCardSalePriceTextSkeleton';
import { Skeleton } from '../ui/lists/Skeleton';
import { RoundVerticalProductItemLayout } from './RoundVerticalProductItemLayout';

/**
 * Two bars stand for the two title lines the real card allows, each 14 high plus margins of 1
 * above and below.
 */
export const RoundVerticalproductItemSkeleton = () => (
  <RoundVerticalProductItemLayout
    imageNode={<ProductCardThumbnailSkeleton borderRadius={0} />}
    reviewNode={<ProductCardReviewNodeSkeleton />}
    salePriceNode={<ProductCardSalePriceTextSkeleton />}
    titleNode={
      <View>
        <Skeleton height={14} marginVertical={1} width="100%" />
        <Skeleton height={14} marginVertical={1} width="55%" />
      </View>
    }
  />
);
