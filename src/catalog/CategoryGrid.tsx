import type { FlashListRef, ListRenderItemInfo } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import {
  type ComponentType,
  type ReactElement,
  type ReactNode,
  type Ref,
  useCallback,
  useImperativeHandle,
  useMemo,
  useRef,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { ItemStore } from '../stores/ItemStore';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import type { BaseRecyclingListProps } from '../ui/lists/BaseRecyclingList';
import { IntersectionObserverProvider } from '../ui/lists/IntersectionObserverProvider';
import { ListState } from '../ui/lists/ListState';
import { NextPage } from '../ui/lists/NextPage';
import type { CatalogLoadState } from '../ui/lists/usePages';
import { Suspense } from '../ui/Suspense';
import { useStateChanged } from '../ui/useStateChanged';
import type { useCatalogImpression_CatalogCard$key } from './__generated__/useCatalogImpression_CatalogCard.graphql';
import type { useGetImpressionDataFormatter_CatalogCard$key } from './__generated__/useGetImpressionDataFormatter_CatalogCard.graphql';
import { CatalogListRow } from './CatalogListRow';
import type { CardNode, CustomCatalogCard, DrawingPlace, ListRow, SectionRow } from './catalogRows';
import { PurchaseRewardIndicateButtonWithScrolltoTop } from './PurchaseRewardIndicateButtonWithScrolltoTop';
import { TypedVerticalListWithHeaderV3 } from './TypedVerticalListWithHeaderV3';
import { useCatalogImpression } from './useCatalogImpression';
import { type CatalogLoaderHandle, useCategoryPages } from './useCategoryPages';
import { useNormalizeCatalogItemList } from './useNormalizeCatalogItemList';
import { useTypedVerticalListWithHeaderV3 } from './useTypedVerticalListWithHeaderV3';

type LoggedCard = CardNode &
  useCatalogImpression_CatalogCard$key &
  useGetImpressionDataFormatter_CatalogCard$key;

/** What the owner may do with the list. */
export type CategoryGridHandle = Pick<FlashListRef<unknown>, 'scrollToOffset'>;

/** What the component that fetches the cards is given. */
export interface CategoryLoaderProps<Card> {
  alreadyViewedItemIndices: number[];
  /** The large and the medium category. */
  c1: number;
  c2: number;
  enteringComponent?: string;
  initialComponent?: string;
  isFrom?: string;
  journeyBlock: string | null;
  queryKey: string;
  /** Gives what calls it off. */
  onStateChange: (pages: CatalogLoadState<Card>) => (() => void) | undefined;
  /** Another number asks the server again after a failure. */
  attempt: number;
  ref: Ref<CatalogLoaderHandle>;
}

/** A card of the screen's own among the products. */
interface CustomCatalogItem {
  /** Its place in the grid, from 0. */
  index: number;
  render: (place: DrawingPlace) => ReactNode;
}

export interface CategoryListProps<Card>
  extends Omit<
    BaseRecyclingListProps<ListRow<Card>>,
    'data' | 'renderItem' | 'onRefresh' | 'refreshing' | 'ref' | 'children'
  > {
  /** -1 for all. */
  largeCategoryId: number;
  mediumCategoryId: number;
  /** Names one run through the catalogue; a new one loads the list anew. Without it nothing is asked for. */
  queryKey?: string;
  queryVariables: { isFrom?: string; enteringComponent?: string; initialComponent?: string };
  headerSections?: SectionRow[];
  customCatalogItems?: CustomCatalogItem[];
  /** After a pull; the owner gives a new `queryKey`. */
  onRefresh?: () => void;
  onInitialDataLoaded?: (cards: Card[]) => void;
  /** Drawn over the list. */
  children?: ReactNode;
  ref?: Ref<CategoryGridHandle | null>;
}

interface Props<Card> extends CategoryListProps<Card> {
  /** Fetches the cards and draws nothing. */
  Loader: ComponentType<CategoryLoaderProps<Card>>;
  /** Draws one product. The same function until something in it changes: with another one all rows are drawn again. */
  renderCard: (card: Card, place: { row: number; column: number }) => ReactNode;
  /** Stands for a card that is still to come. The same element until it changes. */
  placeholder: ReactElement;
  /** The labels in the records of what was seen. */
  isFrom?: string;
  initialComponent?: string | null;
}

const numColumns = 2;

/** The grid under the lists of one category at a time. Each list brings its own query and its own card. */
export const CategoryGrid = observer(
  <Card extends LoggedCard>({
    Loader,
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
    useImperativeHandle(ref, () => list.current as CategoryGridHandle);

    const run = `${largeCategoryId}:${mediumCategoryId}:${queryKey}`;
    const { pages, items, hasFailed, refreshing, loader, ...act } = useCategoryPages<Card>({
      largeCategoryId,
      run,
      onRefresh,
      onInitialDataLoaded,
    });
    useStateChanged(largeCategoryId, () =>
      list.current?.scrollToOffset({ offset: 0, animated: true }),
    );

    const hasCards = Boolean(pages?.data.length);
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

    // A press on a product changes the journey. The page must not wait until the list is drawn anew for that, and the
    // buyer who returns finds the list as it was.
    const journeyBlock = useFixedFor(run, () => ItemStore.journeyBlock);
    const { onViewableItemsChanged } = useCatalogImpression<Card>({
      initialComponent,
      isFrom,
      journeyblock: journeyBlock,
      type: 'recommendation_vertical',
    });
    const typedListProps = useTypedVerticalListWithHeaderV3<Card>({
      data: rows,
      context: { isFrom, isLoggingMetaData: true, isViewable: true },
      viewabilityConfigCallbackPair: onViewableItemsChanged,
    });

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

    return (
      <View style={styles.whole}>
        {queryKey && (
          <ErrorBoundary key={`${run}:${loader.attempt}`} onError={act.onLoaderFailed}>
            <Suspense>
              <Loader
                {...loader}
                alreadyViewedItemIndices={noIndices}
                c1={largeCategoryId}
                c2={mediumCategoryId}
                enteringComponent={queryVariables.enteringComponent}
                initialComponent={queryVariables.initialComponent}
                isFrom={queryVariables.isFrom}
                journeyBlock={journeyBlock}
                queryKey={queryKey}
              />
            </Suspense>
          </ErrorBoundary>
        )}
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
                <>
                  {pages && <NextPage onReached={act.loadMore} pages={pages} />}
                  {!items.length && (
                    <ListState
                      count={0}
                      emptyText="아직 준비된 상품이 없어요."
                      hasFailed={hasFailed}
                      isLoading={false}
                      onRetry={act.retry}
                    />
                  )}
                </>
              }
              onEndReached={act.loadMore}
              onEndReachedThreshold={0.1}
              onRefresh={act.refresh}
              refreshing={refreshing}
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

const noIndices: number[] = [];

const customCard = ({ index, render }: CustomCatalogItem): CustomCatalogCard => ({
  type: 'CUSTOM_CATALOG_CARD',
  cardType: 'UNKNOWN',
  index,
  meta: { render },
});

/** Reads a value once for each name, not at every drawing. */
function useFixedFor<Value>(name: string, read: () => Value): Value {
  const kept = useRef<{ name: string; value: Value }>(null);
  if (kept.current?.name !== name) kept.current = { name, value: read() };
  return kept.current.value;
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
