export interface CatalogQuery {
  /** -1 means all categories. */
  largeCategoryId: number;
  mediumCategoryId: number;
  /** A new key reloads the list. */
  queryKey: string;
  queryVariables: { isFrom?: string; enteringComponent?: string; initialComponent?: string };
}

export type CatalogQueryVariables = ReturnType<typeof toCatalogQueryVariables>;

export const toCatalogQueryVariables = (query: CatalogQuery, journeyBlock: string | null) => ({
  alreadyViewedItemIndices: [],
  c1: query.largeCategoryId,
  c2: query.mediumCategoryId,
  journeyBlock,
  queryKey: query.queryKey,
  ...query.queryVariables,
});
