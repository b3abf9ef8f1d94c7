import { useMemo } from 'react';
import { type ListLoader, useListLoader } from '../ui/lists/useListLoader';
import { type CatalogLoadState, type Paging, usePages } from '../ui/lists/usePages';

export interface UserProducts<Item> extends Omit<CatalogLoadState<Item>, 'data'> {
  /** All that were loaded so far. */
  products: Item[];
  /** The `id` of the user record that holds the list. */
  userGlobalId: string;
}

interface Options<Node, Item>
  extends Omit<ListLoader<UserProducts<Item>>, 'loaded' | 'loadNext'>,
    Paging<Node> {
  userGlobalId?: string;
  /** The same function each time. */
  readItem: (node: Node) => Item;
}

/** Reports a list of the user's own products, whole, whenever anything has changed it, and offers its handle. */
export function useUserProductList<Node, Item>({
  userGlobalId,
  readItem,
  ...loader
}: Options<Node, Item>) {
  const { pages, loadNext } = usePages(loader);
  const loaded = useMemo(() => {
    if (!pages || !userGlobalId) return null;
    const { data, ...rest } = pages;
    return { ...rest, products: data.map(readItem), userGlobalId };
  }, [pages, userGlobalId, readItem]);
  useListLoader({ ...loader, loadNext, loaded });
}
