import { useState } from 'react';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { MissingPriceError } from '../net/relayEnvironment';
import { afterNextFrame } from '../platform/afterNextFrame';
import { useAndroidBack } from '../ui/hooks/useAndroidBack';
import { ErrorBoundary } from '../ui/screens/ErrorBoundary';
import { UnthrottledSuspense } from '../ui/screens/UnthrottledSuspense';
import { useLeaveAfterFailure } from '../ui/screens/useLeaveAfterFailure';
import { ProductDetailScreenQuery } from './ProductDetailScreenQuery';
import { ProductDetailScreenSkeleton } from './ProductDetailScreenSkeleton';

/** Rethrows an error about a missing price, so that the screen's error boundary offers a retry. */
function rethrowUnknownPrice(error: unknown) {
  if (error instanceof MissingPriceError) throw error;
  return null;
}

export function ProductDetailScreenNative() {
  const params = useRouteParams('ProductDetailScreen');
  const { goBack } = useAppNavigation();
  const leaveAfterFailure = useLeaveAfterFailure();
  const [afterPressFeedback] = useState(afterNextFrame);
  useAndroidBack(() => {
    goBack();
    return true;
  });
  const page = (
    <UnthrottledSuspense
      fallback={
        <ProductDetailScreenSkeleton
          enteringComponent={params.enteringComponent}
          itemDetailScreenImage={params.itemDetailScreenImage}
        />
      }
    >
      <ProductDetailScreenQuery afterPressFeedback={afterPressFeedback} params={params} />
    </UnthrottledSuspense>
  );
  // If `openProduct` opened the page for a link, the page stays open after an error and offers a retry.
  if (params.isLinked) return page;
  return (
    <ErrorBoundary fallback={rethrowUnknownPrice} onError={leaveAfterFailure}>
      {page}
    </ErrorBoundary>
  );
}
