import { useMemo } from 'react';
import type { PagedList } from './PagedList';

const noProducts: never[] = [];

/** The head of a list, for a row. It is undefined while the row has to wait, and empty where the list is missing. */
export const useFirstProducts = <Product>({ items, state }: PagedList<Product>, maxCount: number) =>
  useMemo(
    () => items?.slice(0, maxCount) ?? (state === 'failed' ? noProducts : undefined),
    [items, state, maxCount],
  );
