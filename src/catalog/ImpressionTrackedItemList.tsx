import type { FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { newId } from '../platform/newId';
import { GoShoppingButton } from '../ui/buttons/GoShoppingButton';
import { ListStateView } from '../ui/lists/ListStateView';
import { MyOrderEmptyViewComponent } from '../ui/lists/MyOrderEmptyViewComponent';
import { listStatePropsOf, type PagedList } from '../ui/lists/PagedList';
import { Divider } from '../ui/screens/Divider';
import { MyInfoTitleText } from '../ui/screens/MyInfoTitleText';
import { CatalogProductList } from './CatalogProductList';
import { createSectionRow } from './catalogRows';
import { ListWithScrollToTop } from './ListWithScrollToTop';
import { NonRecyclingListWithScrollToTop } from './NonRecyclingListWithScrollToTop';
import { useListImpressions } from './useListImpressions';

interface Tracked {
  _id: string;
  itemInfo: { _id?: string; itemId?: string; itemTitle?: string };
}

interface Props<Entry> {
  list: PagedList<Entry>;
  renderEntry: (entry: Entry) => ReactNode;
  placeholder?: ReactNode;
  emptyText?: string;
  header?: ReactElement;
  /**
   * The list's name in impression records. If the name contains "MyOrder_", a short list also shows recommended
   * products.
   */
  isFrom: string;
  /** If true, rows aren't recycled, and `onRefresh`, `refreshing` and `flatListRef` are ignored. */
  hasRowActions?: boolean;
  onRefresh?: () => void;
  refreshing?: boolean;
  flatListRef?: (list: FlashListRef<Entry> | null) => void;
}

const noEntries: never[] = [];

const maxOrdersForRecommendations = 2;

/** A list of orders or feed entries. Records which products the user has seen. */
export const ImpressionTrackedItemList = <Entry extends Tracked>(props: Props<Entry>) =>
  props.isFrom.includes('MyOrder_') &&
  (props.list.items ?? noEntries).length <= maxOrdersForRecommendations ? (
    <Recommendations {...props} />
  ) : (
    <PlainList {...props} />
  );

function Recommendations<Entry extends Tracked>({
  list,
  renderEntry,
  header,
  isFrom,
}: Props<Entry>) {
  const { items: entries = noEntries, state } = list;
  const [queryKey, setQueryKey] = useState(newId);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `renderEntry` renders the same rows
  const headerSections = useMemo(
    () => [
      createSectionRow('orderTabExplain', entries.length > 0 && header),
      createSectionRow(
        'orders',
        <>
          {entries.map((entry) => (
            <View key={entry._id}>{renderEntry(entry)}</View>
          ))}
          {state === 'loading' || state === 'failed' ? (
            <ListStateView {...listStatePropsOf(list)} />
          ) : (
            !entries.length && (
              <>
                <MyOrderEmptyViewComponent />
                <Divider />
              </>
            )
          )}
        </>,
      ),
      createSectionRow(
        'myInfoTitleText',
        <MyInfoTitleText fontSize={18} text="주미보 추천 상품" />,
      ),
    ],
    [entries, state],
  );
  const detailParams = useMemo(
    () => ({ isFrom, enteringComponent: isFrom, initialComponent: isFrom }),
    [isFrom],
  );
  return (
    <CatalogProductList
      detailParams={detailParams}
      headerSections={headerSections}
      largeCategoryId={-1}
      mediumCategoryId={-1}
      onRefresh={() => setQueryKey(newId())}
      queryKey={queryKey}
      queryVariables={{ isFrom, enteringComponent: isFrom, initialComponent: '' }}
    />
  );
}

function PlainList<Entry extends Tracked>({
  list,
  renderEntry,
  placeholder,
  emptyText,
  header,
  isFrom,
  hasRowActions = false,
  onRefresh,
  refreshing,
  flatListRef,
}: Props<Entry>) {
  const viewabilityConfigCallbackPairs = useListImpressions<Entry>({
    isFrom,
    isViewable: true,
    shouldKeepLastReportOnly: true,
    getProducts: ({ itemInfo }, index) => {
      const itemId = itemInfo.itemId ?? itemInfo._id ?? '';
      const itemTitle = itemInfo.itemTitle ?? '';
      return [
        {
          itemId,
          index,
          record: () => ({ index, itemId, itemTitle, loggedAt: new Date(), isFrom }),
        },
      ];
    },
  });
  const listProps = {
    data: list.items,
    ItemSeparatorComponent: Gap,
    keyExtractor: ({ _id }: Entry) => _id,
    ListFooterComponent: (
      <ListStateView
        {...listStatePropsOf(list)}
        emptyText={emptyText}
        placeholder={placeholder}
        emptyAction={<GoShoppingButton />}
      />
    ),
    ListHeaderComponent: header,
    onEndReached: list.loadMore,
    onEndReachedThreshold: 1,
    renderItem: ({ item }: { item: Entry }) => <View key={item._id}>{renderEntry(item)}</View>,
    viewabilityConfigCallbackPairs,
  };
  return hasRowActions ? (
    <NonRecyclingListWithScrollToTop {...listProps} />
  ) : (
    <ListWithScrollToTop
      {...listProps}
      flashListRef={flatListRef}
      onRefresh={onRefresh}
      refreshing={refreshing}
    />
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({ gap: { height: 8 } });
