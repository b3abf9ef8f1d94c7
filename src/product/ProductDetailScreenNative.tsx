import { Suspense, useState } from 'react';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { useRouteParams } from '../navigation/useRouteParams';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { useAndroidBack } from '../ui/useAndroidBack';
import { ProductDetailScreenQuery } from './ProductDetailScreenQuery';
import { ProductDetailScreenSkeleton } from './ProductDetailScreenSkeleton';

const nextFrame = () => new Promise<void>((done) => requestAnimationFrame(() => done()));

/** The product page, or the way back when there is no such product. */
export function ProductDetailScreenNative() {
  const params = useRouteParams('ProductDetailScreen');
  const { goBack } = useAppNavigation();
  const closeScreen = useCloseScreen();
  const [isAnswered] = useState(nextFrame);
  useAndroidBack(() => {
    goBack();
    return true;
  });
  return (
    // The answer may come when the buyer has gone on to another screen, which stays open.
    <ErrorBoundary onError={() => closeScreen()}>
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
