import type { QueryKey } from '@tanstack/react-query';
import { useRef } from 'react';
import { createProductListPageLoader } from '../catalog/legacy/createProductListPageLoader';
import type { LegacyItem } from '../net/records/LegacyItem';
import type { ServiceResponse } from '../net/service';
import { unwrap } from '../net/unwrap';
import { useRestList } from '../ui/lists/useRestList';

const pageSize = 16;
const maxEmptyPages = 5;

interface Options<Entry> {
  queryKey: QueryKey;
  /** Loads a short entry for each product. */
  loadIndex: () => Promise<ServiceResponse<readonly Entry[]> | undefined>;
  loadItems: (entries: readonly Entry[]) => Promise<ServiceResponse<LegacyItem[]> | undefined>;
}

/** Loads an index of all products first, and then the products page by page. */
export function useIndexedItems<Entry>({ queryKey, loadIndex, loadItems }: Options<Entry>) {
  const entries = useRef<readonly Entry[]>([]);
  return useRestList({
    queryKey,
    load: createProductListPageLoader(async (start) => {
      if (start === 0) entries.current = (await unwrap(loadIndex())).data ?? [];
      const all = entries.current;
      const loadedItems = new Map<string, LegacyItem>();
      let next = start;
      let hasFailed = false;
      for (let page = 0; page < maxEmptyPages && next < all.length && !loadedItems.size; page++) {
        const request = loadItems(all.slice(next, next + pageSize));
        const response = await unwrap(request).catch(() => undefined);
        hasFailed ||= !response;
        for (const item of response?.data ?? [])
          if (!loadedItems.has(item._id)) loadedItems.set(item._id, item);
        next += pageSize;
      }
      // Reports a failure only if this call has loaded no products.
      if (hasFailed && !loadedItems.size) return undefined;
      return {
        status: 200,
        data: [...loadedItems.values()],
        nextPage: next < all.length ? next : undefined,
      };
    }),
  });
}
