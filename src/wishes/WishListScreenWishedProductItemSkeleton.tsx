/*
 * Draws the placeholder of a wished product with the same layout component as the real card.
 */
import { View } from 'react-native';
import { ProductCardThumbnailSkeleton } from '../catalog/cards/ProductCardThumbnailSkeleton';
import { VerticalProductCardLayout } from '../catalog/cards/VerticalProductCardLayout';
import { ProductCardSalePriceTextSkeleton } from '../catalog/price/ProductCardSalePriceTextSkeleton';
import { Skeleton } from '../ui/lists/Skeleton';

/**
 * The title bars take 14 + 4 + 14 = 32 points, close to the 34 of two real title lines, so the
 * card hardly moves when the product appears.
 */
export const WishListScreenWishedProductItemSkeleton = () => (
  <VerticalProductCardLayout
    imageNode={<ProductCardThumbnailSkeleton />}
    originalPriceNode={<Skeleton height={12} width="40%" />}
    salePriceNode={<ProductCardSalePriceTextSkeleton />}
    titleNode={
      <View style={{ gap: 4 }}>
        <Skeleton height={14} width="100%" />
        <Skeleton height={14} width="65%" />
      </View>
    }
  />
);
