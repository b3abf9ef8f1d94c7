import { prefetchVariloGateway } from '../stores/experiments/useVariloGateway';
import { prefetchTopNavigation } from './useTopNavigation';

/**
 * Asks side by side for what the home would else ask for one after the other before it draws itself, except for what has
 * come or is on its way.
 */
export const preloadHome = (userId: string) =>
  Promise.all([
    prefetchTopNavigation(),
    prefetchVariloGateway('home-webview', userId),
    prefetchVariloGateway('brand-deal-v2', userId),
    prefetchVariloGateway('is-brand-week-a-opened', userId),
    prefetchVariloGateway('is-brand-week-b-opened', userId),
  ]);
