import { graphql } from 'react-relay';
import { useRouteParams } from '../navigation/useRouteParams';
import { ListState } from '../ui/lists/ListState';
import { useFetchKey } from '../ui/SectionBoundary';
import { Suspense, useLazyLoadQuery } from '../ui/Suspense';
import type { ProductQuestionScreenQueryQuery } from './__generated__/ProductQuestionScreenQueryQuery.graphql';
import { CloseScreenErrorBoundary } from './CloseScreenErrorBoundary';
import { ProductQuestionScreenBody } from './ProductQuestionScreenBody';
import { ProductQuestionScreenLayout } from './ProductQuestionScreenLayout';

/** What buyers ask about a product. */
export function ItemQuestionScreen() {
  const { productId = '' } = useRouteParams('ItemQuestionScreen');
  return (
    <CloseScreenErrorBoundary>
      <Suspense
        fallback={
          <ProductQuestionScreenLayout productId={productId}>
            <ListState count={0} isLoading onRetry={() => {}} />
          </ProductQuestionScreenLayout>
        }
      >
        <ProductQuestionScreenQuery productId={productId} />
      </Suspense>
    </CloseScreenErrorBoundary>
  );
}

function ProductQuestionScreenQuery({ productId }: { productId: string }) {
  const { product } = useLazyLoadQuery<ProductQuestionScreenQueryQuery>(
    graphql`
      query ProductQuestionScreenQueryQuery($productId: String!) {
        product(_id: $productId) {
          id
          ...ProductQuestionScreenBody_Product
        }
      }
    `,
    { productId },
    // What is known stands there at once; others may have asked since.
    { fetchKey: useFetchKey(), fetchPolicy: 'store-and-network' },
  );
  if (!product) throw new Error(`Product not found: ${productId}`);
  return <ProductQuestionScreenBody productRef={product} />;
}
