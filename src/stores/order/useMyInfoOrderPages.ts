import { useCallback, useEffect, useRef, useState } from 'react';
import { askUntil } from '../askUntil';
import { OrderStore } from '../OrderStore';
import { countOrdered } from './buyerFacts';
import { defaultMyOrderFilter, filterKey } from './myOrderFilters';
import { justPaid } from './ownOrders';

const presentFilter = () => filterKey(OrderStore.myInfoOrderListParams);

/** The buyer may have paid a moment ago, and an old list would read as if nothing had come of it. */
function hasLatestPurchase() {
  if (presentFilter() !== filterKey(defaultMyOrderFilter)) return true;
  const rows = OrderStore.loadedMyInfoOrdersList.filter((row) => typeof row !== 'string');
  return justPaid().every(({ _id }) => rows.some((row) => row._id === _id));
}

function loadFirst() {
  if (!hasLatestPurchase()) OrderStore.fetchMyInfoOrderCounts();
  return OrderStore.loadUserOrdersInfoForMyInfo(1);
}

/**
 * A `PagedList` of the orders under the filter, from the first page on, with their days between them. For observers. The
 * filter goes when the screen closes. `visit` is another one each time that somebody is led to the screen.
 */
export function useMyInfoOrderPages(visit?: object) {
  const { period, status } = OrderStore.myInfoOrderListParams;
  const [state, setState] = useState<'loading' | 'failed' | 'loaded'>('loading');
  const latestLoad = useRef(0);
  const asked = useRef('');

  const load = useCallback(async (page: number) => {
    latestLoad.current++;
    const own = latestLoad.current;
    // Whoever has read on meanwhile, or left, doesn't begin anew.
    const isOver = () => own !== latestLoad.current;
    setState('loading');
    const isLoaded = await (page > 1
      ? OrderStore.loadUserOrdersInfoForMyInfo(page, true)
      : askUntil(loadFirst, () => isOver() || hasLatestPurchase()));
    if (!isOver()) setState(isLoaded ? 'loaded' : 'failed');
  }, []);
  const reload = useCallback(() => {
    asked.current = presentFilter();
    // Another screen under the same filter may have read on.
    const { myInfoOrderListParams: filter } = OrderStore;
    OrderStore.setMyInfoOrderListParams({ ...filter, hasMoreData: true, page: 1 });
    load(1);
  }, [load]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the screen may have changed the filter after this drawing
  useEffect(() => {
    if (asked.current !== presentFilter()) reload();
  }, [period.value, status.value]);

  // Nothing while they are on their way.
  const paid = OrderStore.finishedLoadingUserOrders ? countOrdered() : undefined;
  const known = useRef({ paid, visit });
  // While the list lay open, something was bought, or an order moved to where somebody leads now.
  useEffect(() => {
    const before = known.current;
    known.current = { paid: paid ?? before.paid, visit };
    const hasBought = paid !== undefined && paid > (before.paid ?? paid);
    if (!hasBought && visit === before.visit) return;
    reload();
    OrderStore.fetchMyInfoOrderCounts();
  }, [paid, visit, reload]);
  useEffect(
    () => () => {
      latestLoad.current++;
      OrderStore.resetMyInfoOrderListParams();
    },
    [],
  );

  const { page, hasMoreData } = OrderStore.myInfoOrderListParams;
  const items = OrderStore.loadedMyInfoOrdersList;
  const loadNext = () => load(items.length ? page + 1 : 1);
  const rest: 'more' | 'end' = items.length && hasMoreData ? 'more' : 'end';
  return {
    items,
    state: state === 'loaded' ? rest : state,
    loadMore: () => {
      if (state === 'loaded' && rest === 'more') loadNext();
    },
    retry: loadNext,
    reload,
  };
}
