import { useCallback, useEffect, useRef, useState } from 'react';
import { loadUserOrdersInfoForMyInfo, resetMyInfoOrderListParams } from './myInfoOrders';
import { toFilterKey } from './myOrderFilters';
import { fetchMyInfoOrderCounts } from './orderCounts';
import { orderState } from './orderState';
import { countOrdersEverPaid } from './purchaseEligibility';

const getCurrentFilterKey = () => toFilterKey(orderState.myInfoOrderListParams);

/** Loads the user's orders page by page. A new `visit` object reloads them. Use this hook in an `observer`. */
export function useMyInfoOrderPages(visit?: object) {
  const { period, status } = orderState.myInfoOrderListParams;
  const [state, setState] = useState<'loading' | 'failed' | 'loaded'>('loading');
  const latestLoad = useRef(0);
  const loadedFilter = useRef('');

  const load = useCallback(async (page: number) => {
    latestLoad.current++;
    const loadNumber = latestLoad.current;
    setState('loading');
    const isLoaded = await loadUserOrdersInfoForMyInfo(page, page > 1);
    if (loadNumber === latestLoad.current) setState(isLoaded ? 'loaded' : 'failed');
  }, []);
  const reload = useCallback(() => {
    loadedFilter.current = getCurrentFilterKey();
    const { myInfoOrderListParams: filter } = orderState;
    orderState.setMyInfoOrderListParams({ ...filter, hasMoreData: true, page: 1 });
    load(1);
  }, [load]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the effect has to run when the filter changes
  useEffect(() => {
    if (loadedFilter.current !== getCurrentFilterKey()) reload();
  }, [period.value, status.value]);

  // `undefined` while the orders are loading.
  const paid = orderState.finishedLoadingUserOrders ? countOrdersEverPaid() : undefined;
  const previousVisit = useRef({ paid, visit });
  // Reloads the list after a purchase, or if `visit` has changed.
  useEffect(() => {
    const before = previousVisit.current;
    previousVisit.current = { paid: paid ?? before.paid, visit };
    const hasBought = paid !== undefined && paid > (before.paid ?? paid);
    if (!hasBought && visit === before.visit) return;
    reload();
    fetchMyInfoOrderCounts();
  }, [paid, visit, reload]);
  useEffect(() => resetMyInfoOrderListParams, []);

  const { page, hasMoreData } = orderState.myInfoOrderListParams;
  const items = orderState.loadedMyInfoOrdersList;
  const loadNext = () => load(items.length ? page + 1 : 1);
  const nextState: 'more' | 'end' = items.length && hasMoreData ? 'more' : 'end';
  return {
    items,
    state: state === 'loaded' ? nextState : state,
    loadMore: () => {
      if (state === 'loaded' && nextState === 'more') loadNext();
    },
    retry: loadNext,
    reload,
  };
}
