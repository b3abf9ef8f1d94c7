/*
 * Shows one vertical list whose rows are the recently viewed products and whose header holds the
 * wished products. `useRecentlyViewedProducts` supplies the items, `useProductListImpression`
 * turns them into rows, and each row reports its impression and opens the product page. The footer
 * receives the loading state, and its retry also reaches the wish section through `refetchCount`.
 * Everything scrolls inside one `IntersectionObserverProvider`, which lets the header tell the
 * wish section whether it is in view.
 */
import { useScrollToTop } from '@react-navigation/native';
import type { FlashListRef, ListRenderItemInfo } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HorizontalProductCardContainer } from '../catalog/cards/HorizontalProductCardContainer';
import { HorizontalProductCardSkeleton } from '../catalog/cards/HorizontalProductCardSkeleton';
import { ProductImpression } from '../catalog/ProductImpression';
import { TypedVerticalListWithHeaderV3 } from '../catalog/TypedVerticalListWithHeaderV3';
import { useProductImpression } from '../catalog/useProductImpression';
import { useProductListImpression } from '../catalog/useProductListImpression';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { GoShoppingButton } from '../ui/buttons/GoShoppingButton';
import { ColorPalette } from '../ui/ColorPalette';
import { PagedListFooter } from '../ui/lists/PagedListFooter';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ItemScreenTitleText } from '../ui/screens/ItemScreenTitleText';
import { IntersectionObserverProvider } from '../ui/visibility/IntersectionObserverProvider';
import { LazyRenderInView } from '../ui/visibility/LazyRenderInView';
import { HorizontalTitleComponent } from './HorizontalTitleComponent';
import { type RecentViewedProduct, useRecentlyViewedProducts } from './RecentViewedProductsLoader';
import { WishListScreenWishedProductsSectionBody } from './WishListScreenWishedProductsSectionBody';

/**
 * The row type is taken from the hook's result, so it follows the hook when the shape of its rows
 * changes. A row holds an array of products and the index of its first one.
 */
type Row = ReturnType<typeof useProductListImpression<RecentViewedProduct>>['data'][number];

const isFrom = 'ItemOfUserVisitList';
/**
 * A shared constant keeps the same reference across renders while there are no items. An inline
 * `[]` would be a new array, and so look like new data, on each render.
 */
const noProducts: RecentViewedProduct[] = [];

/** The tab with the user's wished products and, below them, the recently viewed products. */
export const ItemOfUserScreen = observer(function ItemOfUserScreen() {
  const navigation = useAppNavigation();
  const { initialComponent } = useRouteParams('ItemOfUserScreen');
  const viewed = useRecentlyViewedProducts();
  const list = useRef<FlashListRef<Row>>(null);
  // Scrolls the list to the top when the user presses the tab that is already active. The ref has
  // to reach the list as `flashListRef` for this to work, and the cast is there just for the type
  // checker.
  useScrollToTop(list as never);
  // Passed down to `useWishProducts`, where it is part of the fetch key. Its value has no meaning
  // beyond being different from the last one.
  const [refetchCount, setRefetchCount] = useState(0);

  const { onProductImpression } = useProductImpression({
    initialComponent,
    isFrom,
  });
  const listProps = useProductListImpression({
    data: viewed.items ?? noProducts,
    context: { isFrom, isViewable: true, isLoggingMetaData: false },
  });
  // The list has a single column, so a row's first product is its only one shown, and `firstIndex`
  // serves as the product's position in the impression data.
  const renderRow = ({ item: { firstIndex: index, products } }: ListRenderItemInfo<Row>) => {
    const product = products[0]!;
    return (
      <ProductImpression
        data={{ index, product, type: 'recentViewedProduct_vertical' }}
        onImpression={onProductImpression}
        style={styles.row}
      >
        <HorizontalProductCardContainer
          onPress={() =>
            navigation.push('ProductDetailScreen', {
              itemId: product._id,
              enteringComponent: 'ItemOfUserScreen',
              isFrom,
            })
          }
          productRef={product}
        />
      </ProductImpression>
    );
  };
  // The order of the spreads matters: `scrollViewProps` wins over `listProps` where both set the
  // same prop, and the props written out after them win over both.
  return (
    <View style={styles.screen}>
      <BasicHeader back={false} border title="내 관심상품" />
      <IntersectionObserverProvider>
        {({ scrollViewProps }) => (
          <TypedVerticalListWithHeaderV3<Row>
            {...listProps}
            {...scrollViewProps}
            flashListRef={list}
            ListFooterComponent={
              <PagedListFooter
                emptyText="아직 조회한 상품이 없어요"
                list={viewed}
                onRetry={() => {
                  // One button retries both lists. `viewed.retry()` covers the recently viewed
                  // products, and the higher count, for example 1 after 0, changes the fetch key
                  // of the wishes.
                  viewed.retry();
                  setRefetchCount(refetchCount + 1);
                }}
                placeholder={<Placeholders count={4} />}
                morePlaceholder={<Placeholders count={2} />}
                emptyAction={<GoShoppingButton />}
              />
            }
            ListHeaderComponent={
              <>
                <LazyRenderInView
                  forceRender
                  render={({ inView }) => (
                    <WishListScreenWishedProductsSectionBody
                      refetchCount={refetchCount}
                      inView={inView}
                    />
                  )}
                />
                <ItemScreenTitleText
                  fontSize={18}
                  paddingBottom={20}
                  paddingTop={20}
                  text={HorizontalTitleComponent('visitedItems')}
                />
              </>
            }
            // By default, the list would scroll down whenever a newly opened product is inserted at the top.
            maintainVisibleContentPosition={{ disabled: true }}
            renderItem={renderRow}
          />
        )}
      </IntersectionObserverProvider>
    </View>
  );
});

/**
 * The placeholders use the same row style as the real products, so the padding doesn't change once
 * those arrive. The index is good enough as a key because the items are identical and never
 * reordered.
 */
const Placeholders = ({ count }: { count: number }) =>
  Array.from({ length: count }, (_, index) => (
    <View key={index} style={styles.row}>
      <HorizontalProductCardSkeleton />
    </View>
  ));

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  row: { paddingHorizontal: 16, paddingBottom: 16 },
});
