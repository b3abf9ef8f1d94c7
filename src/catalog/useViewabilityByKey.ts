import type { FlashListProps, FlashListRef, ViewToken } from '@shopify/flash-list';
import { type RefObject, useEffect, useRef } from 'react';

type Pairs<Item> = NonNullable<FlashListProps<Item>['viewabilityConfigCallbackPairs']>;

/**
 * The list follows places, not rows: a product that takes a placeholder's place would never count as seen, and one
 * that gives way to another would leave under the other's name. This follows the rows by their keys.
 */
export function useViewabilityByKey<Item>(
  list: RefObject<FlashListRef<Item> | null>,
  data: FlashListProps<Item>['data'],
  pairs: Pairs<Item> | undefined,
): Pairs<Item> | undefined {
  const seen = useRef<Map<string, ViewToken<Item>>[]>([]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other rows may stand in the places already reported
  useEffect(() => list.current?.recomputeViewableItems(), [data, list]);

  return pairs?.map(({ viewabilityConfig, onViewableItemsChanged }, rule) => ({
    viewabilityConfig,
    onViewableItemsChanged: (info) => {
      const before = seen.current[rule] ?? new Map();
      // A list that has become shorter also reports places that no longer hold a row.
      const viewableItems = info.viewableItems.filter(({ item }) => item !== undefined);
      const now = new Map(viewableItems.map((token) => [token.key, token]));
      seen.current[rule] = now;
      const changed = [
        ...viewableItems.filter(({ key }) => !before.has(key)),
        ...[...before.values()]
          .filter(({ key }) => !now.has(key))
          .map((token) => ({ ...token, isViewable: false })),
      ];
      if (changed.length) onViewableItemsChanged?.({ viewableItems, changed });
    },
  }));
}
