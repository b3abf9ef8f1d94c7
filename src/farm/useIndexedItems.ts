import type { QueryKey } from '@tanstack/react-query';
import { useRef } from 'react';
import { productPages } from '../catalog/legacy/productPages';
import type { LegacyItem } from '../net/records/LegacyItem';
import { useRestList } from '../ui/lists/useRestList';

const pageSize = 16;
/** So many pages without a single product are skipped at once. */
const mostPages = 5;

interface Answer<Data> {
  status?: number;
  data?: Data;
}

interface Options<Entry> {
  queryKey: QueryKey;
  /** Names all products. */
  loadEntries: () => Promise<Answer<readonly Entry[]> | undefined>;
  loadItems: (entries: readonly Entry[]) => Promise<Answer<LegacyItem[]> | undefined>;
}

/** A list whose service first names all products and then gives them slice by slice, as far as they are still there. */
export function useIndexedItems<Entry>({ queryKey, loadEntries, loadItems }: Options<Entry>) {
  const entries = useRef<readonly Entry[]>([]);
  return useRestList({
    queryKey,
    load: productPages(async (start) => {
      if (start === 0) {
        const answer = await loadEntries();
        if (answer?.status !== 200) return undefined;
        entries.current = answer.data ?? [];
      }
      const all = entries.current;
      const found = new Map<string, LegacyItem>();
      let next = start;
      let hasFailed = false;
      for (let page = 0; page < mostPages && next < all.length && !found.size; page++) {
        const answer = await loadItems(all.slice(next, next + pageSize));
        hasFailed ||= !answer;
        for (const item of answer?.data ?? []) if (!found.has(item._id)) found.set(item._id, item);
        next += pageSize;
      }
      // What failed is skipped as well, unless there is nothing else to show.
      if (hasFailed && !found.size) return undefined;
      return {
        status: 200,
        data: [...found.values()],
        nextPage: next < all.length ? next : undefined,
      };
    }),
  });
}
