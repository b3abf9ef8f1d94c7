import { useMemo } from 'react';
import type { PagedList } from './PagedList';

const noProducts: never[] = [];

/** Returns `undefined` until products are loaded, and an empty list if loading them fails. */
export const useFirstProducts = <Product>({ items, state }: PagedList<Product>, maxCount: number) =>
  useMemo(
    () => items?.slice(0, maxCount) ?? (state === 'failed' ? noProducts : undefined),
    [items, state, maxCount],
  );
