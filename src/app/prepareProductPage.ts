import { loadVariloGateway } from '../stores/experiments/useVariloGateway';
import { preloadScreen } from './screenOf';

/** Gets what a product page needs besides its product, so that it answers the first press at once. */
export function prepareProductPage() {
  preloadScreen('ProductDetailScreen');
  loadVariloGateway('pdp-webview');
  import('../product/brandWeekMetaInfo').then(
    ({ loadBrandWeekMetaInfo }) => loadBrandWeekMetaInfo(),
    () => {
      // The page asks for itself.
    },
  );
}
