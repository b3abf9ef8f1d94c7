import { useMemo } from 'react';
import type { PagedList } from './PagedList';

const noProducts: never[] = [];

/** Returns `undefined` while the list loads, and an empty list if loading failed. */
export const useFirstProducts = <Product>({ items, state }: PagedList<Product>, maxCount: number) =>
  useMemo(
    () => items?.slice(0, maxCount) ?? (state === 'failed' ? noProducts : undefined),
    [items, state, maxCount],
  );
