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

/** Applies the user's own change to the cached seller, such as an additional follower. */
export function updateCachedSellerInfo(
  sellerId: string,
  getChanges: (seller: SellerBasicInfo) => Partial<SellerBasicInfo>,
) {
  const queryKey = queryKeys.sellerBasicInfo(sellerId);
  queryClient.setQueryData<SellerBasicInfo>(
    queryKey,
    (seller) => seller && { ...seller, ...getChanges(seller) },
  );
  // A response in flight may lack the user's change, so the seller is requested again.
  if (queryClient.isFetching({ queryKey })) queryClient.invalidateQueries({ queryKey });
}
