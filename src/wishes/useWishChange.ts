import { useCallback } from 'react';
import { useCreateWishProduct } from './useCreateWishProduct';
import { useDeleteWishProduct } from './useDeleteWishProduct';

export interface WishChange {
  productId: string;
  skuId?: string;
  /** Before the press. */
  wished?: boolean | null;
  /** With it the hearts change at once. */
  productGlobalId?: string;
}

/** Wishes a product, or takes the wish back. What shows at once goes back if the server does not confirm it. */
export function useWishChange() {
  const [createWish, isCreating] = useCreateWishProduct();
  const [deleteWish, isDeleting] = useDeleteWishProduct();

  const changeWish = useCallback(
    (
      { productId, skuId, wished, productGlobalId: id }: WishChange,
      { userGlobalId }: { userGlobalId: string },
    ) => {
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
  return [changeWish, isCreating || isDeleting] as const;
}
