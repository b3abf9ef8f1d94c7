import { type CatalogLoadState, type Paging, usePages } from '../ui/lists/usePages';

interface Card {
  readonly __typename: string;
}

/** A catalogue list can draw these. A newer backend may send others. */
export const isDrawable = ({ __typename }: Card) =>
  __typename === 'ProductCatalogCard' || __typename === 'SkuCatalogCard';

const nothing: CatalogLoadState<never> = { data: [], hasNext: false, endCursor: null };

/** As `usePages`, for the cards of the catalogue. A list that is missing is an empty one. */
export function useCardPages<Drawn extends Card>(
  paging: Paging<Drawn>,
  isShown: (card: Drawn) => boolean = isDrawable,
) {
  const { pages, ...next } = usePages(paging, isShown);
  return { pages: pages ?? nothing, ...next };
}
