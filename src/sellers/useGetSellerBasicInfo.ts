import { useQuery } from '@tanstack/react-query';
import { BackendApis } from '../net/BackendApis';
import type { SellerBasicInfo } from '../net/endpoints/sellers';
import { unwrap } from '../net/unwrap';
import { queryClient } from '../stores/queryClient';
import { queryKeys } from '../stores/queryKeys';

/** What the shop tells of a seller, the same on all screens. */
export const useGetSellerBasicInfo = (sellerId: string) =>
  useQuery({
    queryKey: queryKeys.sellerBasicInfo(sellerId),
    queryFn: async () => {
      const { data } = await unwrap(BackendApis.getSellerBasicInfo(sellerId));
      if (!data?._id) throw new Error('no seller');
      // A shop without a name still sells.
      return { ...data, sellerDisplayName: data.sellerDisplayName ?? '' };
    },
    enabled: sellerId !== '',
  });

/** Keeps the seller's counts in line with what the user has just done. */
export function updateCachedSellerInfo(
  sellerId: string,
  getChanges: (seller: SellerBasicInfo) => Partial<SellerBasicInfo>,
) {
  const queryKey = queryKeys.sellerBasicInfo(sellerId);
  queryClient.setQueryData<SellerBasicInfo>(
    queryKey,
    (seller) => seller && { ...seller, ...getChanges(seller) },
  );
  // An answer that is on its way may not know of it.
  if (queryClient.isFetching({ queryKey })) queryClient.invalidateQueries({ queryKey });
}
