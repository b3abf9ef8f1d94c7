/*
 * Draws a paged product list in two columns, with sections above and custom cards in between. The
 * category and `queryKey` become query variables for `useCards`; its cards are joined by
 * skeletons, normalized into rows and drawn by `CatalogListRow`, which calls back to `renderCard`.
 * Scroll and layout events pass through the intersection observer on their way to the list. A pull
 * only calls `onRefresh`: the reload starts when the parent answers with a new `queryKey`.
 */
import type { FlashListRef, ListRenderItemInfo } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import {
  type ReactElement,
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { ItemStore } from '../stores/ItemStore';
import { useStateChanged } from '../ui/hooks/useStateChanged';
import type { BaseRecyclingListProps } from '../ui/lists/BaseRecyclingList';
import type { PagedList } from '../ui/lists/PagedList';
import { PagedListFooter } from '../ui/lists/PagedListFooter';
import { IntersectionObserverProvider } from '../ui/visibility/IntersectionObserverProvider';
import type { useCatalogImpression_CatalogCard$key } from './__generated__/useCatalogImpression_CatalogCard.graphql';
import type { useGetImpressionDataFormatter_CatalogCard$key } from './__generated__/useGetImpressionDataFormatter_CatalogCard.graphql';
import { CatalogListRow } from './CatalogListRow';
import type {
  CardNode,
  CustomCatalogCard,
  ListRow,
  RowRenderInfo,
  SectionRow,
} from './catalogRows';
import { PurchaseRewardIndicateButtonWithScrolltoTop } from './PurchaseRewardIndicateButtonWithScrolltoTop';
import { TypedVerticalListWithHeaderV3 } from './TypedVerticalListWithHeaderV3';
import {
  type CatalogQuery,
  type CatalogQueryVariables,
  toCatalogQueryVariables,
} from './toCatalogQueryVariables';
import { useCatalogImpression } from './useCatalogImpression';
import { useItemsWithSkeletons } from './useItemsWithSkeletons';
import { useNormalizeCatalogItemList } from './useNormalizeCatalogItemList';
import { useTypedVerticalListWithHeaderV3 } from './useTypedVerticalListWithHeaderV3';

/**
 * The impression hooks read these fragments, so a query whose cards don't spread them fails to
 * type-check.
 */
type LoggedCard = CardNode &
  useCatalogImpression_CatalogCard$key &
  useGetImpressionDataFormatter_CatalogCard$key;

export type CatalogGridHandle = Pick<FlashListRef<unknown>, 'scrollToOffset'>;

/** A card that the screen inserts among the products. */
interface CustomCatalogItem {
  /** Cell index in the grid, from 0. */
  index: number;
  render: (info: RowRenderInfo) => ReactNode;
}

/**
 * Leaves out the list props that the grid computes itself or declares again with its own meaning.
 * The others go on to the list.
 */
export interface CatalogListProps<Card>
  extends Omit<CatalogQuery, 'queryKey'>,
    Omit<
      BaseRecyclingListProps<ListRow<Card>>,
      'data' | 'renderItem' | 'onRefresh' | 'refreshing' | 'ref' | 'children'
    > {
  /** A new key reloads the list. `undefined` loads nothing. */
  queryKey?: string;
  headerSections?: SectionRow[];
  customCatalogItems?: CustomCatalogItem[];
  /** The row numbers in logs start from this number. */
  rowsAbove?: number;
  /** Called on pull-to-refresh. To reload the list, pass a new `queryKey`. */
  onRefresh?: () => void;
  /**
   * Not called for an empty list.
   */
  onInitialDataLoaded?: (cards: readonly Card[]) => void;
  /** Elements that float in front of the list. */
  children?: ReactNode;
  ref?: Ref<CatalogGridHandle | null>;
}

interface Props<Card> extends CatalogListProps<Card> {
  /** A hook. Pass the same function in each render. */
  useCards: (variables: CatalogQueryVariables | undefined) => PagedList<Card>;
  /** Must be memoized, or all rows re-render. */
  renderCard: (card: Card, position: { row: number; column: number }) => ReactNode;
  /** Must be memoized, or all rows re-render. */
  placeholder: ReactElement;
  /** The list's name in impression records. */
  isFrom?: string;
  initialComponent?: string | null;
}

/**
 * `CatalogListRow` has its own constant of 2 for the layout, so change both together.
 */
const numColumns = 2;
/**
 * Multiples of `numColumns`, so that skeletons fill whole rows: 6 cells make three rows and 4 make
 * two.
 */
const placeholders = { first: 6, next: 4 };

/** A two-column product grid. The parent provides the query and the cards. */
export const CatalogGrid = observer(
  <Card extends LoggedCard>({
    useCards,
    renderCard,
    placeholder,
    isFrom = '',
    initialComponent,
    largeCategoryId,
    mediumCategoryId,
    queryKey,
    queryVariables,
    headerSections,
    customCatalogItems,
    onRefresh,
    onInitialDataLoaded,
    onScroll,
    onLayout,
    onContentSizeChange,
    children,
    ref,
    ...listProps
  }: Props<Card>) => {
    const list = useRef<FlashListRef<ListRow<Card>>>(null);
    // Has no dependency array, so the parent's ref is set again after each render and follows the
    // current list instance.
    useImperativeHandle(ref, () => list.current as CatalogGridHandle);

    // Keeps the first value of `journeyBlock`, because a later value would reload the list.
    const listKey = `${largeCategoryId}:${mediumCategoryId}:${queryKey}`;
    // With category 3 and key `a`, the name is `3:undefined:a`. Only a change in one of the three
    // parts reads the store again.
    const journeyBlock = useStableValue(listKey, () => ItemStore.journeyBlock);
    const cards = useCards(
      queryKey
        ? toCatalogQueryVariables(
            { largeCategoryId, mediumCategoryId, queryKey, queryVariables },
            journeyBlock,
          )
        : undefined,
    );
    const { items: loaded, state } = cards;
    const items = useItemsWithSkeletons(cards, placeholders);

    // An empty array is truthy, so a list that loaded with no products doesn't count as a first
    // load.
    const isFirstLoading = !loaded && state === 'loading';
    // Remembers where the user pulled, so that the spinner appears for a pull and not for a change
    // of category. After a pull in category 3, the reload shows the spinner; moving on to category
    // 4 shows only skeletons.
    const [refreshedCategory, setRefreshedCategory] = useState<number>();
    const refresh = () => {
      // The first page is still on its way, so a pull now would only restart it.
      if (isFirstLoading) return;
      setRefreshedCategory(largeCategoryId);
      onRefresh?.();
    };

    // Only the large category counts here: a new medium category or `queryKey` doesn't scroll the
    // list.
    useStateChanged(largeCategoryId, () =>
      list.current?.scrollToOffset({ offset: 0, animated: true }),
    );

    const hasCards = Boolean(loaded?.length);
    // biome-ignore lint/correctness/useExhaustiveDependencies: called for the first page only
    useEffect(() => {
      // Further pages change neither dependency: going from 20 to 30 cards leaves `hasCards` true,
      // so the callback isn't repeated. A new `listKey` runs the effect again.
      if (loaded?.length) onInitialDataLoaded?.(loaded);
    }, [listKey, hasCards]);
    // Waits for real products, so custom cards don't appear among the first skeletons or in an
    // empty list.
    const customCards = useMemo(
      () => (hasCards ? customCatalogItems?.map(customCard) : undefined),
      [hasCards, customCatalogItems],
    );
    const rows = useNormalizeCatalogItemList<Card>({
      items,
      customCards,
      headerSections,
      numColumns,
    });

    const { onViewableItemsChanged } = useCatalogImpression<Card>({
      initialComponent,
      isFrom,
      type: 'recommendation_vertical',
    });
    const typedListProps = useTypedVerticalListWithHeaderV3<Card>({
      data: rows,
      context: { isFrom, isLoggingMetaData: true, isViewable: true },
      viewabilityConfigCallbackPair: onViewableItemsChanged,
    });

    // `row` is the index in the list's data, where sections count as rows too. The callback
    // changes only with `placeholder` or `renderCard`, which is why both must be memoized.
    const renderItem = useCallback(
      (row: ListRenderItemInfo<ListRow<Card>>) => (
        <CatalogListRow
          {...row}
          placeholder={placeholder}
          renderCard={({ item }, column) => renderCard(item, { row: row.index, column })}
        />
      ),
      [placeholder, renderCard],
    );

    // The order of the spreads matters, as later props win. `onScroll`, `onLayout` and
    // `onContentSizeChange` were taken out of `listProps` for the provider, and its
    // `scrollViewProps` come last so that the list uses its handlers.
    return (
      <View style={styles.whole}>
        <IntersectionObserverProvider
          onContentSizeChange={onContentSizeChange}
          onLayout={onLayout}
          onScroll={onScroll}
        >
          {({ scrollViewProps }) => (
            <TypedVerticalListWithHeaderV3<ListRow<Card>>
              {...listProps}
              {...typedListProps}
              {...scrollViewProps}
              flashListRef={list}
              ListFooterComponent={
                <PagedListFooter
                  emptyText="아직 준비된 상품이 없어요."
                  list={cards}
                  morePlaceholder={null}
                />
              }
              onEndReached={cards.loadMore}
              onEndReachedThreshold={0.1}
              onRefresh={refresh}
              refreshing={isFirstLoading && refreshedCategory === largeCategoryId}
              renderItem={renderItem}
            >
              <PurchaseRewardIndicateButtonWithScrolltoTop bottom={24} flatListRef={list} visible />
            </TypedVerticalListWithHeaderV3>
          )}
        </IntersectionObserverProvider>
        {children}
      </View>
    );
  },
);

/**
 * Wraps the screen's `render` in the shape that `CatalogListRow` expects of a cell that is neither
 * product nor skeleton. The row builds its key from `cardType` and `index`, so index 5 gives
 * `UNKNOWN_5`.
 */
const customCard = ({ index, render }: CustomCatalogItem): CustomCatalogCard => ({
  type: 'CUSTOM_CATALOG_CARD',
  cardType: 'UNKNOWN',
  index,
  meta: { render },
});

/** Calls `getValue` again only when `name` changes. */
function useStableValue<Value>(name: string, getValue: () => Value): Value {
  // A ref and not state, because the new value is needed in this same render and must not cause
  // another one.
  const cached = useRef<{ name: string; value: Value }>(null);
  // The first render finds null, whose `name` reads as undefined and differs from any string, so
  // the value is always set before the return.
  if (cached.current?.name !== name) cached.current = { name, value: getValue() };
  return cached.current.value;
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
