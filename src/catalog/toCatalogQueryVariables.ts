/** One run through a category of the catalog. */
export interface CatalogQuery {
  /** -1 for all. */
  largeCategoryId: number;
  mediumCategoryId: number;
  /** Another one brings other products. */
  queryKey: string;
  queryVariables: { isFrom?: string; enteringComponent?: string; initialComponent?: string };
}

export type CatalogQueryVariables = ReturnType<typeof toCatalogQueryVariables>;

/** What the server is asked with for the products of a run. */
export const toCatalogQueryVariables = (query: CatalogQuery, journeyBlock: string | null) => ({
  alreadyViewedItemIndices: [],
  c1: query.largeCategoryId,
  c2: query.mediumCategoryId,
  journeyBlock,
  queryKey: query.queryKey,
  ...query.queryVariables,
});
