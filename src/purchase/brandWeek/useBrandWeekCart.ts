import { useQuery } from '@tanstack/react-query';
import { CartBackendApis } from '../../net/CartBackendApis';

/** How much lies in the cart of the brand week. Without `enabled` it is asked for by `refetch` alone. */
export function useBrandWeekCart({ enabled = false }: { enabled?: boolean } = {}) {
  const { data, refetch } = useQuery({
    queryKey: ['brandWeekCartTotal'],
    enabled,
    queryFn: async () => (await CartBackendApis.getBrandWeekCartTotal())?.data?.count ?? 0,
  });
  return { count: data ?? 0, refetch };
}

export const cartBadge = (count: number) => (count > 99 ? '99+' : String(count));
