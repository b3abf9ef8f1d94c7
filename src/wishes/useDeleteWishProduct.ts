import { graphql } from 'react-relay';
import type { useDeleteWishProductMutation } from './__generated__/useDeleteWishProductMutation.graphql';
import { useWishMutation } from './useWishMutation';

/** Takes the heart off a product. With an optimistic response the product leaves the wish list at once. */
export const useDeleteWishProduct = () =>
  useWishMutation<useDeleteWishProductMutation>(
    graphql`
      mutation useDeleteWishProductMutation(
        $input: DeleteWishProductInput!
        $connections: [ID!]!
      ) {
        deleteWishProduct(input: $input) {
          __typename
          ... on DeleteWishProductSuccessResponse {
            product {
              id @deleteEdge(connections: $connections)
              wished
            }
          }
        }
      }
    `,
    'useDeleteWishProduct',
    'DeleteWishProductSuccessResponse',
  );
