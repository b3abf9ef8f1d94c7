import { useMutation, useQuery } from '@tanstack/react-query';
import {
  type BrandWeekCartTotal,
  CartBackendApis,
  emptyCartTotal,
} from '../../net/CartBackendApis';
import { queryClient } from '../../stores/queryClient';
import { pollForChange } from '../../stores/sync/pollForChange';
import { pollInBackground } from '../../stores/sync/pollInBackground';

const cartTotalQuery = {
  queryKey: ['brandWeekCartTotal'],
  queryFn: () => CartBackendApis.getBrandWeekCartTotal(),
  // `emptyCartTotal` itself means that the request has failed. By default, the cache would also return this object for a
  // cart that is really empty.
  structuralSharing: false,
};

/** Without `enabled`, call `refetch` to load the cart. */
export function useBrandWeekCart({ enabled = false }: { enabled?: boolean } = {}) {
  const {
    data: cartState = emptyCartTotal,
    isLoading: loading,
    isFetching,
    error,
    refetch,
  } = useQuery({
    ...cartTotalQuery,
    enabled,
    gcTime: 5000,
    refetchOnMount: false,
    refetchOnReconnect: false,
  });
  return { ...cartState, cartState, loading, isFetching, error, refetch };
}

/** Polls the cart until it has changed, but not longer than about a minute. Call this after a product was added. */
export function pollCartCount() {
  const getTotalQuantity = () =>
    queryClient.getQueryData<BrandWeekCartTotal>(cartTotalQuery.queryKey)?.totalQuantity;
  const previousQuantity = getTotalQuantity();
  return pollInBackground(
    () => queryClient.fetchQuery(cartTotalQuery),
    () => getTotalQuantity() !== previousQuantity,
  );
}

/** Adds a product to the cart. Call `pollCartCount` afterwards to update the displayed count. */
export const useAddCartItem = () =>
  useMutation({
    mutationFn: CartBackendApis.addCartItem,
    // Fails immediately if the phone is offline, instead of waiting for a connection.
    networkMode: 'always',
  });

/** Returns whether a product was added since `previous`. Returns `undefined` if one of the totals couldn't be loaded. */
export async function hasCartGrown(previous: BrandWeekCartTotal): Promise<boolean | undefined> {
  if (previous === emptyCartTotal) return undefined;
  const isLarger = (total: BrandWeekCartTotal) => total.totalQuantity > previous.totalQuantity;
  const total = await pollForChange(async () => {
    const latest = await CartBackendApis.getBrandWeekCartTotal();
    return latest === emptyCartTotal ? undefined : latest;
  }, isLarger);
  return total && isLarger(total);
}

export const formatCartCount = (count: number) => (count > 99 ? '99+' : String(count));
