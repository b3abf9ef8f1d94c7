import { useRouteParams } from '../navigation/useRouteParams';
import { prefetchBrandWeekMetaInfo } from '../purchase/brandWeek/brandWeekMetaInfo';
import { prefetchVariloGateway, useVariloGateway } from '../stores/experiments/useVariloGateway';
import { UnloadWhenBuried } from '../ui/UnloadWhenBuried';
import { UnthrottledSuspense } from '../ui/UnthrottledSuspense';
import { canReopenFromHistory } from './canReopenFromHistory';
import { ProductDetailScreenNative } from './ProductDetailScreenNative';
import { ProductDetailScreenSkeleton } from './ProductDetailScreenSkeleton';
import { ProductDetailScreenWebView } from './ProductDetailScreenWebView';

function ProductPage() {
  const isWebPage = useVariloGateway('pdp-webview').data;
  return isWebPage ? <ProductDetailScreenWebView /> : <ProductDetailScreenNative />;
}

/** A native page, or the shop site's page in a web view. */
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
      <UnloadWhenBuried canBeReopened={canReopenFromHistory(params)}>
        <ProductPage />
      </UnloadWhenBuried>
    </UnthrottledSuspense>
  );
}

/** Prefetches the data that the page needs for any product. */
export function preloadProductDetailScreen() {
  prefetchVariloGateway('pdp-webview');
  prefetchBrandWeekMetaInfo();
  return ProductDetailScreenSkeleton;
}
