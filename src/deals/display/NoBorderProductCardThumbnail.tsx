import type { ComponentProps } from 'react';
import { ProductCardThumbnail } from '../../catalog/cards/ProductCardThumbnail';

/** A product image without a border or rounded corners. */
export const NoBorderProductCardThumbnail = ({
  style,
  ...props
}: ComponentProps<typeof ProductCardThumbnail>) => (
  <ProductCardThumbnail {...props} style={[{ borderWidth: 0, borderRadius: 0 }, style]} />
);
