/*
 * Renders the products of one search as a two-column list that loads more at its end, or a message
 * when nothing was found. Data goes from the Relay fragment through `useRelayList`, which gets the
 * test for renderable cards, then through the ad filter, and is finally grouped into rows. A
 * layout effect reports each new search to the parent once and returns the list to the top. The
 * order matters there, since the report can add content above the list.
 */
import type { FlashListRef, ListRenderItemInfo } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import {
  type ComponentProps,
  type ComponentType,
  memo,
  type ReactElement,
  type ReactNode,
  useCallback,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
} from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { graphql } from 'react-relay';
import { CatalogCell } from '../catalog/CatalogCell';
import { CatalogListRow } from '../catalog/CatalogListRow';
import type { ListRow } from '../catalog/catalogRows';
import { isRenderableCard } from '../catalog/isRenderableCard';
import { PurchaseRewardIndicateButtonWithScrolltoTop } from '../catalog/PurchaseRewardIndicateButtonWithScrolltoTop';
import { TypedVerticalListWithHeaderV3 } from '../catalog/TypedVerticalListWithHeaderV3';
import { useCatalogImpression } from '../catalog/useCatalogImpression';
import { useNormalizeCatalogItemList } from '../catalog/useNormalizeCatalogItemList';
import { useTypedVerticalListWithHeaderV3 } from '../catalog/useTypedVerticalListWithHeaderV3';
import { announce } from '../platform/announce';
import { ColorPalette } from '../ui/ColorPalette';
import { PagedListFooter } from '../ui/lists/PagedListFooter';
import { usePaginationFragment } from '../ui/lists/usePaginationFragment';
import { type NodeOf, useRelayList } from '../ui/lists/useRelayList';
import { BlackText } from '../ui/text/BlackText';
import { IntersectionObserverProvider } from '../ui/visibility/IntersectionObserverProvider';
import type { SearchProductsPaginationQuery } from './__generated__/SearchProductsPaginationQuery.graphql';
import type {
  SearchResult_product$data,
  SearchResult_product$key,
} from './__generated__/SearchResult_product.graphql';
import type { SearchMetaData } from './SearchVisit';

/**
 * The node type of the fragment's connection, so a field must be selected in the fragment below
 * before the code here can read it.
 */
type Card = NodeOf<SearchResult_product$data['cards']>;
type Row = ListRow<Card>;

interface Props {
  /**
   * A fragment reference. Its content can be read only through the fragment below.
   */
  searchResult: SearchResult_product$key;
  metaData: SearchMetaData;
  searchId?: string | null;
  /**
   * Names the origin of the cards in the impressions and, through `detailParams`, in the product
   * screens opened from here.
   */
  isFromSearch: string;
  /**
   * Shown above the products only. With an empty result, `offer` is used instead.
   */
  ListHeaderComponent?: ComponentType | ReactElement;
  /** Shown below the message that nothing was found. */
  offer?: ReactNode;
  /** Called once for each search, when its first page has rendered. */
  onComplete: (isEmpty: boolean, metaData: SearchMetaData, searchId: string) => void;
  /**
   * Removes ad cards after loading, so a page can then add fewer than 20 products.
   */
  excludeAdItem: boolean;
  query: string;
  onScroll?: ComponentProps<typeof IntersectionObserverProvider>['onScroll'];
}

const numColumns = 2;
/**
 * Must match the default of `first` in the fragment, which sets the size of the first page. The
 * GraphQL text can't read this constant, so change both together.
 */
const pageSize = 20;

/**
 * `memo` skips a render when the props are unchanged, so parents should pass stable callbacks and
 * elements.
 */
export const SearchResult = memo(
  observer(
    ({
      searchResult,
      metaData,
      searchId = null,
      isFromSearch,
      ListHeaderComponent,
      offer,
      onComplete,
      excludeAdItem,
      query,
      onScroll,
    }: Props) => {
      // `data` is what the fragment selects. The remaining paging functions and flags go to
      // `useRelayList` unchanged.
      const { data, ...paging } = usePaginationFragment<
        SearchProductsPaginationQuery,
        SearchResult_product$key
      >(
        graphql`
          fragment SearchResult_product on SearchResult
          @refetchable(queryName: "SearchProductsPaginationQuery")
          @argumentDefinitions(
            after: { type: "String" }
            dealType: { type: "String" }
            first: { type: "Int", defaultValue: 20 }
            removeInappropriate: { type: "Boolean" }
            useFallback: { type: "Boolean" }
          ) {
            cards(first: $first, after: $after, removeInappropriate: $removeInappropriate)
              @connection(key: "SearchProductsPagination_cards") {
              edges {
                node {
                  __typename
                  _id
                  ad {
                    isAdItem
                  }
                  ... on ProductCatalogCard {
                    __typename
                  }
                  ... on SkuCatalogCard {
                    __typename
                    sku {
                      ...Product_Variant
                      ...ProductVariantGroups_Variant
                    }
                  }
                  product {
                    _id
                    ...Product_product @arguments(dealType: $dealType, useFallback: $useFallback)
                  }
                  ...Product_CatalogCard @arguments(dealType: $dealType, useFallback: $useFallback)
                  ...useGetImpressionDataFormatter_CatalogCard
                    @arguments(dealType: $dealType, useFallback: $useFallback)
                  ...useCatalogImpression_CatalogCard
                    @arguments(dealType: $dealType, useFallback: $useFallback)
                }
              }
              pageInfo {
                endCursor
                hasNextPage
              }
            }
            id
          }
        `,
        searchResult,
      );
      // Shared by the layout effect and the scroll-to-top button. It is null while the message for
      // an empty result is shown.
      const list = useRef<FlashListRef<Row>>(null);
      // Counts the edges as loaded, before any filter. If all 20 loaded cards are filtered out,
      // the search still isn't empty: the list is shown and can load the next page.
      const isEmpty = !data.cards?.edges?.length;
      const results = useRelayList({
        ...paging,
        connection: data.cards,
        isShown: isRenderableCard,
        pageSize,
      });
      // `items` can be undefined, which counts as no cards here. The memo keeps the array stable,
      // so the rows don't get new input on each render.
      const cards = useMemo(
        () => (results.items ?? []).filter(({ ad }) => !(excludeAdItem && ad?.isAdItem)),
        [results.items, excludeAdItem],
      );
      // Groups single cards into list rows, so the list's indexes count rows and not products.
      const rows = useNormalizeCatalogItemList<Card>({ items: cards, numColumns });

      const { onViewableItemsChanged } = useCatalogImpression<Card>({
        initialComponent: null,
        isFrom: isFromSearch,
        query,
        type: 'searchResult_vertical',
      });
      const listProps = useTypedVerticalListWithHeaderV3<Card>({
        data: rows,
        context: { isFrom: isFromSearch, isLoggingMetaData: true, isViewable: true },
        viewabilityConfigCallbackPair: onViewableItemsChanged,
      });

      // `onComplete` adds rows above the list. With `useEffect`, they would appear late and push the list down.
      const completed = useRef<string>(null);
      // Runs before the screen is painted, for an empty result as well, since the hook comes
      // before the early return.
      useLayoutEffect(() => {
        // Loading more pages or receiving a new `onComplete` runs the effect again with the same
        // `data.id`. Without this check the search would be reported twice and the list would jump
        // to the top while the user scrolls.
        if (completed.current === data.id) return;
        completed.current = data.id;
        onComplete(isEmpty, metaData, searchId ?? '');
        // The list component is reused for the next search and would keep the old scroll position.
        // The jump isn't animated, so the user doesn't see the new results slide by.
        list.current?.scrollToOffset({ offset: 0, animated: false });
      }, [data.id, isEmpty, metaData, searchId, onComplete]);

      // Memoized because `renderItem` depends on it. A new object on each render would make the
      // list render its visible rows again.
      const detailParams = useMemo(
        () => ({
          isFrom: isFromSearch,
          enteringComponent: isFromSearch,
          initialComponent: isFromSearch,
          query,
          searchId,
        }),
        [isFromSearch, query, searchId],
      );
      // `row.index` is the position of the row, so both cards of a row receive the same number.
      const renderItem = useCallback(
        (row: ListRenderItemInfo<Row>) => (
          <CatalogListRow
            {...row}
            renderCard={({ item }) => (
              <CatalogCell card={item} detailParams={detailParams} row={row.index} />
            )}
          />
        ),
        [detailParams],
      );
      // Has to stay below all hooks, because React needs the same hooks in the same order on every
      // render.
      if (isEmpty) {
        return (
          <ScrollView keyboardShouldPersistTaps="handled">
            <NothingFound />
            {offer}
          </ScrollView>
        );
      }
      return (
        <IntersectionObserverProvider onScroll={onScroll}>
          {({ scrollViewProps }) => (
            <TypedVerticalListWithHeaderV3<Row>
              maintainVisibleContentPosition={{ disabled: true }}
              {...listProps}
              {...scrollViewProps}
              flashListRef={list}
              keyboardShouldPersistTaps="handled"
              ListFooterComponent={
                <View style={styles.footer}>
                  <PagedListFooter
                    list={results}
                    morePlaceholder={<ActivityIndicator color={ColorPalette.red} size="small" />}
                  />
                </View>
              }
              ListHeaderComponent={ListHeaderComponent}
              onEndReached={results.loadMore}
              onEndReachedThreshold={0.1}
              renderItem={renderItem}
              scrollEventThrottle={16}
            >
              <PurchaseRewardIndicateButtonWithScrolltoTop bottom={24} flatListRef={list} visible />
            </TypedVerticalListWithHeaderV3>
          )}
        </IntersectionObserverProvider>
      );
    },
  ),
);

/**
 * Kept as separate sentences, because each is drawn as its own text while the announcement joins
 * them.
 */
const nothingFound = ['검색어와 일치하는 상품이 없어요', '다른 검색어로 검색해보세요'];

function NothingFound() {
  // The period and space make a pause between the two sentences, which have no punctuation of
  // their own. The empty dependency list announces them once for each mount.
  useEffect(() => announce(nothingFound.join('. ')), []);
  return (
    <View style={styles.nothing}>
      {nothingFound.map((text) => (
        <BlackText fontSize={16} key={text} lineHeight={24} style={styles.sentence} text={text} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { minHeight: 40, alignItems: 'center', justifyContent: 'center' },
  nothing: { padding: 32, borderBottomWidth: 8, borderBottomColor: ColorPalette.ground },
  sentence: { opacity: 0.4, textAlign: 'center' },
});
