import { prefetchVariloGateway } from '../stores/experiments/useVariloGateway';
import { prefetchTopNavigation } from './useTopNavigation';

/**
 * Requests the data for the first render of the home in parallel. The home itself would send one request after the
 * other. Requests that are cached or in flight aren't repeated.
 */
export const preloadHome = (userId: string) =>
  Promise.all([
    prefetchTopNavigation(),
    prefetchVariloGateway('home-webview', userId),
    prefetchVariloGateway('brand-deal-v2', userId),
    prefetchVariloGateway('is-brand-week-a-opened', userId),
    prefetchVariloGateway('is-brand-week-b-opened', userId),
  ]);
