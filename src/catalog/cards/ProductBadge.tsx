import { BadgeRow } from './BadgeRow';
import { getCatalogCardBadges } from './badges';

export const ProductBadge = ({
  product,
}: {
  product: Parameters<typeof getCatalogCardBadges>[0];
}) => <BadgeRow badges={getCatalogCardBadges(product)} />;
