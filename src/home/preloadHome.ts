import { prefetchVariloGateway } from '../stores/experiments/useVariloGateway';
import { prefetchTopNavigation } from './useTopNavigation';

/**
 * Requests in parallel what the home would otherwise request one after the other before it renders. Requests that are
 * cached or in flight aren't repeated.
 */
export const preloadHome = (userId: string) =>
  Promise.all([
    prefetchTopNavigation(),
    prefetchVariloGateway('home-webview', userId),
    prefetchVariloGateway('brand-deal-v2', userId),
    prefetchVariloGateway('is-brand-week-a-opened', userId),
    prefetchVariloGateway('is-brand-week-b-opened', userId),
  ]);
