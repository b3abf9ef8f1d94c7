/** One run through a category of the catalogue. */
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
export const toCatalogQueryVariables = (run: CatalogQuery, journeyBlock: string | null) => ({
  alreadyViewedItemIndices: [],
  c1: run.largeCategoryId,
  c2: run.mediumCategoryId,
  journeyBlock,
  queryKey: run.queryKey,
  ...run.queryVariables,
});
