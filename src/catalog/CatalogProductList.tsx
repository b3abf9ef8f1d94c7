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
} from 'react';
import { StyleSheet, View } from 'react-native';
import { ItemStore } from '../stores/ItemStore';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import type { BaseRecyclingListProps } from '../ui/lists/BaseRecyclingList';
import { IntersectionObserverProvider } from '../ui/lists/IntersectionObserverProvider';
import { ListState } from '../ui/lists/ListState';
import { NextPage } from '../ui/lists/NextPage';
import { useStateChanged } from '../ui/useStateChanged';
import { CatalogCell } from './CatalogCell';
import { CatalogListRow } from './CatalogListRow';
import { type CatalogCard, CatalogProductsLoader } from './CatalogProductsLoader';
import type { CardParams } from './cards/CatalogProductCard';
import { ProductSkeleton } from './cards/ProductSkeleton';
import type { CustomCatalogCard, DrawingPlace, ListRow, SectionRow } from './catalogRows';
import { PurchaseRewardIndicateButtonWithScrolltoTop } from './PurchaseRewardIndicateButtonWithScrolltoTop';
import { TypedVerticalListWithHeaderV3 } from './TypedVerticalListWithHeaderV3';
import { useCatalogImpression } from './useCatalogImpression';
import { useCategoryPages } from './useCategoryPages';
import { useNormalizeCatalogItemList } from './useNormalizeCatalogItemList';
import { useTypedVerticalListWithHeaderV3 } from './useTypedVerticalListWithHeaderV3';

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
    const { isFrom = '', initialComponent } = detailParams;
    const list = useRef<CatalogProductListHandle>(null);
    useImperativeHandle(ref, () => list.current as CatalogProductListHandle);

    const run = `${largeCategoryId}:${mediumCategoryId}:${queryKey}`;
    const { pages, items, hasFailed, refreshing, loader, ...act } = useCategoryPages<CatalogCard>({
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
    const rows = useNormalizeCatalogItemList<CatalogCard>({
      items,
      customCards,
      headerSections,
      numColumns,
    });

    // A press on a product changes the journey. The page must not wait until the list is drawn anew for that, and the
    // buyer who returns finds the list as it was.
    const journeyBlock = useFixedFor(run, () => ItemStore.journeyBlock);
    const { onViewableItemsChanged } = useCatalogImpression<CatalogCard>({
      initialComponent,
      isFrom,
      journeyblock: journeyBlock,
      query: null,
      type: 'recommendation_vertical',
    });
    const typedListProps = useTypedVerticalListWithHeaderV3<CatalogCard>({
      data: rows,
      context: { isFrom, isLoggingMetaData: true, isViewable: true },
      viewabilityConfigCallbackPair: onViewableItemsChanged,
    });

    // The same function until something in it changes: with another one the list draws all its rows again.
    const renderItem = useCallback(
      (row: ListRenderItemInfo<Row>) => (
        <CatalogListRow
          {...row}
          placeholder={<ProductSkeleton isFrom={isFrom} purchaseRewarded={purchaseRewarded} />}
          renderCard={({ item }, column) => (
            <CatalogCell
              accessibilityLabel={`${row.index * numColumns + column + 1}번째 상품`}
              card={item}
              detailParams={detailParams}
              onPress={onPressProductItem}
              purchaseRewarded={purchaseRewarded}
              row={row.index}
            />
          )}
        />
      ),
      [isFrom, purchaseRewarded, detailParams, onPressProductItem],
    );

    return (
      <View style={styles.whole}>
        {queryKey && (
          <ErrorBoundary key={`${run}:${loader.attempt}`} onError={act.onLoaderFailed}>
            <Suspense>
              <CatalogProductsLoader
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
            <TypedVerticalListWithHeaderV3<Row>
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
