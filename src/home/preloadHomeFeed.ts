import { preloadCatalog } from '../catalog/preloadCatalog';
import { feedVariables } from '../categories/feedVariables';
import { newId } from '../platform/newId';

/** Query key of the home screen's first feed. Set when the preload starts, and removed when the feed has used it. */
export const preloadedHomeFeed: { queryKey?: string } = {};

export const homeFeedCategoryName = 'Home_Recommend_RecommendForMe';

export function preloadHomeFeed() {
  preloadedHomeFeed.queryKey = newId();
  return preloadCatalog({
    largeCategoryId: -1,
    mediumCategoryId: -1,
    queryKey: preloadedHomeFeed.queryKey,
    queryVariables: feedVariables(homeFeedCategoryName),
  }).catch(() => {
    // Ignores the error, because the feed loads its products itself if the preload has failed.
  });
}
