import { prefetchVariloGateway } from '../stores/experiments/useVariloGateway';
import { prefetchTopNavigation } from './useTopNavigation';

/** Sends the home screen's requests in parallel. The home screen itself would send them one after the other. */
export const preloadHome = (userId: string) =>
  Promise.all([
    prefetchTopNavigation(),
    prefetchVariloGateway('home-webview', userId),
    prefetchVariloGateway('brand-deal-v2', userId),
    prefetchVariloGateway('is-brand-week-a-opened', userId),
    prefetchVariloGateway('is-brand-week-b-opened', userId),
  ]);
