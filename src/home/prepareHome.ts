import { loadVariloGateway } from '../stores/experiments/useVariloGateway';
import { loadTopNavigation } from './useTopNavigation';

/**
 * Asks side by side for what the home would else ask for one after the other before it draws itself, except for what has
 * come or is on its way.
 */
export const prepareHome = (userId: string) =>
  Promise.all([
    loadTopNavigation(),
    loadVariloGateway('home-webview', userId),
    loadVariloGateway('brand-deal-v2', userId),
    loadVariloGateway('is-brand-week-a-opened', userId),
    loadVariloGateway('is-brand-week-b-opened', userId),
  ]);
