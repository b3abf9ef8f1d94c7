import { useState } from 'react';
import { graphql, useFragment } from 'react-relay';
import { useToggleWish } from '../../wishes/useToggleWish';
import type { useProductWishToggle_Product$key } from './__generated__/useProductWishToggle_Product.graphql';

/** Returns the state of the wish, and a function that toggles it optimistically. */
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
  const changeWish = useToggleWish();
  /** Optimistic state. Reset when the request of the last tap has succeeded or failed. */
  const [pendingWish, setPendingWish] = useState<{ isWished: boolean }>();
  const wished = pendingWish?.isWished ?? Boolean(product.wished);

  const toggle = async () => {
    const { id, _id, skuCatalogMeta } = product;
    const skuId = skuCatalogMeta?.skuId ?? undefined;
    const requestedWish = { isWished: !wished };
    setPendingWish(requestedWish);
    await changeWish({ productId: _id, skuId, wished, productGlobalId: id }, { userGlobalId });
    setPendingWish((current) => (current === requestedWish ? undefined : current));
  };
  return [wished, toggle] as const;
}
