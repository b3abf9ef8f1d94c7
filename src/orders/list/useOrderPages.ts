import { useRef } from 'react';
import { OrderStore } from '../../stores/OrderStore';
import { useFeedPages } from '../../ui/lists/useFeedPages';

/** The two lists that the store keeps page by page, and what loads them. */
const loaders = {
  loadedUserArrivedOrdersList: OrderStore.loadUserArrivedOrders,
  loadedUserOrdersCancelList: OrderStore.loadUserOrderCancels,
};

/** Loads a list of orders from its start, as what the store holds may be older than the last parcel, up to its end. */
export function useOrderPages(list: keyof typeof loaders) {
  /** How many the next page comes after; nothing at the end. */
  const next = useRef<number | undefined>(0);
  return useFeedPages(async () => {
    if (next.current === undefined) return true;
    const answer = await loaders[list](next.current);
    if (answer?.status !== 200) return false;
    const { length } = OrderStore[list];
    next.current = length > next.current ? length : undefined;
    return true;
  });
}
