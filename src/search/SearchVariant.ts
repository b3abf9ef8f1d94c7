import type { ReactNode } from 'react';
import type { GraphQLTaggedNode } from 'relay-runtime';
import type { BrandDeal } from './BrandDealTiles';

/** The differences between the two search screens. */
export interface SearchVariant {
  searchQuery: GraphQLTaggedNode;
  /** `undefined` while loading. */
  brandDeals?: readonly BrandDeal[];
  clearIcon: ReactNode;
  /** Whether the header has a cart button. If so, the search button is inside the search box. */
  hasCart: boolean;
  /** Whether the accessibility labels of recommended queries and brands contain their position in the list. */
  hasNumberedLabels: boolean;
}
