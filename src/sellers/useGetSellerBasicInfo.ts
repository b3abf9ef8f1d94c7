import { useQuery } from '@tanstack/react-query';
import { BackendApis } from '../net/BackendApis';
import type { SellerBasicInfo } from '../net/endpoints/sellers';
import { unwrap } from '../net/unwrap';
import { queryClient } from '../stores/queryClient';
import { queryKeys } from '../stores/queryKeys';

export const useGetSellerBasicInfo = (sellerId: string) =>
  useQuery({
    queryKey: queryKeys.sellerBasicInfo(sellerId),
    queryFn: async () => {
      const { data } = await unwrap(BackendApis.getSellerBasicInfo(sellerId));
      if (!data?._id) throw new Error('no seller');
      return { ...data, sellerDisplayName: data.sellerDisplayName ?? '' };
    },
    enabled: sellerId !== '',
  });

/** Updates the cached seller after a change by the user, for example after the user has followed the seller. */
export function updateCachedSellerInfo(
  sellerId: string,
  getChanges: (seller: SellerBasicInfo) => Partial<SellerBasicInfo>,
) {
  const queryKey = queryKeys.sellerBasicInfo(sellerId);
  queryClient.setQueryData<SellerBasicInfo>(
    queryKey,
    (seller) => seller && { ...seller, ...getChanges(seller) },
  );
  // Requests the seller again, because a response in flight may not contain the user's change.
  if (queryClient.isFetching({ queryKey })) queryClient.invalidateQueries({ queryKey });
}
