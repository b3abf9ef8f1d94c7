import { preloadCatalogue } from '../catalog/preloadCatalogue';
import { feedVariables } from '../categories/feedVariables';
import { newId } from '../platform/newId';

/** The run through the catalogue that the home begins with, if it was asked for ahead. */
export const firstFeed: { queryKey?: string } = {};

export const homeCategoryName = 'Home_Recommend_RecommendForMe';

/** Asks for the first products while the shop is still opening. */
export function preloadFirstFeed() {
  firstFeed.queryKey = newId();
  return preloadCatalogue({
    largeCategoryId: -1,
    mediumCategoryId: -1,
    queryKey: firstFeed.queryKey,
    queryVariables: feedVariables(homeCategoryName),
  }).catch(() => {
    // The list asks again and tells.
  });
}
