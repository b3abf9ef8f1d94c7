import type { ReactNode } from 'react';
import type { GraphQLTaggedNode } from 'relay-runtime';
import type { BrandDeal } from './BrandDealTiles';

/** The differences between the two search screens. */
export interface SearchVariant {
  searchQuery: GraphQLTaggedNode;
  /** `undefined` while loading. */
  brandDeals?: readonly BrandDeal[];
  clearIcon: ReactNode;
  /** The cart button replaces the search button, which moves into the search box. */
  hasCart: boolean;
  /** Recommended queries and brands have a numbered accessibility label. */
  hasNumberedLabels: boolean;
}
