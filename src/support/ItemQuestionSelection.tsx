import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductImpression } from '../catalog/ProductImpression';
import { useProductImpression } from '../catalog/useProductImpression';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { OrderStore } from '../stores/OrderStore';
import { DropdownBottomSheet } from '../ui/DropdownBottomSheet';
import { DropdownButton } from '../ui/DropdownButton';
import { BaseRecyclingList } from '../ui/lists/BaseRecyclingList';
import { IntersectionObserverProvider } from '../ui/lists/IntersectionObserverProvider';
import { ListState } from '../ui/lists/ListState';
import { LoaderSlot } from '../ui/lists/LoaderSlot';
import { NextPage } from '../ui/lists/NextPage';
import { type LoadedState, useLoadedProductState } from '../ui/lists/useLoadedState';
import {
  type RecentViewedProduct,
  RecentViewedProductsLoader,
} from '../wishes/RecentViewedProductsLoader';
import type { UserProducts } from '../wishes/useUserProductList';
import { type WishProduct, WishProductsLoader } from '../wishes/WishProductsLoader';
import {
  LegacyProductQuestionSelectionItem,
  type OrderedProduct,
} from './LegacyProductQuestionSelectionItem';
import {
  ProductQuestionSelectionItem,
  ProductQuestionSelectionItemSkeleton,
} from './ProductQuestionSelectionItem';
import { SelectionFrame } from './SelectionFrame';
import { useOpenMyQuestions } from './useOpenMyQuestions';

const ITEM_QUESTION_FILTERS = [
  { text: '최근 본 상품', value: 'recent' },
  { text: '결제 대기중', value: 'prePay' },
  { text: '찜한상품', value: 'heart' },
] as const;

type CatalogueProduct = RecentViewedProduct | WishProduct;
type QuestionProductRow =
  | { type: 'WITH_GRAPHQL'; product: CatalogueProduct }
  | { type: 'ORDER_PRODUCT'; product: OrderedProduct };

const idOf = (row: QuestionProductRow) =>
  row.type === 'ORDER_PRODUCT' ? row.product.itemId : row.product._id;

const productsIn = (state: LoadedState<UserProducts<CatalogueProduct>>): QuestionProductRow[] =>
  state._s === 'loaded'
    ? state.data.products.map((product) => ({ type: 'WITH_GRAPHQL', product }))
    : [];

/** What waits to be paid, except what is sold at an event only. */
const unpaidProducts = (): QuestionProductRow[] =>
  OrderStore.loadedUserOrdersList
    .filter(
      ({ status, itemInfo }) =>
        status === 'pre-pay' &&
        itemInfo.teamPurchasePrice >= 100 &&
        itemInfo.characteristicItem?.isEventOnlyItem !== true,
    )
    .map(({ itemInfo }) => ({ type: 'ORDER_PRODUCT', product: itemInfo as OrderedProduct }));

const Placeholders = () => (
  <View style={styles.placeholders}>
    {[0, 1, 2, 3].map((place) => (
      <ProductQuestionSelectionItemSkeleton key={place} />
    ))}
  </View>
);

/** Lets the buyer choose a product to ask its seller about. */
export const ItemQuestionSelection = observer(function ItemQuestionSelection() {
  const navigation = useAppNavigation();
  const openMyQuestions = useOpenMyQuestions();
  const { isFrom = 'ItemQuestionSelection', initialComponent } =
    useRouteParams('ItemQuestionSelection');
  const [filter, setFilter] = useState<(typeof ITEM_QUESTION_FILTERS)[number]>(
    ITEM_QUESTION_FILTERS[0],
  );
  const [isChoosingFilter, setIsChoosingFilter] = useState(false);
  const [productId, setProductId] = useState<string>();
  const [attempt, setAttempt] = useState(0);
  const recent = useLoadedProductState<UserProducts<RecentViewedProduct>>();
  const wished = useLoadedProductState<UserProducts<WishProduct>>();
  const { onProductImpression } = useProductImpression({
    initialComponent,
    isFrom,
  });

  const source = { recent, heart: wished, prePay: undefined }[filter.value];
  const rows = source ? productsIn(source.state) : unpaidProducts();
  const loaded = source?.state._s === 'loaded' ? source.state.data : undefined;
  const draw = ({ item: row, index }: { item: QuestionProductRow; index: number }) => {
    const choice = { isSelected: idOf(row) === productId, onSelect: setProductId };
    return row.type === 'ORDER_PRODUCT' ? (
      <LegacyProductQuestionSelectionItem {...choice} item={row.product} />
    ) : (
      <ProductImpression
        data={{
          product: row.product,
          index,
          type: filter.value === 'recent' ? 'recentViewedProduct_vertical' : 'wishProduct_vertical',
        }}
        onImpression={onProductImpression}
      >
        <ProductQuestionSelectionItem {...choice} productRef={row.product} />
      </ProductImpression>
    );
  };

  return (
    <SelectionFrame
      canConfirm={productId !== undefined}
      onConfirm={() =>
        navigation.navigate('AddItemQuestionScreen', { productId, onSubmit: openMyQuestions })
      }
    >
      {filter.value === 'recent' && (
        <LoaderSlot {...recent} key={`recent ${attempt}`}>
          <RecentViewedProductsLoader
            attempt={attempt}
            onLoaded={recent.handleLoaded}
            ref={recent.ref}
          />
        </LoaderSlot>
      )}
      {filter.value === 'heart' && (
        <LoaderSlot {...wished} key={`heart ${attempt}`}>
          <WishProductsLoader attempt={attempt} onLoaded={wished.handleLoaded} ref={wished.ref} />
        </LoaderSlot>
      )}
      <View style={styles.filter}>
        <DropdownButton onPress={() => setIsChoosingFilter(true)} text={filter.text} />
      </View>
      <IntersectionObserverProvider>
        {({ scrollViewProps }) => (
          <BaseRecyclingList
            {...scrollViewProps}
            data={rows}
            extraData={productId}
            ItemSeparatorComponent={Gap}
            // Another list begins at its top.
            key={filter.value}
            keyExtractor={(row, place) => `${idOf(row)} ${place}`}
            ListFooterComponent={
              loaded?.products.length ? (
                <NextPage onReached={() => source?.ref.current?.loadMore()} pages={loaded} />
              ) : (
                <ListState
                  count={rows.length}
                  emptyText="상품을 찾을 수 없어요."
                  hasFailed={source?.state._s === 'error'}
                  isLoading={source?.state._s === 'idle' || source?.state._s === 'loading'}
                  onRetry={() => setAttempt(attempt + 1)}
                  placeholder={<Placeholders />}
                />
              )
            }
            renderItem={draw}
          />
        )}
      </IntersectionObserverProvider>
      <DropdownBottomSheet
        data={ITEM_QUESTION_FILTERS}
        selectData={(chosen) => {
          setFilter(chosen);
          setProductId(undefined);
          setAttempt(attempt + 1);
        }}
        selectedData={filter.value}
        setIsVisible={setIsChoosingFilter}
        title="상태"
        visible={isChoosingFilter}
      />
    </SelectionFrame>
  );
});

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  filter: { alignItems: 'flex-end', paddingHorizontal: 16, paddingBottom: 12 },
  gap: { height: 12 },
  placeholders: { gap: 12 },
});
