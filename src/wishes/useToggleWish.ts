import { useCallback, useRef } from 'react';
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

/**
 * Wishes a product, or takes the wish back. What shows at once goes back if the server does not confirm it. Each change
 * goes out after the one before it, so that the last press counts, also of a buyer who has left. The promise ends with it.
 */
export function useToggleWish() {
  const [createWish] = useCreateWishProduct();
  const [deleteWish] = useDeleteWishProduct();
  const latestRequest = useRef<Promise<unknown>>(Promise.resolve());

  const sendChange = useCallback(
    (
      { productId, skuId, wished, productGlobalId: id }: WishChange,
      userGlobalId: string,
      onFinished: () => void,
    ) => {
      const variables = { input: { productId, skuId } };
      const options = { variables, userGlobalId, onCompleted: onFinished, onError: onFinished };
      if (!wished) return createWish({ ...options, productGlobalId: id });
      deleteWish({
        ...options,
        ...(id && {
          optimisticResponse: {
            deleteWishProduct: {
              __typename: 'DeleteWishProductSuccessResponse',
              product: { id, wished: false },
            },
          },
        }),
      });
    },
    [createWish, deleteWish],
  );
  return useCallback(
    (change: WishChange, { userGlobalId }: { userGlobalId: string }) => {
      const request = latestRequest.current.then(
        () => new Promise<void>((onFinished) => sendChange(change, userGlobalId, onFinished)),
      );
      latestRequest.current = request;
      return request;
    },
    [sendChange],
  );
}
