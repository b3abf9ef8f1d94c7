/*
 * Shows the page before a search in two stages. `SearchLanding` shows placeholders until the
 * history, the brand deals and the repurchase items are there or a timeout passes, then mounts
 * `Sections` for good. `Sections` notes at that moment which offers are missing and keeps them
 * hidden from then on. It puts the query and offer sections into the header of one list, whose
 * rows are the recently viewed products, so everything scrolls together.
 */
import type { ListRenderItemInfo } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductItemCardBaseSkeleton } from '../catalog/cards/ProductItemCardBaseSkeleton';
import { ProductImpression } from '../catalog/ProductImpression';
import { TypedVerticalListWithHeaderV3 } from '../catalog/TypedVerticalListWithHeaderV3';
import { useProductImpression } from '../catalog/useProductImpression';
import { useProductListImpression } from '../catalog/useProductListImpression';
import { VerticalListRenderItem } from '../catalog/VerticalListRenderItem';
import { useRouteParams } from '../navigation/useRouteParams';
import { briefTimeoutMs } from '../platform/safeTimeOut';
import { ListStateView } from '../ui/lists/ListStateView';
import type { PagedList } from '../ui/lists/PagedList';
import { ItemScreenTitleText } from '../ui/screens/ItemScreenTitleText';
import { IntersectionObserverProvider } from '../ui/visibility/IntersectionObserverProvider';
import type { RecentViewedProduct } from '../wishes/RecentViewedProductsLoader';
import { BrandDealAndRepurchaseSection } from './BrandDealAndRepurchaseSection';
import { isFromSummerSale, type SearchAttribution } from './getSearchAttribution';
import type { SearchPressHandler } from './QueryType';
import { RecentQueries } from './RecentQueries';
import type { SearchHistory } from './SearchHistory';
import { SearchScreenRecentViewedProductItem } from './SearchScreenRecentViewedProductItem';
import type { SearchVariant } from './SearchVariant';
import type { useGetRepurchaseItems } from './useGetRepurchaseItems';

interface Props {
  history: SearchHistory;
  handleDelete: SearchHistory['handleDelete'];
  variant: SearchVariant;
  /**
   * Carries two labels: `resultIsFrom` goes to the impressions, while `visitedIsFrom` goes to the
   * product card and the screen it opens.
   */
  context: SearchAttribution;
  onPressSearch: SearchPressHandler;
  /**
   * Called from the failure state below the viewed products.
   */
  onRetry: () => void;
  repurchaseItems: ReturnType<typeof useGetRepurchaseItems>['data'];
  recommended: ReactNode;
  viewedProducts: PagedList<RecentViewedProduct>;
}

/**
 * Taken from the hook's return type, so `renderRow` follows the shape that the hook gives to its
 * rows.
 */
type Row = ReturnType<typeof useProductListImpression<RecentViewedProduct>>['data'][number];

/**
 * Used for grouping the products and for laying out the rows. Both must agree, or the cells
 * wouldn't fill the width.
 */
const numColumns = 2;
/**
 * Gives at most 30 rows of two products. Further products in the paged list are left out.
 */
const maxViewedProducts = 60;
/**
 * A shared constant, because a new array on each render would defeat the `products` memo.
 */
const noProducts: RecentViewedProduct[] = [];

/**
 * The page before a search. Waits briefly for the sections above the products, because a late section would move the
 * others.
 */
export const SearchLanding = observer(function SearchLanding(props: Props) {
  const { history, variant, repurchaseItems } = props;
  const [hasTimedOut, setHasTimedOut] = useState(false);
  // Runs from the mount of this component. Coming back from a result mounts it again and restarts
  // the wait, but data that is already there ends it at once.
  useEffect(() => {
    const timer = setTimeout(() => setHasTimedOut(true), briefTimeoutMs);
    return () => clearTimeout(timer);
  }, []);
  // Undefined deals mean that they are still loading. An empty array is truthy and counts as
  // loaded, so a failed or empty answer doesn't hold up the page.
  const areSectionsLoaded = history.isLoaded && variant.brandDeals && repurchaseItems;
  // Once the timeout has passed, this stays true even if one of the values goes missing again, so
  // `Sections` isn't unmounted.
  if (areSectionsLoaded || hasTimedOut) return <Sections {...props} />;
  return (
    <View style={styles.waiting}>
      <ProductPlaceholders />
    </View>
  );
});

const Sections = observer(function Sections({
  history,
  handleDelete,
  variant,
  context,
  onPressSearch,
  onRetry,
  repurchaseItems,
  recommended,
  viewedProducts,
}: Props) {
  const params = useRouteParams('SearchScreen');
  // Read from the observable history, so a deleted query disappears while the page is open.
  const { recentQueries } = history;
  // A late offer stays hidden, because it would move the other sections.
  const [arrivedLate] = useState({ brands: !variant.brandDeals, repurchase: !repurchaseItems });
  // Visitors from the summer sale see neither brand deals, repurchase items nor viewed products.
  // Recent and recommended queries remain.
  const hasOffers = !isFromSummerSale(params);
  // Without offers the products are never shown, so their loading must not bring up placeholders
  // or the title.
  const isLoading = hasOffers && viewedProducts.state === 'loading';
  const { items = noProducts } = viewedProducts;
  // Slicing makes a new array, so the memo keeps the list data stable between renders.
  const products = useMemo(
    () => (hasOffers ? items.slice(0, maxViewedProducts) : noProducts),
    [hasOffers, items],
  );

  const { onProductImpression } = useProductImpression({
    initialComponent: params.initialComponent,
    isFrom: context.resultIsFrom,
  });
  const listProps = useProductListImpression({
    data: products,
    context: { isFrom: context.resultIsFrom, isLoggingMetaData: true, isViewable: false },
    numColumns,
  });
  // Renders one list row, which holds up to `numColumns` products.
  const renderRow = ({ item: { firstIndex, products: row } }: ListRenderItemInfo<Row>) => (
    <VerticalListRenderItem gapX={10} numColumns={numColumns} paddingHorizontal={16}>
      {row.map((product, column) => {
        // Turns the position in the row into the position among all products: with `firstIndex` 4,
        // the two cells get 4 and 5. The impression and the opened product report the same number.
        const index = firstIndex + column;
        return (
          <ProductImpression
            data={{ index, type: 'recentViewedProduct_vertical', product }}
            key={product._id}
            onImpression={onProductImpression}
            style={styles.cell}
          >
            <SearchScreenRecentViewedProductItem
              grovioPurchaseRewardType={params.grovioEnteringComponent}
              index={index}
              initialComponent={params.initialComponent}
              isFrom={context.visitedIsFrom}
              productRef={product}
            />
          </ProductImpression>
        );
      })}
    </VerticalListRenderItem>
  );

  return (
    <IntersectionObserverProvider>
      {({ scrollViewProps }) => (
        <TypedVerticalListWithHeaderV3<Row>
          maintainVisibleContentPosition={{ disabled: true }}
          {...listProps}
          {...scrollViewProps}
          keyboardShouldPersistTaps="handled"
          ListFooterComponent={
            <View style={styles.footer}>
              {isLoading && <ProductPlaceholders />}
              {hasOffers && viewedProducts.state === 'failed' && (
                <ListStateView count={0} hasFailed isLoading={false} onRetry={onRetry} />
              )}
            </View>
          }
          ListHeaderComponent={
            <View>
              {recentQueries.length > 0 && (
                <RecentQueries
                  handleDelete={handleDelete}
                  onPress={(query) => onPressSearch(query, 'history')}
                  queries={recentQueries}
                />
              )}
              {hasOffers && (
                <BrandDealAndRepurchaseSection
                  deals={arrivedLate.brands ? undefined : variant.brandDeals}
                  hasNumberedLabels={variant.hasNumberedLabels}
                  repurchaseEnteringComponent={context.repurchaseEnteringComponent}
                  repurchaseItems={arrivedLate.repurchase ? undefined : repurchaseItems}
                />
              )}
              {recommended}
              {(isLoading || products.length > 0) && <ItemScreenTitleText text="최근 본 상품" />}
            </View>
          }
          renderItem={renderRow}
        />
      )}
    </IntersectionObserverProvider>
  );
});

/**
 * Two rows of two skeletons with the same gap, padding and cell margin as the real rows, so the
 * cards don't jump when the products replace them. Used for the first wait and in the list footer.
 */
const ProductPlaceholders = () =>
  [0, 1].map((row) => (
    <VerticalListRenderItem gapX={10} key={row} numColumns={numColumns} paddingHorizontal={16}>
      {[0, 1].map((column) => (
        <View key={column} style={styles.cell}>
          <ProductItemCardBaseSkeleton />
        </View>
      ))}
    </VerticalListRenderItem>
  ));

const styles = StyleSheet.create({
  waiting: { paddingTop: 16 },
  cell: { marginBottom: 24 },
  footer: { minHeight: 60 },
});
