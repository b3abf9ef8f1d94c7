import { graphql } from 'react-relay';
import type { useDeleteWishProductMutation } from './__generated__/useDeleteWishProductMutation.graphql';
import { useWishMutation } from './useWishMutation';

const productIdOf = ({ deleteWishProduct: response }: useDeleteWishProductMutation['response']) =>
  response?.__typename === 'DeleteWishProductSuccessResponse' ? response.product?.id : undefined;

export const useDeleteWishProduct = () =>
  useWishMutation<useDeleteWishProductMutation>(
    graphql`
      mutation useDeleteWishProductMutation($input: DeleteWishProductInput!) {
        deleteWishProduct(input: $input) {
          __typename
          ... on DeleteWishProductSuccessResponse {
            product {
              id
              wished
            }
          }
        }
      }
    `,
    {
      hookName: 'useDeleteWishProduct',
      confirmation: 'DeleteWishProductSuccessResponse',
      isWished: false,
      getProductId: productIdOf,
    },
  );
