import { type PagedOrders, useNextOrders } from '../../stores/order/useNextOrders';
import { useFeedPages } from '../../ui/lists/useFeedPages';

/** Loads a list of orders page by page, up to its end. */
export function useOrderPages(list: PagedOrders) {
  const loadNext = useNextOrders(list);
  return useFeedPages(async () => (await loadNext()) !== 'failed');
}
