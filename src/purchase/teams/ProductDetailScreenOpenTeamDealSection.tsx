import { LazyRenderInView } from '../../ui/lists/LazyRenderInView';
import { SafeErrorBoundary } from '../../ui/SafeErrorBoundary';
import { Suspense } from '../../ui/Suspense';
import type { PurchaseSlot } from '../PurchaseSlot';
import {
  ProductDetailScreenOpenTeamDealSectionList,
  ProductDetailScreenOpenTeamDealSectionListSkeleton,
} from './ProductDetailScreenOpenTeamDealSectionList';

/** Teams for any product that are nearly complete. Without one the section is left out. */
export const ProductDetailScreenOpenTeamDealSection = ({
  params,
}: Pick<PurchaseSlot, 'params'>) => (
  <SafeErrorBoundary>
    <LazyRenderInView
      forceRender
      intersectRatio={0.1}
      render={({ inView }) => (
        <Suspense fallback={<ProductDetailScreenOpenTeamDealSectionListSkeleton />}>
          <ProductDetailScreenOpenTeamDealSectionList
            inView={inView}
            initialComponent={params.initialComponent}
          />
        </Suspense>
      )}
    />
  </SafeErrorBoundary>
);
