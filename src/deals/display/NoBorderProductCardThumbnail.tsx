/*
 * Shows the product thumbnail without border or rounded corners; the caller's style comes last, so
 * it can override both.
 */
import type { ComponentProps } from 'react';
import { ProductCardThumbnail } from '../../catalog/cards/ProductCardThumbnail';

export const NoBorderProductCardThumbnail = ({
  style,
  ...props
}: ComponentProps<typeof ProductCardThumbnail>) => (
  <ProductCardThumbnail {...props} style={[{ borderWidth: 0, borderRadius: 0 }, style]} />
);
