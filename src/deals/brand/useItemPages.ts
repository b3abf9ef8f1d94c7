/*
 * Loads a product list page by page and joins the pages into one array with pictures resized to
 * 300 by 300.
 */
import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { resize } from '../../ui/resize';

interface Options {
  queryKey: QueryKey;
  enabled: boolean;
  load: (loadNum: number) => Promise<{ data?: LegacyItem[]; nextPage?: number | null }>;
}

/** All products of a REST list so far. Each page names the next one. */
export const useItemPages = ({ queryKey, enabled, load }: Options) =>
  useInfiniteQuery({
    queryKey,
    enabled,
    initialPageParam: 0,
    queryFn: ({ pageParam }) => load(pageParam),
    // Null, a missing value and 0 all end the list. 0 is the first page, so following it would
    // start the list again.
    getNextPageParam: ({ nextPage }) => nextPage || undefined,
    select: ({ pages }) =>
      pages.flatMap(({ data = [] }) =>
        data.map((item) => ({
          ...item,
          tabIndex: 0,
          mainImageUris: item.mainImageUris?.map((uri) => resize(uri, 300, 300)),
        })),
      ),
  });
