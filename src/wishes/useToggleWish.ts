import { useCallback, useRef } from 'react';
import { useCreateWishProduct } from './useCreateWishProduct';
import { useDeleteWishProduct } from './useDeleteWishProduct';

export interface WishChange {
  productId: string;
  skuId?: string;
  /** The state before the tap. */
  wished?: boolean | null;
  /** Pass this id to update the heart icons before the backend responds. */
  productGlobalId?: string;
}

/**
 * Returns a function that adds or removes a wish, and resolves when the request has finished. Sends the requests one
 * after another, so that the last tap wins.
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
