import { useState } from 'react';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { MissingPriceError } from '../net/relayEnvironment';
import { afterNextFrame } from '../platform/afterNextFrame';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { UnthrottledSuspense } from '../ui/UnthrottledSuspense';
import { useAndroidBack } from '../ui/useAndroidBack';
import { useLeaveAfterFailure } from '../ui/useLeaveAfterFailure';
import { ProductDetailScreenQuery } from './ProductDetailScreenQuery';
import { ProductDetailScreenSkeleton } from './ProductDetailScreenSkeleton';

/** Passes a missing price on to the error boundary of the screen, which offers a retry. */
function rethrowUnknownPrice(error: unknown) {
  if (error instanceof MissingPriceError) throw error;
  return null;
}

/** The native product page. If the product can't be loaded, it closes and shows a message. */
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
  // The user may find a linked product nowhere else in the app: the page stays open, and the error boundary of the
  // screen offers a retry.
  if (params.isLinked) return page;
  return (
    <ErrorBoundary fallback={rethrowUnknownPrice} onError={leaveAfterFailure}>
      {page}
    </ErrorBoundary>
  );
}
