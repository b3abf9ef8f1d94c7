import type { ReactNode } from 'react';
import type { GraphQLTaggedNode } from 'relay-runtime';
import type { BrandDeal } from './BrandDealTiles';

/** In what the two search screens differ. */
export interface SearchVariant {
  searchQuery: GraphQLTaggedNode;
  /** Nothing until they are known. */
  brandDeals?: readonly BrandDeal[];
  clearIcon: ReactNode;
  /** The cart then takes the place of the search button, which moves into the box. */
  hasCart: boolean;
  /** Read out in place of the recommended queries and brands, with their position. */
  hasNumberedLabels: boolean;
}
