/*
 * Adds a product to the wish list through `useWishMutation`, which gets the mutation, the name of
 * the successful response type and a function that finds the product's id. The returned callback
 * adds an optimistic change of `wished` to the caller's options.
 */
import { useCallback } from 'react';
import { graphql } from 'react-relay';
import type { useCreateWishProductMutation } from './__generated__/useCreateWishProductMutation.graphql';
import { useWishMutation, type WishOptions } from './useWishMutation';

/**
 * Any other response type, or a missing edge or node, gives undefined instead of an id.
 */
const productIdOf = ({ createWishProduct: response }: useCreateWishProductMutation['response']) =>
  response?.__typename === 'CreateWishProductSuccessResponse'
    ? response.productEdge?.node?.id
    : undefined;

/** Pass `productGlobalId` to fill the heart icon before the backend responds. */
export function useCreateWishProduct() {
  const [send, isInFlight] = useWishMutation<useCreateWishProductMutation>(
    graphql`
      mutation useCreateWishProductMutation($input: CreateWishProductInput!) {
        createWishProduct(input: $input) {
          __typename
          ... on CreateWishProductSuccessResponse {
            productEdge {
              cursor
              node {
                id
                wished
                ...useGetProductImpressionDataFormatter_Product
                ...useProductImpression_Product
                ...WishProductsLoader_Product
              }
            }
          }
        }
      }
    `,
    {
      hookName: 'useCreateWishProduct',
      confirmation: 'CreateWishProductSuccessResponse',
      isWished: true,
      getProductId: productIdOf,
    },
  );
  const handleCreateWish = useCallback(
    ({
      productGlobalId,
      ...options
    }: WishOptions<useCreateWishProductMutation> & { productGlobalId?: string }) =>
      send({
        ...options,
        // Comes after the spread, so it replaces an `optimisticUpdater` in the caller's options. A
        // product that isn't in the store is skipped, and Relay undoes the change if the mutation
        // fails.
        optimisticUpdater: (store) => {
          if (productGlobalId) store.get(productGlobalId)?.setValue(true, 'wished');
        },
      }),
    [send],
  );
  return [handleCreateWish, isInFlight] as const;
}
