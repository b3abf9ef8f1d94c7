import type { ReactNode } from 'react';
import type { GraphQLTaggedNode } from 'relay-runtime';
import type { BrandDeal } from './BrandDealTiles';

/** The differences between the two search screens. */
export interface SearchVariant {
  searchQuery: GraphQLTaggedNode;
  /** `undefined` while loading. */
  brandDeals?: readonly BrandDeal[];
  clearIcon: ReactNode;
  /** Whether a cart button replaces the search button, which moves into the search box. */
  hasCart: boolean;
  /** Whether recommended queries and brands have a numbered accessibility label. */
  hasNumberedLabels: boolean;
}
