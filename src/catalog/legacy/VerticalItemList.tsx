import type { FlashListRef, ListRenderItemInfo } from '@shopify/flash-list';
import { type ReactNode, type Ref, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LegacyItem } from '../../net/records/LegacyItem';
import type { BaseRecyclingListProps } from '../../ui/lists/BaseRecyclingList';
import { EmptyItemComponent } from '../../ui/lists/EmptyItemComponent';
import { ListWithScrollToTop } from '../ListWithScrollToTop';
import { useItemListImpressions } from './useItemListImpressions';

interface Row {
  firstIndex: number;
  items: readonly (LegacyItem | undefined)[];
}

interface Props
  extends Omit<BaseRecyclingListProps<Row>, 'data' | 'renderItem' | 'numColumns' | 'ref'> {
  /** While `data` is `undefined`, the list shows placeholders. */
  data?: readonly LegacyItem[];
  mainDataRenderFunction: (item: LegacyItem, isFrom: string, index: number) => ReactNode;
  /** Renders a placeholder. */
  EmptyComponent?: (index: number) => ReactNode;
  /** The list's name in impression records. */
  isFrom: string;
  numColumns?: 1 | 2;
  flatListRef?: Ref<FlashListRef<Row> | null>;
  /** Adds price, badges and so on to impression records. */
  isLoggingMetaData?: boolean;
}

const placeholders = [undefined, undefined, undefined, undefined];

/** A list of `LegacyItem` products, in one or two columns. */
export function VerticalItemList({
  data,
  mainDataRenderFunction,
  isFrom,
  numColumns = 1,
  EmptyComponent = (index) => (
    <EmptyItemComponent
      index={index}
      key={index}
      type={numColumns === 1 ? 'oneColumn' : 'twoColumn'}
    />
  ),
  flatListRef,
  isLoggingMetaData,
  onEndReached,
  ...listProps
}: Props) {
  const items: readonly (LegacyItem | undefined)[] = data ?? placeholders;
  const rows = useMemo(
    () =>
      Array.from(
        { length: Math.ceil(items.length / numColumns) },
        (_, row): Row => ({
          firstIndex: row * numColumns,
          items: items.slice(row * numColumns, (row + 1) * numColumns),
        }),
      ),
    [items, numColumns],
  );
  const viewabilityConfigCallbackPairs = useItemListImpressions<Row>({
    isFrom,
    isViewable: true,
    isLoggingMetaData,
    getItems: ({ items: rowItems, firstIndex }) => ({ items: rowItems, firstIndex }),
  });
  return (
    <ListWithScrollToTop<Row>
      onEndReachedThreshold={1}
      scrollEventThrottle={16}
      {...listProps}
      data={rows}
      flashListRef={flatListRef}
      keyExtractor={({ firstIndex, items: [first] }) => `${firstIndex}_${first?._id}`}
      onEndReached={data?.length ? onEndReached : undefined}
      renderItem={({ item: { firstIndex, items: cells } }: ListRenderItemInfo<Row>) => (
        <View style={numColumns > 1 && styles.row}>
          {cells.map((item, column) =>
            item
              ? mainDataRenderFunction(item, isFrom, firstIndex + column)
              : EmptyComponent(firstIndex + column),
          )}
        </View>
      )}
      viewabilityConfigCallbackPairs={viewabilityConfigCallbackPairs}
    />
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
