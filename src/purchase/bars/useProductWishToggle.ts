import { useCallback } from 'react';
import { graphql, useFragment } from 'react-relay';
import { useCreateWishProduct } from '../../wishes/useCreateWishProduct';
import { useDeleteWishProduct } from '../../wishes/useDeleteWishProduct';
import type { useProductWishToggle_Product$key } from './__generated__/useProductWishToggle_Product.graphql';

/** Gives the press on a product's heart. It shows at once, and goes back if the server does not confirm it. */
export function useProductWishToggle(
  productRef: useProductWishToggle_Product$key,
  { userGlobalId }: { userGlobalId: string },
) {
  const product = useFragment(
    graphql`
      fragment useProductWishToggle_Product on Product {
        id
        _id
        wished
        skuCatalogMeta {
          skuId
        }
      }
    `,
    productRef,
  );
  const [createWish, isCreating] = useCreateWishProduct();
  const [deleteWish, isDeleting] = useDeleteWishProduct();

  return useCallback(() => {
    if (isCreating || isDeleting) return;
    const { id, _id, wished, skuCatalogMeta } = product;
    const variables = {
      input: { productId: _id, skuId: skuCatalogMeta?.skuId ?? undefined },
      connections: [],
    };
    if (wished) {
      deleteWish({
        variables,
        userGlobalId,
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
      });
    } else {
      createWish({
        variables,
        userGlobalId,
        productGlobalId: id,
        updater: (store, response) => {
          if (response?.createWishProduct?.__typename === 'CreateWishProductSuccessResponse')
            store.get(id)?.setValue(true, 'wished');
        },
      });
    }
  }, [product, userGlobalId, createWish, isCreating, deleteWish, isDeleting]);
}
