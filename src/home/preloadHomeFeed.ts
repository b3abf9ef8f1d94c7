import { preloadCatalog } from '../catalog/preloadCatalog';
import { feedVariables } from '../categories/feedVariables';
import { newId } from '../platform/newId';

/** The run through the catalog that the home begins with, if it was asked for ahead. */
export const preloadedHomeFeed: { queryKey?: string } = {};

export const homeFeedCategoryName = 'Home_Recommend_RecommendForMe';

/** Asks for the first products while the shop is still opening. */
export function preloadHomeFeed() {
  preloadedHomeFeed.queryKey = newId();
  return preloadCatalog({
    largeCategoryId: -1,
    mediumCategoryId: -1,
    queryKey: preloadedHomeFeed.queryKey,
    queryVariables: feedVariables(homeFeedCategoryName),
  }).catch(() => {
    // The list asks again and tells.
  });
}
