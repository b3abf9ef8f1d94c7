/*
 * Draws a placeholder bar, 20 high by default and about half as wide as its container.
 */
import { Skeleton } from '../../ui/lists/Skeleton';

export const ProductCardSalePriceTextSkeleton = ({ height = 20 }: { height?: number }) => (
  <Skeleton height={height} marginVertical={1} width="52%" />
);
