/** One run through a category of the catalogue. */
export interface CatalogueRun {
  /** -1 for all. */
  largeCategoryId: number;
  mediumCategoryId: number;
  /** Another one brings other products. */
  queryKey: string;
  queryVariables: { isFrom?: string; enteringComponent?: string; initialComponent?: string };
}

export type CatalogueVariables = ReturnType<typeof catalogueVariables>;

/** What the server is asked with for the products of a run. */
export const catalogueVariables = (run: CatalogueRun, journeyBlock: string | null) => ({
  alreadyViewedItemIndices: [],
  c1: run.largeCategoryId,
  c2: run.mediumCategoryId,
  journeyBlock,
  queryKey: run.queryKey,
  ...run.queryVariables,
});
