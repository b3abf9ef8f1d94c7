import { LazyRenderInView } from '../../ui/lists/LazyRenderInView';
import { SafeErrorBoundary } from '../../ui/SafeErrorBoundary';
import type { PurchaseSlot } from '../PurchaseSlot';
import { ProductDetailScreenOpenTeamDealSectionList } from './ProductDetailScreenOpenTeamDealSectionList';

/** Teams for any product that are nearly complete. Without one the section is left out. */
export const ProductDetailScreenOpenTeamDealSection = ({
  params,
}: Pick<PurchaseSlot, 'params'>) => (
  <SafeErrorBoundary>
    <LazyRenderInView
      forceRender
      intersectRatio={0.1}
      render={({ inView }) => (
        <ProductDetailScreenOpenTeamDealSectionList
          inView={inView}
          initialComponent={params.initialComponent}
        />
      )}
    />
  </SafeErrorBoundary>
);
