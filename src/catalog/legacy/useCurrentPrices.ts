import { useCallback, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { useRefetchWhenStale } from '../../ui/loading/useRefetchWhenStale';
import { useTimeDealTimeState } from '../../ui/timers/useServerTime';
import { withCurrentPrice } from './ItemInfoFormulator';

type Product = Pick<LegacyItem, '_id' | 'itemId'>;

const maxIdsPerRequest = 100;
const productIdOf = ({ itemId, _id }: Product) => itemId ?? _id;

/** Returns `undefined` if a request failed. */
async function fetchItems(products: readonly Product[]) {
  const ids = [...new Set(products.map(productIdOf))];
  const items = new Map<string, LegacyItem>();
  for (let start = 0; start < ids.length; start += maxIdsPerRequest) {
    const response = await BackendApis.getItemsInfo(ids.slice(start, start + maxIdsPerRequest));
    if (!response) return undefined;
    for (const item of onlyRecords(response, '_id') ?? []) items.set(item._id, item);
  }
  return items;
}

/**
 * Loads the prices and badges of displayed REST products again at the full hour, when deals begin and end. Doesn't
 * refetch the list, because its rows must not move while the user looks at them.
 *
 * Returns a function that returns a product with its current price. Pass it the same objects that `products` contains,
 * not copies.
 */
export function useCurrentPrices(products: readonly Product[] | undefined) {
  const [updates, setUpdates] = useState<ReadonlyMap<Product, Product>>(new Map());
  const getCurrent = useCallback(
    <Item extends Product>(product: Item) => (updates.get(product) as Item | undefined) ?? product,
    [updates],
  );
  useRefetchWhenStale(async (hasResumed) => {
    // After a long time in the background, the list itself refetches its products. Without an update, that is enough. With
    // one, `getCurrent` would still return the older price.
    const isListRefetching = hasResumed && !updates.size;
    if (!products?.length || isListRefetching) return true;
    const items = await fetchItems(products);
    if (!items) return false;
    setUpdates(
      new Map(
        products.map((product) => {
          const item = items.get(productIdOf(product));
          return [product, item ? withCurrentPrice(product, item) : getCurrent(product)];
        }),
      ),
    );
    return true;
  }, useTimeDealTimeState());
  return getCurrent;
}
