import { useState } from 'react';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { UnknownPrice } from '../net/relayEnvironment';
import { afterNextFrame } from '../platform/afterNextFrame';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { Suspense } from '../ui/Suspense';
import { useAndroidBack } from '../ui/useAndroidBack';
import { useLeaveAfterFailure } from '../ui/useLeaveAfterFailure';
import { ProductDetailScreenQuery } from './ProductDetailScreenQuery';
import { ProductDetailScreenSkeleton } from './ProductDetailScreenSkeleton';

/** The screen around the page offers another try. */
function passOnUnknownPrice(error: unknown) {
  if (error instanceof UnknownPrice) throw error;
  return null;
}

/** The product page, or the way back when there is no such product. */
export function ProductDetailScreenNative() {
  const params = useRouteParams('ProductDetailScreen');
  const { goBack } = useAppNavigation();
  const leave = useLeaveAfterFailure();
  const [isAnswered] = useState(afterNextFrame);
  useAndroidBack(() => {
    goBack();
    return true;
  });
  return (
    <ErrorBoundary fallback={passOnUnknownPrice} onError={leave}>
      <Suspense
        fallback={
          <ProductDetailScreenSkeleton
            enteringComponent={params.enteringComponent}
            itemDetailScreenImage={params.itemDetailScreenImage}
          />
        }
      >
        <ProductDetailScreenQuery isAnswered={isAnswered} params={params} />
      </Suspense>
    </ErrorBoundary>
  );
}
