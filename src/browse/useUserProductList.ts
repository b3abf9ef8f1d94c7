import { useMemo } from 'react';
import { type ListConnection, type LoadedList, loadedList } from './loadedList';
import { type ListLoader, useListLoader } from './useListLoader';

export interface UserProducts<Item> extends Omit<LoadedList<Item>, 'data'> {
  /** All that were loaded so far. */
  products: Item[];
  /** The `id` of the user record that holds the list. */
  userGlobalId: string;
}

interface Options<Node, Item> extends Omit<ListLoader<UserProducts<Item>>, 'loaded'> {
  userGlobalId?: string;
  connection?: ListConnection<Node> | null;
  /** The same function each time. */
  readItem: (node: Node) => Item;
}

/** Reports a list of the user's own products, whole, whenever anything has changed it, and offers its handle. */
export function useUserProductList<Node, Item>({
  userGlobalId,
  connection,
  readItem,
  ...loader
}: Options<Node, Item>) {
  const { hasNext } = loader;
  const loaded = useMemo(() => {
    const list = loadedList(connection, hasNext);
    if (!list || !userGlobalId) return null;
    const { data, ...rest } = list;
    return { ...rest, products: data.map(readItem), userGlobalId };
  }, [connection, userGlobalId, readItem, hasNext]);
  useListLoader({ ...loader, loaded });
}
