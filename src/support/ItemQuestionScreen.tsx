/*
 * Loads the questions of one product and shows them, with the same layout around the loading state
 * and the loaded body. The outer component places the error and loading boundaries, and the inner
 * one runs the query beneath them. Any error thrown there ends in leaving the screen.
 */
import { graphql } from 'react-relay';
import { useRouteParams } from '../navigation/useRouteParams';
import { ListStateView } from '../ui/lists/ListStateView';
import { useFetchKey } from '../ui/screens/SectionBoundary';
import { UnthrottledSuspense, useLazyLoadQuery } from '../ui/screens/UnthrottledSuspense';
import type { ProductQuestionScreenQueryQuery } from './__generated__/ProductQuestionScreenQueryQuery.graphql';
import { CloseScreenErrorBoundary } from './CloseScreenErrorBoundary';
import { ProductQuestionScreenBody } from './ProductQuestionScreenBody';
import { ProductQuestionScreenLayout } from './ProductQuestionScreenLayout';

export function ItemQuestionScreen() {
  const { productId = '' } = useRouteParams('ItemQuestionScreen');
  return (
    <CloseScreenErrorBoundary>
      <UnthrottledSuspense
        fallback={
          <ProductQuestionScreenLayout productId={productId}>
            <ListStateView count={0} isLoading onRetry={() => {}} />
          </ProductQuestionScreenLayout>
        }
      >
        <ProductQuestionScreenQuery productId={productId} />
      </UnthrottledSuspense>
    </CloseScreenErrorBoundary>
  );
}

/**
 * A component of its own, because a boundary catches only what suspends or throws below it.
 */
function ProductQuestionScreenQuery({ productId }: { productId: string }) {
  // Stored data appear at once while a request updates them, so questions changed elsewhere show
  // up when the screen opens again. A new fetch key repeats the request.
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
    { fetchKey: useFetchKey(), fetchPolicy: 'store-and-network' },
  );
  // A missing product is turned into an error, so that the boundary above closes the screen.
  if (!product) throw new Error(`Product not found: ${productId}`);
  return <ProductQuestionScreenBody productRef={product} />;
}
