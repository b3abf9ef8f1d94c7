import { useCallback } from 'react';
import { UserStore } from '../stores/UserStore';
import { useCreateWishProduct } from './useCreateWishProduct';
import { useDeleteWishProduct } from './useDeleteWishProduct';

interface WishRequest {
  productId: string;
  skuId?: string;
  /** Before the press. */
  wished?: boolean;
  /** With it the native hearts change at once. */
  productGlobalId?: string;
}

/** Gives the press on a heart inside a hosted page. The page does not wait for the server. */
export function useToggleProductWishBridge() {
  const [createWish] = useCreateWishProduct();
  const [deleteWish] = useDeleteWishProduct();
  return useCallback(
    ({ productId, skuId, wished, productGlobalId: id }: WishRequest) => {
      const { _id } = UserStore.userInfo;
      if (!_id) throw new Error('User not logged in');
      const userGlobalId = `User#${_id}`;
      const variables = { input: { productId, skuId }, connections: [] };
      if (!wished) {
        return createWish({
          variables,
          userGlobalId,
          productGlobalId: id,
          updater: (store, response) => {
            if (
              id &&
              response?.createWishProduct?.__typename === 'CreateWishProductSuccessResponse'
            )
              store.get(id)?.setValue(true, 'wished');
          },
        });
      }
      deleteWish({
        variables,
        userGlobalId,
        ...(id && {
          optimisticResponse: {
            deleteWishProduct: {
              __typename: 'DeleteWishProductSuccessResponse',
              product: { id, wished: false },
            },
          },
          updater: (store, response) => {
            if (response?.deleteWishProduct?.__typename === 'DeleteWishProductSuccessResponse')
              store.get(id)?.setValue(false, 'wished');
          },
        }),
      });
    },
    [createWish, deleteWish],
  );
}
