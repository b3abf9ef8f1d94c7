import { SafeErrorBoundary } from '../../ui/screens/SafeErrorBoundary';
import { LazyRenderInView } from '../../ui/visibility/LazyRenderInView';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import { ProductDetailScreenOpenTeamDealSectionList } from './ProductDetailScreenOpenTeamDealSectionList';

/** Shows open teams for many products, not only for the current product. */
export const ProductDetailScreenOpenTeamDealSection = ({
  params,
}: Pick<PurchaseSectionProps, 'params'>) => (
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
