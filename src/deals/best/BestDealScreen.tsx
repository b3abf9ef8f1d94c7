/*
 * Shows the best products of each large category in one list, where title rows alternate with rows
 * of up to three products. `BestDealScreen` chooses the category tree, and `BestDealList` runs one
 * query for each requested category. Finished results pass through `createBestDealRows`, in tree
 * order, to become list rows. Reaching the marker in the footer raises `requestedCount`, which
 * adds the next queries until the tree is used up or loading fails.
 */
import { useQueries } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useListImpressions } from '../../catalog/useListImpressions';
import { CategoriesFallback } from '../../categories/CategoriesFallback';
import { BasicHeaderWithShareButton } from '../../links/BasicHeaderWithShareButton';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import type { LargeCategory } from '../../net/endpoints/recommendations';
import { unwrapRecords } from '../../net/unwrap';
import { hasToggle } from '../../stores/experiments/hasToggle';
import { ItemStore } from '../../stores/ItemStore';
import { toKoreanTime } from '../../text/toKoreanTime';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { BaseRecyclingList } from '../../ui/lists/BaseRecyclingList';
import { ListStateView } from '../../ui/lists/ListStateView';
import { LoadMoreMarker } from '../../ui/lists/LoadMoreMarker';
import { useRefetchCacheWhenStale } from '../../ui/loading/useRefetchCacheWhenStale';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { Heading } from '../../ui/text/Heading';
import { useServerClockOffset } from '../../ui/timers/useServerTime';
import { IntersectionObserverProvider } from '../../ui/visibility/IntersectionObserverProvider';
import { BestDealCell } from './BestDealCell';
import { type BestDealRow, createBestDealRows } from './createBestDealRows';

const isFrom = 'Home_BestDealScreen';
/**
 * With 8 categories the requested count goes 3, 5, 7, 9, and `slice` limits the last step to the 8
 * that exist.
 */
const categoriesPerLoad = { first: 3, next: 2 };

const loadBestItems = (largeCategoryId: number) =>
  unwrapRecords(BackendApis.getCategoryTopItems({ largeCategoryId }), '_id');

export const BestDealScreen = observer(function BestDealScreen() {
  const { categoryTree, isfrom } = useRouteParams('BestDealScreen');
  // Falls back to the store, because the home screen may pass an empty list while the categories are loading.
  const tree = categoryTree?.length ? categoryTree : ItemStore.categoryTree;
  return (
    <View style={styles.screen}>
      {isfrom !== 'tab' && <BasicHeaderWithShareButton border title="주미보 베스트 상품" />}
      {tree.length ? <BestDealList categoryTree={tree} /> : <CategoriesFallback />}
    </View>
  );
});

function BestDealList({ categoryTree }: { categoryTree: readonly LargeCategory[] }) {
  // React calls `Date.now` once, on mount, so the hour in the titles stays that of opening the
  // list and does not move on later renders. The server offset corrects the device clock and
  // counts as 0 until it is known.
  const [openedAt] = useState(Date.now);
  const hour = toKoreanTime(openedAt + (useServerClockOffset() ?? 0)).hour();
  const [requestedCount, setRequestedCount] = useState(categoriesPerLoad.first);
  // Each category has its own cache entry, so raising `requestedCount` adds queries and keeps the
  // results of the earlier ones.
  const categoryQueries = useQueries({
    queries: categoryTree.slice(0, requestedCount).map(({ _id }) => ({
      queryKey: ['bestDeal', _id],
      queryFn: () => loadBestItems(_id),
    })),
  });
  useRefetchCacheWhenStale(['bestDeal']);
  // A category that loads late must not appear above visible products.
  const firstPendingIndex = categoryQueries.findIndex(({ isFetched }) => !isFetched);
  // If categories 0 and 2 have loaded but 1 is pending, only category 0 is shown. A failed
  // category counts as fetched, so it adds no rows but does not hold back those after it. Mapping
  // over the whole tree, not just the requested part, keeps the length of the memo's dependency
  // list constant while more categories load.
  const products = categoryTree.map((_category, index) =>
    firstPendingIndex < 0 || index < firstPendingIndex ? categoryQueries[index]?.data : undefined,
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: `products` is always a new array, but its entries are stable
  const { rows, headers } = useMemo(
    () => createBestDealRows(categoryTree, products),
    [categoryTree, ...products],
  );
  const viewabilityConfigCallbackPairs = useListImpressions<BestDealRow>({
    isFrom,
    isViewable: true,
    shouldKeepLastReportOnly: true,
    // Title rows report nothing. The reported `index` is the row's position within its category,
    // so products side by side share the same value.
    getProducts: (row) =>
      'items' in row
        ? row.items.map((item) => ({
            itemId: item._id,
            index: row.rowIndex,
            // Building the record in a function makes `loggedAt` the time of the report, not the
            // time of rendering.
            record: () => ({
              index: row.rowIndex,
              itemId: item._id,
              itemTitle: item.itemTitle ?? '',
              loggedAt: new Date(),
              isFrom,
            }),
          }))
        : [],
  });
  const isLoading = categoryQueries.some(({ isPending }) => isPending);
  const failedQueries = categoryQueries.filter(({ isError }) => isError);
  // Once rows are visible, paging stops only if the last two queries have both failed, so a single
  // failed category is passed over. With no rows, one failure is enough to show the failed state.
  const hasFailed = rows.length
    ? categoryQueries.slice(-categoriesPerLoad.next).every(({ isError }) => isError)
    : failedQueries.length > 0;
  // A failure also removes the load marker, so no further categories are requested until a retry
  // succeeds. While there are no rows but categories remain, the footer is told that loading
  // continues, which keeps an early empty result from counting as the final one.
  const hasNext = requestedCount < categoryTree.length && !hasFailed;
  // A product's rank, starting at 0, is `rowIndex * 3 + column`: the third product of the second
  // row gets 1 * 3 + 2 = 5. The 3 must match `columns` in `createBestDealRows`, or ranks would
  // repeat or skip.
  return (
    <IntersectionObserverProvider>
      {({ scrollViewProps }) => (
        <BaseRecyclingList
          {...scrollViewProps}
          data={rows}
          getItemType={(row) => ('items' in row ? 'products' : 'title')}
          keyExtractor={({ key }) => key}
          ListFooterComponent={
            <>
              <ListStateView
                count={rows.length}
                emptyText="아직 준비된 상품이 없어요."
                hasFailed={hasFailed}
                isLoading={isLoading || (hasNext && rows.length === 0)}
                onRetry={() => {
                  // Queries that succeeded are left alone, so their products stay in place during
                  // a retry.
                  for (const { refetch } of failedQueries) refetch();
                }}
              />
              {hasNext && !isLoading && (
                <LoadMoreMarker
                  preloadDistance={1200}
                  loadedCount={requestedCount}
                  onReached={() => setRequestedCount(requestedCount + categoriesPerLoad.next)}
                />
              )}
            </>
          }
          renderItem={({ item: row }) =>
            'items' in row ? (
              <View style={styles.row}>
                {row.items.map((item, column) => (
                  <BestDealCell
                    index={row.rowIndex * 3 + column}
                    isFrom={isFrom}
                    item={item}
                    key={item._id}
                  />
                ))}
              </View>
            ) : (
              <SectionTitle hour={hour} largeCategoryId={row.largeCategoryId} title={row.title} />
            )
          }
          stickyHeaderIndices={headers}
          viewabilityConfigCallbackPairs={viewabilityConfigCallbackPairs}
        />
      )}
    </IntersectionObserverProvider>
  );
}

/**
 * The title is passed on together with the id, so the next screen can show its heading without
 * looking up the category.
 */
const SectionTitle = observer(function SectionTitle({
  largeCategoryId,
  title,
  hour,
}: {
  largeCategoryId: number;
  title: string;
  hour: number;
}) {
  const navigation = useAppNavigation();
  return (
    <View style={styles.title}>
      <ImageManager size={24} source="Trophy" />
      <Heading text={`${title} 실시간 순위`} />
      <BlackText fontSize={12} fontWeight="bold" text={`(${hour}시 기준)`} />
      {hasToggle('bestDealSeeMore') && (
        <Touchable
          hitSlop={12}
          onPress={() => navigation.navigate('BestDealSeeMoreScreen', { largeCategoryId, title })}
          style={styles.more}
        >
          <GrayText dark fontSize={14} text="순위 더 보기" />
          <ImageManager size={14} source="Next" />
        </Touchable>
      )}
    </View>
  );
});

/**
 * Title rows stick to the top of the list, so they need an opaque background to hide the products
 * that scroll beneath them. The automatic left margin pushes the link to the right edge.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 10, paddingBottom: 20 },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 12,
    backgroundColor: ColorPalette.white,
  },
  more: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
});
