/*
 * Loads a product and passes it to the page body, or shows a message instead if the product is
 * limited to adults. The component first waits for `afterPressFeedback` and then for the query,
 * and the suspense boundary above it shows the skeleton meanwhile. The request depends on the
 * route params and on whether the first-purchase offer is over. Sign-in, a reported price change
 * and a return to the screen each lead to a new request.
 */
import { useRoute } from '@react-navigation/native';
import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { use, useDeferredValue, useState } from 'react';
import { graphql } from 'react-relay';
import { isFirstPurchaseDealOver } from '../deals/firstPurchase/steps';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { UserStore } from '../stores/UserStore';
import { useRefetchOnReturn } from '../ui/loading/useRefetchOnReturn';
import { useFetchKey } from '../ui/screens/SectionBoundary';
import { useLazyLoadQuery } from '../ui/screens/UnthrottledSuspense';
import type { ProductDetailScreenQueryQuery } from './__generated__/ProductDetailScreenQueryQuery.graphql';
import { AdultsOnlyMessage } from './AdultsOnlyMessage';
import { ProductDetailScreenBody } from './ProductDetailScreenBody';
import { productQueryVariables } from './productQueryVariables';

const productQuery = graphql`
  query ProductDetailScreenQueryQuery(
    $itemId: String!
    $dealType: String
    $useFallback: Boolean
    $skuCatalogId: String!
    $skuCatalogGroupId: String
    $selectedOptionId: String
    $isCPMItem: Boolean
  ) {
    holidays
    product(
      _id: $itemId
      skuCatalogId: $skuCatalogId
      skuCatalogGroupId: $skuCatalogGroupId
      selectedOptionId: $selectedOptionId
    ) {
      ageLimited
      ...ProductDetailScreenBody_Product
        @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
    }
  }
`;

interface Props {
  params: ProductDetailScreenParams;
  /** Delays the request until the skeleton is visible. */
  afterPressFeedback: Promise<void>;
}

export const ProductDetailScreenQuery = observer(function ProductDetailScreenQuery({
  params,
  afterPressFeedback,
}: Props) {
  // Counts the price changes that the body reports. The number matters only as a part of
  // `refetchKey`: going from 0 to 1 changes the key.
  const [dealChanges, setDealChanges] = useState(0);
  // `computed` limits rerenders for this value to the moments when the boolean flips, however
  // often `userInfo` changes. With the deferred value, React can keep the old page visible if the
  // render with the new variables suspends.
  const isOfferOver = useDeferredValue(
    computed(() => isFirstPurchaseDealOver(UserStore.userInfo)).get(),
  );
  const variables = productQueryVariables(params, isOfferOver);
  // Refetches when the user returns to this screen, because the price, the stock and the teams may have changed.
  useRefetchOnReturn(productQuery, variables);
  // The promise must be the same object at each render, which is why the screen keeps it in state.
  // A new promise every time would suspend again and again.
  use(afterPressFeedback);
  const { product, holidays } = useLazyLoadQuery<ProductDetailScreenQueryQuery>(
    productQuery,
    variables,
    {
      fetchPolicy: 'network-only',
      // Contains the route's key, so that a second page of the same product sends its own request.
      fetchKey: `${useRoute().key} ${useFetchKey()}`,
      // Refetches after sign-in, because the wish list belongs to the user.
      refetchKey: `${dealChanges} ${UserStore.userId}`,
    },
  );
  // The error goes to the boundary in `ProductDetailScreenNative`, or further up if the page was
  // opened by a link.
  if (!product) throw new Error(`Product not found: ${params.itemId}`);
  // Comes after the query, because only the response tells whether the product is limited.
  if (product.ageLimited && !UserStore.isSafeSearchOff) return <AdultsOnlyMessage />;
  // The key remounts the body when the route gets another product, so no state of the previous one
  // remains.
  return (
    <ProductDetailScreenBody
      key={params.itemId}
      onPriceChanged={() => setDealChanges(dealChanges + 1)}
      params={params}
      productRef={product}
      holidays={holidays}
    />
  );
});
