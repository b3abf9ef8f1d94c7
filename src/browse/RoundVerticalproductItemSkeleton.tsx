/*
 * Shows the outline of a round vertical product item, with a square-cornered thumbnail skeleton.
 * Vertical margins don't collapse in React Native, so each title bar takes 14 + 1 + 1 = 16 and the
 * two take 32, without a `gap`.
 */
import { View } from 'react-native';
import { ProductCardReviewNodeSkeleton } from '../catalog/ProductCardReviewNodeSkeleton';
import { ProductCardSalePriceTextSkeleton } from '../catalog/ProductCardSalePriceTextSkeleton';
import { ProductCardThumbnailSkeleton } from '../catalog/ProductCardThumbnailSkeleton';
import { Skeleton } from '../catalog/Skeleton';
import { RoundVerticalProductItemLayout } from './RoundVerticalProductItemLayout';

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
