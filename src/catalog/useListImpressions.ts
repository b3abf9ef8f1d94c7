import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useRef, useState } from 'react';
import type { ViewabilityConfig, ViewToken } from 'react-native';
import { newId } from '../platform/newId';
import type { SeenItem } from '../stores/ImpressionItem';
import { ItemStore } from '../stores/ItemStore';
import { IMPRESSION_VIEWABILITY_CONFIG } from './IMPRESSION_VIEWABILITY_CONFIG';

export interface ListedProduct {
  itemId: string;
  index: number;
  record: () => SeenItem;
  /** Sends the product to the analytics service, in addition to `record`. */
  log?: () => void;
}

export interface ViewabilityPair<Row> {
  viewabilityConfig: ViewabilityConfig;
  onViewableItemsChanged: (report: {
    viewableItems: ViewToken<Row>[];
    changed: ViewToken<Row>[];
  }) => void;
}

interface Options<Row> {
  isFrom: string;
  /** Whether the list is on the screen. Vertical lists check this only when the screen gains focus. */
  isViewable: boolean;
  isHorizontal?: boolean;
  shouldKeepLastReportOnly?: boolean;
  getProducts: (row: Row, rowIndex: number) => ListedProduct[];
  /** An additional viewability callback, with its own thresholds. */
  viewabilityConfigCallbackPair?: ViewabilityPair<Row>;
}

/**
 * Records in `ItemStore` which products of a list were seen. Returns the list's `viewabilityConfigCallbackPairs`. Most
 * lists use a hook for their kind of row, such as `useProductListImpression`.
 */
export function useListImpressions<Row>(options: Options<Row>) {
  const { isHorizontal = false, isViewable } = options;
  const latestOptions = useRef(options);
  latestOptions.current = options;
  // Unique, because several lists may have the same `isFrom`.
  const [listKey] = useState(() => `${options.isFrom}${newId()}`);
  const pendingRecords = useRef<SeenItem[]>([]);
  const pendingLogs = useRef<(() => void)[]>([]);

  const isStripInView = isHorizontal && isViewable;
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: `isStripInView` restarts the recording
    useCallback(() => {
      const { isFrom } = latestOptions.current;
      if (!isFrom) {
        const direction = isHorizontal ? 'Horizontal' : 'Vertical';
        ItemStore.setDebuggingAlertInfo(true, `${direction} Item List 에 isFrom 이 없습니다!`);
      }
      if (!latestOptions.current.isViewable) return;
      ItemStore.addIsFromToFocusedIsFromList(listKey);
      // Waits, because `useScreenTracking` updates `currentScreenName` and `previousIsFrom` after this effect.
      Promise.resolve().then(() => {
        for (const record of pendingRecords.current) {
          ItemStore.addImpressionItems({ ...record, loggedAt: new Date(), isFrom });
        }
        pendingRecords.current = [];
        for (const log of pendingLogs.current) log();
        pendingLogs.current = [];
      });
      return () => {
        ItemStore.removeIsFromFromFocusedIsFromList(listKey);
        ItemStore.recordImpressionItemLingerTimeByIsFrom(latestOptions.current.isFrom);
      };
    }, [isStripInView, isHorizontal, listKey]),
  );

  const onViewableItemsChanged = useCallback(
    ({ changed }: { changed: ViewToken<Row>[] }) => {
      const { getProducts, shouldKeepLastReportOnly } = latestOptions.current;
      const isRecording = ItemStore.focusedIsFromList.includes(listKey);
      const isNewBatch = !isHorizontal || changed.some((row) => row.isViewable);
      if (!isRecording && shouldKeepLastReportOnly && isNewBatch) pendingRecords.current = [];
      for (const { item, index: rowIndex, isViewable: isSeen } of changed) {
        for (const { itemId, index, record, log } of getProducts(item, rowIndex ?? 0)) {
          if (isSeen && isRecording) {
            ItemStore.addImpressionItems(record());
            log?.();
          } else if (isSeen) {
            pendingRecords.current.push(record());
            if (log) pendingLogs.current.push(log);
          } else if (isRecording) {
            ItemStore.recordImpressionItemLingerTime(itemId, index, new Date());
          }
        }
      }
    },
    [isHorizontal, listKey],
  );
  const { viewabilityConfigCallbackPair: customPair } = options;
  return useMemo(
    () => [
      { viewabilityConfig: IMPRESSION_VIEWABILITY_CONFIG, onViewableItemsChanged },
      ...(customPair ? [customPair] : []),
    ],
    [onViewableItemsChanged, customPair],
  );
}
