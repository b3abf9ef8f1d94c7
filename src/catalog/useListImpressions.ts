import { useIsFocused } from '@react-navigation/native';
import type { ViewToken } from '@shopify/flash-list';
import { useCallback, useEffect, useRef, useState } from 'react';
import { newId } from '../platform/newId';
import type { SeenItem } from '../stores/ImpressionItem';
import { ItemStore } from '../stores/ItemStore';

export interface ListedProduct {
  itemId: string;
  index: number;
  /** Made only when the product is seen. */
  record: () => SeenItem;
}

interface Options<Row> {
  /** The list's label. */
  isFrom: string;
  /** Read when the screen gains or loses the focus, not in between. */
  isViewable: boolean;
  productsOf: (row: Row) => ListedProduct[];
}

/**
 * Records in `ItemStore` which products of a list were seen, and until when. What comes into view while another screen
 * is in front is held back and counts from the moment the user returns. Gives the handler of the list's viewability
 * reports, which stays the same: lists refuse a new one.
 */
export function useListImpressions<Row>(options: Options<Row>) {
  const isFocused = useIsFocused();
  const latest = useRef(options);
  latest.current = options;
  // Two lists may bear the same label.
  const [listKey] = useState(() => `${options.isFrom}${newId()}`);
  const held = useRef<SeenItem[]>([]);

  useEffect(() => {
    const { isFrom, isViewable } = latest.current;
    if (!isFocused) return;
    if (!isFrom) {
      ItemStore.setDebuggingAlertInfo(true, 'Vertical Item List 에 isFrom 이 없습니다!');
    }
    if (!isViewable) return;
    ItemStore.addIsFromToFocusedIsFromList(listKey);
    for (const record of held.current) {
      ItemStore.addImpressionItems({ ...record, loggedAt: new Date(), isFrom });
    }
    held.current = [];
    return () => {
      ItemStore.removeIsFromFromFocusedIsFromList(listKey);
      ItemStore.recordImpressionItemLingerTimeByIsFrom(latest.current.isFrom);
    };
  }, [isFocused, listKey]);

  return useCallback(
    ({ changed }: { changed: ViewToken<Row>[] }) => {
      const isActive = ItemStore.focusedIsFromList.includes(listKey);
      for (const { item, isViewable } of changed) {
        // The list also reports places that no longer hold a row.
        if (!item) continue;
        for (const { itemId, index, record } of latest.current.productsOf(item)) {
          if (isViewable && isActive) ItemStore.addImpressionItems(record());
          else if (isViewable) held.current.push(record());
          else if (isActive) ItemStore.recordImpressionItemLingerTime(itemId, index, new Date());
        }
      }
    },
    [listKey],
  );
}
