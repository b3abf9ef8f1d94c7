/** A query for the products of a category. */
export interface CatalogQuery {
  /** -1 means all categories. */
  largeCategoryId: number;
  mediumCategoryId: number;
  /** Change this to reload the list. */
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
