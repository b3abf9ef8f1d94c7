import { useMutation, useQuery } from '@tanstack/react-query';
import { CartBackendApis, emptyCart } from '../../net/CartBackendApis';

/** How much lies in the cart of the brand week. Without `enabled` it is asked for by `refetch` alone. */
export function useBrandWeekCart({ enabled = false }: { enabled?: boolean } = {}) {
  const {
    data: cartState = emptyCart,
    isLoading: loading,
    error,
    refetch,
  } = useQuery({
    queryKey: ['brandWeekCartTotal'],
    queryFn: CartBackendApis.getBrandWeekCartTotal,
    enabled,
    gcTime: 5000,
    refetchOnMount: false,
    refetchOnReconnect: false,
  });
  return { ...cartState, cartState, loading, error, refetch };
}

/** Puts an order entry into that cart. Its caller asks for the new count. */
export const useAddCartItem = () =>
  useMutation({
    mutationFn: CartBackendApis.addCartItem,
    // Without a network the buyer hears of it at once.
    networkMode: 'always',
  });

export const cartBadge = (count: number) => (count > 99 ? '99+' : String(count));
