import { preloadCatalog } from '../catalog/preloadCatalog';
import { feedVariables } from '../categories/feedVariables';
import { newId } from '../platform/newId';

/** Identifies the home's first feed, if it was preloaded. */
export const preloadedHomeFeed: { queryKey?: string } = {};

export const homeFeedCategoryName = 'Home_Recommend_RecommendForMe';

/** Requests the first products during start-up. */
export function preloadHomeFeed() {
  preloadedHomeFeed.queryKey = newId();
  return preloadCatalog({
    largeCategoryId: -1,
    mediumCategoryId: -1,
    queryKey: preloadedHomeFeed.queryKey,
    queryVariables: feedVariables(homeFeedCategoryName),
  }).catch(() => {
    // Ignores the error. The feed repeats the request, and shows an error if that fails too.
  });
}
