import { useEffect, useRef } from 'react';
import { OrderStore } from '../stores/OrderStore';
import { useFeedPages } from '../ui/lists/useFeedPages';

/** The two lists that the store keeps page by page, and what loads them. */
const loaders = {
  loadedUserArrivedOrdersList: OrderStore.loadUserArrivedOrders,
  loadedUserOrdersCancelList: OrderStore.loadUserOrderCancels,
};

/**
 * Loads a list of orders from its start, as what the store holds may be older than the last parcel, up to its end. Where
 * only a part is shown, `countShown` counts it, and pages follow until it has grown by `fewRows`.
 */
export function useOrderPages(
  list: keyof typeof loaders,
  countShown = () => OrderStore[list].length,
  fewRows = 1,
) {
  /** How many this list held at most; none before its first page. */
  const most = useRef(0);
  /** How many there are in all, once that is known. */
  const all = useRef<number | undefined>(undefined);
  const pages = useFeedPages(async () => {
    const wanted = (most.current ? countShown() : 0) + fewRows;
    do {
      const held = most.current ? OrderStore[list].length : 0;
      if (held === all.current) break;
      const answer = await loaders[list](held);
      if (answer?.status !== 200) return false;
      const { length } = OrderStore[list];
      most.current = Math.max(most.current, length);
      if (length === held) all.current = held;
    } while (countShown() < wanted);
    return true;
  });

  // Another screen that begins the list anew, as after a review, leaves its first page only.
  const { length } = OrderStore[list];
  const { loadMore } = pages;
  useEffect(() => {
    if (length < most.current) loadMore();
  }, [length, loadMore]);
  return pages;
}
