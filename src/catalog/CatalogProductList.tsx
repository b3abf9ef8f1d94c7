import type { FlashListRef, ListRenderItemInfo } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import {
  type ReactNode,
  type Ref,
  Suspense,
  useCallback,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { reportFailure } from '../platform/crashReporter';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { LifeCycleHandler } from '../ui/LifeCycleHandler';
import { ListState } from '../ui/ListState';
import { SafeErrorBoundary } from '../ui/SafeErrorBoundary';
import { useStateChanged } from '../ui/useStateChanged';
import type { BaseRecyclingListProps } from './BaseRecyclingList';
import { type CardParams, CatalogProductCard } from './CatalogProductCard';
import {
  type CatalogCard,
  type CatalogLoaderHandle,
  type CatalogLoadState,
  CatalogProductsLoader,
} from './CatalogProductsLoader';
import {
  type Cell,
  type CustomCatalogCard,
  type DrawingPlace,
  isSkeletonItem,
  isVerticalListItemData,
  type ListRow,
  type SectionRow,
  VERTICAL_ITEM_SKELETON_DATA,
} from './catalogRows';
import { IntersectionObserverProvider } from './IntersectionObserverProvider';
import { LoadMoreMarker } from './LoadMoreMarker';
import { ProductSkeleton } from './ProductSkeleton';
import { PurchaseRewardIndicateButtonWithScrolltoTop } from './PurchaseRewardIndicateButtonWithScrolltoTop';
import { TypedVerticalListWithHeaderV3 } from './TypedVerticalListWithHeaderV3';
import { useCatalogImpression } from './useCatalogImpression';
import { useNormalizeCatalogItemList } from './useNormalizeCatalogItemList';
import { useTypedVerticalListWithHeaderV3 } from './useTypedVerticalListWithHeaderV3';
import { VerticalListRenderItem } from './VerticalListRenderItem';

type Row = ListRow<CatalogCard>;
export type CatalogProductListHandle = FlashListRef<Row>;

/** A card of the screen's own among the products. */
export interface CustomCatalogItem {
  /** Its place in the grid, from 0. */
  index: number;
  render: (place: DrawingPlace) => ReactNode;
}

interface Props
  extends Omit<
    BaseRecyclingListProps<Row>,
    'data' | 'renderItem' | 'onRefresh' | 'refreshing' | 'ref' | 'children'
  > {
  /** The context of the list and of every card; travels on to the product page. */
  detailParams: CardParams;
  /** -1 for all. */
  largeCategoryId: number;
  mediumCategoryId: number;
  /** Names one run through the catalogue; a new one loads the list anew. Without it nothing is asked for. */
  queryKey?: string;
  queryVariables: { isFrom?: string; enteringComponent?: string; initialComponent?: string };
  headerSections?: SectionRow[];
  customCatalogItems?: CustomCatalogItem[];
  purchaseRewarded?: boolean;
  /** After a pull; the owner gives a new `queryKey`. */
  onRefresh?: () => void;
  onInitialDataLoaded?: (cards: CatalogCard[]) => void;
  onPressProductItem?: () => void;
  /** Drawn over the list. */
  children?: ReactNode;
  ref?: Ref<CatalogProductListHandle | null>;
}

const numColumns = 2;
const pageSize = 20;
const placeholders = (count: number) => Array(count).fill(VERTICAL_ITEM_SKELETON_DATA);
const firstPlaceholders = placeholders(6);
const nextPlaceholders = placeholders(4);

/** An endless grid of the products of one category, or of all, below the screen's own sections. */
export const CatalogProductList = observer(
  ({
    detailParams,
    largeCategoryId,
    mediumCategoryId,
    queryKey,
    queryVariables,
    headerSections,
    customCatalogItems,
    purchaseRewarded = false,
    onRefresh,
    onInitialDataLoaded,
    onPressProductItem,
    onScroll,
    onLayout,
    onContentSizeChange,
    children,
    ref,
    ...listProps
  }: Props) => {
    const [categoryStates, setCategoryStates] = useState<Record<number, CatalogLoadState | null>>(
      {},
    );
    const [refreshing, setRefreshing] = useState(false);
    /** A failed first page, and how often one was asked for again. */
    const [hasFailed, setHasFailed] = useState(false);
    const [attempt, setAttempt] = useState(0);
    const loader = useRef<CatalogLoaderHandle>(null);
    const list = useRef<CatalogProductListHandle>(null);
    useImperativeHandle(ref, () => list.current as CatalogProductListHandle);
    const state = categoryStates[largeCategoryId];

    const listName = `${largeCategoryId}:${mediumCategoryId}:${queryKey}`;
    // A press on a product changes the journey. The buyer who returns finds the list as it was.
    const journeyBlock = useFixedFor(listName, () => ItemStore.journeyBlock);

    const items = useMemo(() => {
      if (hasFailed && !state) return [];
      if (!state) return firstPlaceholders;
      return state.hasNext ? [...state.data, ...nextPlaceholders] : state.data;
    }, [state, hasFailed]);
    const customCards = useMemo(
      () =>
        state?.data.length
          ? customCatalogItems?.map(
              ({ index, render }): CustomCatalogCard => ({
                type: 'CUSTOM_CATALOG_CARD',
                cardType: 'UNKNOWN',
                index,
                meta: { render },
              }),
            )
          : undefined,
      [state, customCatalogItems],
    );
    const rows = useNormalizeCatalogItemList<CatalogCard>({
      items,
      customCards,
      headerSections,
      numColumns,
    });

    const { isFrom = '' } = detailParams;
    const { onViewableItemsChanged } = useCatalogImpression<CatalogCard>({
      initialComponent: detailParams.initialComponent,
      isFrom,
      journeyblock: journeyBlock,
      query: null,
      type: 'recommendation_vertical',
    });
    // The list takes its viewability rules once.
    const [viewabilityConfigCallbackPair] = useState(onViewableItemsChanged);
    const typedListProps = useTypedVerticalListWithHeaderV3<CatalogCard>({
      data: rows,
      context: { isFrom, isLoggingMetaData: true, isViewable: true },
      viewabilityConfigCallbackPair,
    });

    const latestInitialDataLoaded = useRef(onInitialDataLoaded);
    latestInitialDataLoaded.current = onInitialDataLoaded;
    const isEmpty = useRef(true);
    isEmpty.current = !state;
    const onStateChange = useCallback(
      (loaded: CatalogLoadState) => {
        setHasFailed(false);
        setCategoryStates((states) => ({ ...states, [largeCategoryId]: loaded }));
        if (isEmpty.current && loaded.data.length) latestInitialDataLoaded.current?.(loaded.data);
      },
      [largeCategoryId],
    );

    const askNextPage = () => {
      if (refreshing || loader.current?.variables.c1 !== largeCategoryId) return;
      loader.current.loadNext(pageSize);
    };
    const retry = () => {
      setHasFailed(false);
      setAttempt(attempt + 1);
    };
    const refresh = () => {
      if (refreshing) return;
      setRefreshing(true);
      setCategoryStates({ ...categoryStates, [largeCategoryId]: null });
      if (hasFailed) retry();
      onRefresh?.();
    };
    useStateChanged(largeCategoryId, () =>
      list.current?.scrollToOffset({ offset: 0, animated: true }),
    );

    const renderCell = (cell: Cell<CatalogCard>, column: number, place: DrawingPlace) => {
      if (!isVerticalListItemData(cell)) {
        return isSkeletonItem(cell) ? (
          <ProductSkeleton key={cell.index} />
        ) : (
          <View key={`${cell.cardType}_${cell.index}`}>{cell.meta?.render(place)}</View>
        );
      }
      const { item } = cell;
      return (
        <SafeErrorBoundary
          key={item._id}
          onError={(error) =>
            reportFailure(error, {
              screen: UserStore.currentScreenName,
              item: JSON.stringify(item),
            })
          }
        >
          <CatalogCell
            accessibilityLabel={`${place.index * numColumns + column + 1}번째 상품`}
            card={item}
            detailParams={detailParams}
            onPress={onPressProductItem}
            purchaseRewarded={purchaseRewarded}
            row={place.index}
          />
        </SafeErrorBoundary>
      );
    };
    const renderRow = ({ item: row, index, extraData, target }: ListRenderItemInfo<Row>) => {
      const place = { index, extraData, target };
      return row.type === 'SECTION' ? (
        <Section place={place} render={row.render} />
      ) : (
        <VerticalListRenderItem gapX={10} numColumns={numColumns} paddingHorizontal={16}>
          {row.items.map((cell, column) => renderCell(cell, column, place))}
        </VerticalListRenderItem>
      );
    };

    return (
      <View style={styles.whole}>
        {queryKey && (
          <ErrorBoundary
            key={`${listName}:${attempt}`}
            onError={() => {
              setHasFailed(true);
              setRefreshing(false);
            }}
          >
            <Suspense
              fallback={<LifeCycleHandler onLayoutEffect onLeave={() => setRefreshing(false)} />}
            >
              <CatalogProductsLoader
                alreadyViewedItemIndices={noIndices}
                attempt={attempt}
                c1={largeCategoryId}
                c2={mediumCategoryId}
                enteringComponent={queryVariables.enteringComponent}
                initialComponent={queryVariables.initialComponent}
                isFrom={queryVariables.isFrom}
                journeyBlock={journeyBlock}
                onStateChange={onStateChange}
                queryKey={queryKey}
                ref={loader}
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
            <TypedVerticalListWithHeaderV3<Row>
              maintainVisibleContentPosition={{ disabled: true }}
              {...listProps}
              {...typedListProps}
              {...scrollViewProps}
              flashListRef={list}
              getItemType={rowType}
              ListFooterComponent={
                <>
                  {state?.hasNext && (
                    <LoadMoreMarker
                      above={1600}
                      endCursor={state.endCursor}
                      onReached={askNextPage}
                    />
                  )}
                  {!items.length && (
                    <ListState
                      count={0}
                      emptyText="아직 준비된 상품이 없어요."
                      hasFailed={hasFailed}
                      isLoading={false}
                      onRetry={retry}
                    />
                  )}
                </>
              }
              onEndReached={askNextPage}
              onEndReachedThreshold={0.1}
              onRefresh={refresh}
              refreshing={refreshing}
              renderItem={renderRow}
            >
              <PurchaseRewardIndicateButtonWithScrolltoTop
                bottom={24}
                flatListRef={list}
                visible={UserStore.currentScreenName !== '이벤트'}
              />
            </TypedVerticalListWithHeaderV3>
          )}
        </IntersectionObserverProvider>
        {children}
      </View>
    );
  },
);

const Section = ({ render, place }: { render: SectionRow['render']; place: DrawingPlace }) =>
  render(place);

const noIndices: number[] = [];

/** Sections differ too much to use each other's cells again. */
const rowType = (row: Row) => (row.type === 'SECTION' ? row.key : row.type);

/** Reads a value once for each name, not at every drawing. */
function useFixedFor<Value>(name: string, read: () => Value): Value {
  const kept = useRef<{ name: string; value: Value }>(null);
  if (kept.current?.name !== name) kept.current = { name, value: read() };
  return kept.current.value;
}

interface CellProps {
  card: CatalogCard;
  /** The row's place in the list, sections included. */
  row: number;
  detailParams: CardParams;
  accessibilityLabel: string;
  purchaseRewarded: boolean;
  onPress?: () => void;
}

/** Keeps the card's parameters the same object, so that the card is drawn again only when something changed. */
function CatalogCell({ card, row, detailParams, ...cardProps }: CellProps) {
  const params = useMemo(() => ({ index: row, ...detailParams }), [row, detailParams]);
  return (
    <CatalogProductCard
      {...cardProps}
      catalogRef={card}
      isAd={card.ad?.isAdItem ?? false}
      item={card.product!}
      params={params}
      variantRef={card.sku ?? null}
    />
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
