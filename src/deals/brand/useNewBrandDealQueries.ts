/*
 * Combines two REST requests, one for the brands and one for the products of the active brand,
 * into the single state that a screen shows. The product request waits until a brand is known,
 * unless all brand deals are wanted at once. Failed or empty brands therefore override the state
 * of the product list, which couldn't report them itself.
 */
import { useEffect, useRef, useState } from 'react';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { useGetBrandDealTypeHeader } from '../../catalog/useGetBrandDealTypeHeader';
import type { ScrollableList } from '../../navigation/tabScrollRefs';
import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { unwrap } from '../../net/unwrap';
import { queryKeys } from '../../stores/queryKeys';
import type { PagedList } from '../../ui/lists/PagedList';
import { useRestList } from '../../ui/lists/useRestList';
import { useServerDay } from '../../ui/timers/useServerTime';

interface ItemOptions {
  dealTypes?: readonly string[];
  enteringComponent?: string;
  isFrom?: string;
}

interface Options extends ItemOptions {
  initialBrandDealId?: string;
  isAllBrandDeal?: boolean;
  disableScrollTop?: boolean;
  priorityScreen?: string;
  enabledBrandDealType?: boolean;
}

/**
 * The same filters go into the query key and the request, so lists with different filters never
 * share a cache entry.
 */
export function useGetNewBrandDealItems({
  loadNum,
  itemId,
  enabledBrandDealItems,
  ...options
}: ItemOptions & { loadNum: number; itemId?: string; enabledBrandDealItems: boolean }) {
  return useRestList({
    queryKey: queryKeys.newBrandDealItems({ loadNum, itemId, ...options }),
    refetchKey: useServerDay(),
    enabled: enabledBrandDealItems,
    load: createProductListPageLoader((next) =>
      unwrap(BackendApis.getNewBrandDealItems({ itemId, loadNum: next, ...options })),
    ),
  });
}

export function useNewBrandDealQueries({
  initialBrandDealId,
  isAllBrandDeal,
  disableScrollTop = false,
  priorityScreen,
  enabledBrandDealType = true,
  ...itemOptions
}: Options = {}) {
  const [selectedId, setActiveBrandDealId] = useState(initialBrandDealId);
  const flatListRef = useRef<ScrollableList>(null);
  const brands = useGetBrandDealTypeHeader({
    priorityScreen,
    isAllBrandDeal,
    enabled: enabledBrandDealType,
  });
  // Derived on each render instead of stored, so the first brand becomes active as soon as the
  // brands arrive, and a tap or the route's id still wins.
  const activeBrandDealId = selectedId ?? brands.data?.[0]?._id;
  useEffect(() => {
    if (activeBrandDealId && !disableScrollTop)
      flatListRef.current?.scrollToOffset({ offset: 0, animated: true });
  }, [activeBrandDealId, disableScrollTop]);

  const items = useGetNewBrandDealItems({
    loadNum: 0,
    itemId: activeBrandDealId,
    enabledBrandDealItems: Boolean(isAllBrandDeal || activeBrandDealId),
    ...itemOptions,
  });
  let pages: PagedList<LegacyItem> = items;
  // True only if the brands have never loaded. If a later refresh fails, the screen keeps the
  // brands and products it has.
  if (brands.isLoadingError)
    pages = {
      ...items,
      state: brands.isFetching ? 'loading' : 'failed',
      // Retries the brands, not the products, because without a brand there may be no product
      // request to repeat.
      retry: () => brands.refetch(),
    };
  else if (brands.data?.length === 0 && !isAllBrandDeal)
    pages = { ...items, items: [], state: 'end' };
  return {
    activeBrandDealId,
    setActiveBrandDealId,
    flatListRef,
    brandDealTypeHeader: brands.data,
    newBrandDealItems: items.items,
    pages,
  };
}
