import { useCallback } from 'react';
import { graphql, useFragment } from 'react-relay';
import { useWishChange } from '../../wishes/useWishChange';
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
  const [changeWish, isChanging] = useWishChange();

  return useCallback(() => {
    if (isChanging) return;
    const { id, _id, wished, skuCatalogMeta } = product;
    const skuId = skuCatalogMeta?.skuId ?? undefined;
    changeWish({ productId: _id, skuId, wished, productGlobalId: id }, { userGlobalId });
  }, [product, userGlobalId, changeWish, isChanging]);
}
