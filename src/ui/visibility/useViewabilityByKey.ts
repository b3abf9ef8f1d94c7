import type { FlashListProps, ViewToken } from '@shopify/flash-list';
import { useEffect, useMemo, useRef } from 'react';

type Pairs<Item> = NonNullable<FlashListProps<Item>['viewabilityConfigCallbackPairs']>;

/** The rows that were last reported as visible. */
interface ReportedRows<Item> {
  indexes: number[];
  rows: Map<string, ViewToken<Item>>;
}

/**
 * Reports visible rows by their keys. FlashList tracks only positions, so it wouldn't report a product that replaces a
 * placeholder.
 */
export function useViewabilityByKey<Item>({
  data,
  keyExtractor,
  viewabilityConfigCallbackPairs: pairs,
}: Pick<FlashListProps<Item>, 'data' | 'keyExtractor' | 'viewabilityConfigCallbackPairs'>) {
  const reported = useRef<ReportedRows<Item>[]>([]);

  const report = (pairIndex: number, indexes: number[]) => {
    const previousRows = reported.current[pairIndex]?.rows ?? new Map<string, ViewToken<Item>>();
    const rows = new Map<string, ViewToken<Item>>();
    for (const index of indexes) {
      const item = data?.[index];
      // A list that became shorter can still report the positions of removed rows.
      if (item === undefined) continue;
      const key = keyExtractor?.(item, index) ?? String(index);
      rows.set(key, { index, isViewable: true, item, key, timestamp: Date.now() });
    }
    reported.current[pairIndex] = { indexes, rows };
    const changed = [
      ...[...rows.values()].filter(({ key }) => !previousRows.has(key)),
      ...[...previousRows.values()]
        .filter(({ key }) => !rows.has(key))
        .map((row) => ({ ...row, isViewable: false })),
    ];
    if (changed.length) {
      pairs?.[pairIndex]?.onViewableItemsChanged?.({ viewableItems: [...rows.values()], changed });
    }
  };
  const latestReport = useRef(report);
  latestReport.current = report;

  // biome-ignore lint/correctness/useExhaustiveDependencies: new data can replace visible rows
  useEffect(() => {
    const timers = pairs?.map(({ viewabilityConfig }, pairIndex) =>
      setTimeout(() => {
        const indexes = reported.current[pairIndex]?.indexes;
        if (indexes) latestReport.current(pairIndex, indexes);
      }, viewabilityConfig?.minimumViewTime ?? 0),
    );
    return () => timers?.forEach(clearTimeout);
  }, [data]);

  return useMemo(
    () =>
      pairs?.map(({ viewabilityConfig }, pairIndex): Pairs<Item>[number] => ({
        viewabilityConfig,
        onViewableItemsChanged: ({ viewableItems }) =>
          latestReport.current(
            pairIndex,
            viewableItems.map(({ index }) => index ?? -1),
          ),
      })),
    [pairs],
  );
}
