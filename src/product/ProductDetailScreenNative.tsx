import { useState } from 'react';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { useRouteParams } from '../navigation/useRouteParams';
import { afterNextFrame } from '../platform/afterNextFrame';
import { toastFailure } from '../stores/user/toast';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { Suspense } from '../ui/Suspense';
import { useAndroidBack } from '../ui/useAndroidBack';
import { ProductDetailScreenQuery } from './ProductDetailScreenQuery';
import { ProductDetailScreenSkeleton } from './ProductDetailScreenSkeleton';

/** The product page, or the way back when there is no such product. */
export function ProductDetailScreenNative() {
  const params = useRouteParams('ProductDetailScreen');
  const { goBack, isFocused } = useAppNavigation();
  const closeScreen = useCloseScreen();
  const [isAnswered] = useState(afterNextFrame);
  useAndroidBack(() => {
    goBack();
    return true;
  });
  const leave = () => {
    // The answer may come when the buyer has gone on to another screen, which stays open.
    if (isFocused()) toastFailure();
    closeScreen();
  };
  return (
    <ErrorBoundary onError={leave}>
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
