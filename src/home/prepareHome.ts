import { loadVariloGateway } from '../stores/experiments/useVariloGateway';
import { preloadFirstFeed } from './firstFeed';
import { loadTopNavigation } from './useTopNavigation';

/** Asks side by side for what the home would else ask for one after the other. Ends when it can draw itself whole. */
export const prepareHome = (userId: string) =>
  Promise.all([
    preloadFirstFeed(),
    loadTopNavigation(),
    loadVariloGateway('brand-deal-v2', userId),
    loadVariloGateway('is-brand-week-a-opened', userId),
    loadVariloGateway('is-brand-week-b-opened', userId),
  ]);
