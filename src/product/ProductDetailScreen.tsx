/*
 * Chooses between the native and the web version of the product page by the gateway "pdp-webview",
 * and shows a skeleton while the chosen page suspends. The gateway is read in a child of the
 * Suspense boundary, so that a wait there shows the skeleton too. The preload function requests
 * the same gateway in advance and returns the skeleton component.
 */
import { useRouteParams } from '../navigation/useRouteParams';
import { prefetchBrandWeekMetaInfo } from '../purchase/brandWeek/brandWeekMetaInfo';
import { prefetchVariloGateway, useVariloGateway } from '../stores/experiments/useVariloGateway';
import { UnthrottledSuspense } from '../ui/screens/UnthrottledSuspense';
import { UnloadWhenBuried } from '../ui/visibility/UnloadWhenBuried';
import { canBeReopened } from './canBeReopened';
import { ProductDetailScreenNative } from './ProductDetailScreenNative';
import { ProductDetailScreenSkeleton } from './ProductDetailScreenSkeleton';
import { ProductDetailScreenWebView } from './ProductDetailScreenWebView';

function ProductPage() {
  const isWebPage = useVariloGateway('pdp-webview').data;
  // Any falsy value, also a missing one, leads to the native page.
  return isWebPage ? <ProductDetailScreenWebView /> : <ProductDetailScreenNative />;
}

/** Shows a product, either on a native page or on a page of the shop's website. */
export function ProductDetailScreen() {
  const params = useRouteParams('ProductDetailScreen');
  const { enteringComponent, itemDetailScreenImage } = params;
  return (
    <UnthrottledSuspense
      fallback={
        <ProductDetailScreenSkeleton
          enteringComponent={enteringComponent}
          itemDetailScreenImage={itemDetailScreenImage}
        />
      }
    >
      <UnloadWhenBuried canBeReopened={canBeReopened(params)}>
        <ProductPage />
      </UnloadWhenBuried>
    </UnthrottledSuspense>
  );
}

/** Prefetches the data that is the same for every product. */
export function preloadProductDetailScreen() {
  // The name has to equal the one in `ProductPage`, or the prefetched value would go unused.
  prefetchVariloGateway('pdp-webview');
  prefetchBrandWeekMetaInfo();
  return ProductDetailScreenSkeleton;
}
