import { useRouteParams } from '../navigation/useRouteParams';
import { loadBrandWeekMetaInfo } from '../purchase/brandWeek/brandWeekMetaInfo';
import { prefetchVariloGateway, useVariloGateway } from '../stores/experiments/useVariloGateway';
import { Suspense } from '../ui/Suspense';
import { UnloadWhenBuried } from '../ui/UnloadWhenBuried';
import { canReopenFromHistory } from './canReopenFromHistory';
import { ProductDetailScreenNative } from './ProductDetailScreenNative';
import { ProductDetailScreenSkeleton } from './ProductDetailScreenSkeleton';
import { ProductDetailScreenWebView } from './ProductDetailScreenWebView';

function ProductPage() {
  const isWebPage = useVariloGateway('pdp-webview').data;
  return isWebPage ? <ProductDetailScreenWebView /> : <ProductDetailScreenNative />;
}

/** A product, on a page of the application or on one of the shop site. */
export function ProductDetailScreen() {
  const params = useRouteParams('ProductDetailScreen');
  const { enteringComponent, itemDetailScreenImage } = params;
  return (
    <Suspense
      fallback={
        <ProductDetailScreenSkeleton
          enteringComponent={enteringComponent}
          itemDetailScreenImage={itemDetailScreenImage}
        />
      }
    >
      <UnloadWhenBuried canBeReopened={canReopenFromHistory(params)}>
        <ProductPage />
      </UnloadWhenBuried>
    </Suspense>
  );
}

/** Asks for what every product page waits for, and gives the page's placeholder. */
export function preloadProductDetailScreen() {
  prefetchVariloGateway('pdp-webview');
  loadBrandWeekMetaInfo();
  return ProductDetailScreenSkeleton;
}
