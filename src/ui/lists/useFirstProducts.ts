import { useMemo } from 'react';
import type { PagedList } from './PagedList';

const noProducts: never[] = [];

/**
 * Returns the first products of a list, for a single row of them. Returns `undefined` while they load, and an empty
 * list if loading failed.
 */
export const useFirstProducts = <Product>({ items, state }: PagedList<Product>, maxCount: number) =>
  useMemo(
    () => items?.slice(0, maxCount) ?? (state === 'failed' ? noProducts : undefined),
    [items, state, maxCount],
  );
