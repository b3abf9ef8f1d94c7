import { useMutation, useQuery } from '@tanstack/react-query';
import { CartBackendApis, emptyCart } from '../../net/CartBackendApis';
import { queryClient } from '../../stores/queryClient';
import { pollUntil } from '../../stores/sync/pollUntil';

const cartTotalQuery = {
  queryKey: ['brandWeekCartTotal'],
  queryFn: () => CartBackendApis.getBrandWeekCartTotal(),
};

/** How much lies in the cart of the brand week. Without `enabled` it is asked for by `refetch` alone. */
export function useBrandWeekCart({ enabled = false }: { enabled?: boolean } = {}) {
  const {
    data: cartState = emptyCart,
    isLoading: loading,
    error,
    refetch,
  } = useQuery({
    ...cartTotalQuery,
    enabled,
    gcTime: 5000,
    refetchOnMount: false,
    refetchOnReconnect: false,
  });
  return { ...cartState, cartState, loading, error, refetch };
}

/** Counts the cart anew, for something that was just added. */
export function pollCartCount() {
  const getTotalQuantity = () =>
    queryClient.getQueryData<typeof emptyCart>(cartTotalQuery.queryKey)?.totalQuantity;
  const previousQuantity = getTotalQuantity();
  return pollUntil(
    () => queryClient.fetchQuery(cartTotalQuery),
    () => getTotalQuantity() !== previousQuantity,
  );
}

/** Puts a cart item into that cart. Its caller asks for the new count. */
export const useAddCartItem = () =>
  useMutation({
    mutationFn: CartBackendApis.addCartItem,
    // Without a network the buyer hears of it at once.
    networkMode: 'always',
  });

export const formatCartCount = (count: number) => (count > 99 ? '99+' : String(count));
