import { BadgeRow } from './BadgeRow';
import { productBadges } from './badges';

export const ProductBadge = ({ product }: { product: Parameters<typeof productBadges>[0] }) => (
  <BadgeRow badges={productBadges(product)} />
);
