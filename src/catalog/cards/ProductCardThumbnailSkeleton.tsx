import type { ComponentProps } from 'react';
import { Skeleton } from '../../ui/lists/Skeleton';

export const ProductCardThumbnailSkeleton = (skeletonProps: ComponentProps<typeof Skeleton>) => (
  <Skeleton aspectRatio={1} borderRadius={12} flex={1} width="100%" {...skeletonProps} />
);
