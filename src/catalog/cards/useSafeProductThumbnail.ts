import { graphql, useFragment } from 'react-relay';
import { UserStore } from '../../stores/UserStore';
import type { useSafeProductThumbnail_Product$key } from './__generated__/useSafeProductThumbnail_Product.graphql';
import { getSafeThumbnail } from './getSafeThumbnail';

/** Where a product's picture lies, or null. For observers: safe search hides some pictures. */
export function useSafeProductThumbnail(
  productRef: useSafeProductThumbnail_Product$key,
  { size }: { size?: number } = {},
) {
  const product = useFragment(
    graphql`
      fragment useSafeProductThumbnail_Product on Product {
        mainImageUris
        ageLimited
      }
    `,
    productRef,
  );
  return getSafeThumbnail(product, UserStore.isSafeSearchOff, size) ?? null;
}
