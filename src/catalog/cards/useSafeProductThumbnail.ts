import { graphql, useFragment } from 'react-relay';
import { UserStore } from '../../stores/UserStore';
import type { useSafeProductThumbnail_Product$key } from './__generated__/useSafeProductThumbnail_Product.graphql';
import { getSafeThumbnail } from './getSafeThumbnail';

/** Use this hook in an `observer`, because the result depends on the safe search setting. */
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
