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
  /** Made only when the product is seen. */
  record: () => SeenItem;
  /** Tells the log service, for lists that do not do so by themselves. */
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
  /** The list's label. */
  isFrom: string;
  /** A vertical list reads it when the screen gains or loses the focus, and not in between. */
  isViewable: boolean;
  /** A strip inside a screen: it starts and stops recording as soon as `isViewable` changes. */
  isHorizontal?: boolean;
  /** Of what came into view while the list was not recording, only the last report counts. */
  shouldKeepLastReportOnly?: boolean;
  getProducts: (row: Row, rowIndex: number) => ListedProduct[];
  /** One more rule for what counts as seen. */
  viewabilityConfigCallbackPair?: ViewabilityPair<Row>;
}

/**
 * Records in `ItemStore` which products of a list were seen, and until when. What comes into view while the list is
 * not recording is held back, and counts from the moment it does. Gives the list's
 * `viewabilityConfigCallbackPairs`, by which it reports that.
 */
export function useListImpressions<Row>(options: Options<Row>) {
  const { isHorizontal = false, isViewable } = options;
  const latestOptions = useRef(options);
  latestOptions.current = options;
  // Two lists may bear the same label.
  const [listKey] = useState(() => `${options.isFrom}${newId()}`);
  const pendingRecords = useRef<SeenItem[]>([]);
  const pendingLogs = useRef<(() => void)[]>([]);

  const isStripInView = isHorizontal && isViewable;
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: only a strip starts anew when it comes into view
    useCallback(() => {
      const { isFrom } = latestOptions.current;
      if (!isFrom) {
        const direction = isHorizontal ? 'Horizontal' : 'Vertical';
        ItemStore.setDebuggingAlertInfo(true, `${direction} Item List 에 isFrom 이 없습니다!`);
      }
      if (!latestOptions.current.isViewable) return;
      ItemStore.addIsFromToFocusedIsFromList(listKey);
      for (const record of pendingRecords.current) {
        ItemStore.addImpressionItems({ ...record, loggedAt: new Date(), isFrom });
      }
      pendingRecords.current = [];
      for (const log of pendingLogs.current) log();
      pendingLogs.current = [];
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
      // A report that only names what left empties a vertical list's records, and not those of a strip.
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
