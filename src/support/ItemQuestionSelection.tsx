/*
 * Lets the user choose the product to ask about from recently viewed products, unpaid orders or
 * wishes. The screen holds the filter and the selected id, and the filter picks a list component
 * that brings its own data. The lists share one generic renderer, which hands each row its
 * selected state and reports a tap upwards. Confirming opens the question form with the selected
 * id.
 */
import { observer } from 'mobx-react-lite';
import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductImpression } from '../catalog/ProductImpression';
import { useProductImpression } from '../catalog/useProductImpression';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { isListedAsUnpaid } from '../stores/order/orderStage';
import { DropdownButton } from '../ui/inputs/DropdownButton';
import { NonRecyclingList } from '../ui/lists/NonRecyclingList';
import type { PagedList } from '../ui/lists/PagedList';
import { PagedListFooter } from '../ui/lists/PagedListFooter';
import { useOwnOrders } from '../ui/lists/useOwnOrders';
import { DropdownBottomSheet } from '../ui/modals/DropdownBottomSheet';
import { IntersectionObserverProvider } from '../ui/visibility/IntersectionObserverProvider';
import {
  type RecentViewedProduct,
  useRecentlyViewedProducts,
} from '../wishes/RecentViewedProductsLoader';
import { useWishProducts, type WishProduct } from '../wishes/WishProductsLoader';
import {
  LegacyProductQuestionSelectionItem,
  type OrderedProduct,
} from './LegacyProductQuestionSelectionItem';
import {
  ProductQuestionSelectionItem,
  ProductQuestionSelectionItemSkeleton,
} from './ProductQuestionSelectionItem';
import { QuestionSelectionLayout } from './QuestionSelectionLayout';
import { useOpenMyQuestions } from './useOpenMyQuestions';

/**
 * `as const` keeps each `value` a literal type, so the compiler checks that `lists` has an entry
 * for each filter. The first entry is the initial filter.
 */
const ITEM_QUESTION_FILTERS = [
  { text: '최근 본 상품', value: 'recent' },
  { text: '결제 대기중', value: 'prePay' },
  { text: '찜한상품', value: 'heart' },
] as const;

interface ListProps {
  productId?: string;
  onSelect: (productId: string) => void;
}

const Placeholders = () => (
  <View style={styles.placeholders}>
    {[0, 1, 2, 3].map((index) => (
      <ProductQuestionSelectionItemSkeleton key={index} />
    ))}
  </View>
);

/**
 * `idOf` exists because the sources keep the product id in different places: a catalogue product
 * has it in `_id`, an order in `itemInfo.itemId`.
 */
interface ProductsProps<Product> extends ListProps {
  list: PagedList<Product>;
  idOf: (product: Product) => string;
  renderProduct: (
    product: Product,
    selection: { isSelected: boolean; onSelect: ListProps['onSelect'] },
    index: number,
  ) => ReactElement;
}

/**
 * The comma in `<Product,>` keeps the parser from reading the type parameter as a JSX tag. The
 * keys include the index, because two unpaid orders can contain the same product. Such rows share
 * one product id, so selecting one marks both. The id is also passed as `extraData`, because a new
 * selection leaves `data` unchanged and the rows must still update.
 */
const Products = <Product,>({
  list,
  idOf,
  renderProduct,
  productId,
  onSelect,
}: ProductsProps<Product>) => (
  <IntersectionObserverProvider>
    {({ scrollViewProps }) => (
      <NonRecyclingList
        {...scrollViewProps}
        data={list.items}
        extraData={productId}
        ItemSeparatorComponent={Gap}
        keyExtractor={(product, index) => `${idOf(product)} ${index}`}
        ListFooterComponent={
          <PagedListFooter
            emptyText="상품을 찾을 수 없어요."
            list={list}
            placeholder={<Placeholders />}
          />
        }
        renderItem={({ item, index }) =>
          renderProduct(item, { isSelected: idOf(item) === productId, onSelect }, index)
        }
      />
    )}
  </IntersectionObserverProvider>
);

type CatalogueProduct = RecentViewedProduct | WishProduct;

/**
 * Recent products and wishes have the same shape for this screen, so they share the card and the
 * reporting of impressions. `type` tells the two lists apart in the reported data.
 */
function CatalogueProducts({
  type,
  ...props
}: ListProps & { list: PagedList<CatalogueProduct>; type: string }) {
  const { isFrom = 'ItemQuestionSelection', initialComponent } =
    useRouteParams('ItemQuestionSelection');
  const { onProductImpression } = useProductImpression({ initialComponent, isFrom });
  return (
    <Products
      {...props}
      idOf={({ _id }) => _id}
      renderProduct={(product, selection, index) => (
        <ProductImpression data={{ product, index, type }} onImpression={onProductImpression}>
          <ProductQuestionSelectionItem {...selection} productRef={product} />
        </ProductImpression>
      )}
    />
  );
}

/**
 * Each entry is a component that calls its own data hook, so only the list of the chosen filter is
 * mounted and loads. Changing the filter unmounts one component and mounts another, which is what
 * gives a failed list a new start when the user returns. The entries must stay outside the screen
 * component: created during render, they would be new types each time and remount constantly.
 */
const lists = {
  recent: observer((props: ListProps) => (
    <CatalogueProducts
      {...props}
      list={useRecentlyViewedProducts()}
      type="recentViewedProduct_vertical"
    />
  )),
  heart: observer((props: ListProps) => (
    <CatalogueProducts {...props} list={useWishProducts()} type="wishProduct_vertical" />
  )),
  prePay: observer((props: ListProps) => (
    <Products
      {...props}
      idOf={({ itemInfo }) => itemInfo.itemId}
      list={useOwnOrders(isListedAsUnpaid)}
      renderProduct={({ itemInfo }, selection) => (
        <LegacyProductQuestionSelectionItem {...selection} item={itemInfo as OrderedProduct} />
      )}
    />
  )),
};

export function ItemQuestionSelection() {
  const navigation = useAppNavigation();
  const openMyQuestions = useOpenMyQuestions();
  // Holds the whole entry, because the button needs its text and the lookup needs its value.
  const [filter, setFilter] = useState<(typeof ITEM_QUESTION_FILTERS)[number]>(
    ITEM_QUESTION_FILTERS[0],
  );
  const [isFilterSheetOpen, setIsFilterSheetOpen] = useState(false);
  // Undefined means that nothing is selected, and the confirm button depends on exactly that.
  const [productId, setProductId] = useState<string>();
  const List = lists[filter.value];
  return (
    <QuestionSelectionLayout
      canConfirm={productId !== undefined}
      onConfirm={() =>
        navigation.navigate('AddItemQuestionScreen', { productId, onSubmit: openMyQuestions })
      }
    >
      <View style={styles.filter}>
        <DropdownButton onPress={() => setIsFilterSheetOpen(true)} text={filter.text} />
      </View>
      <List onSelect={setProductId} productId={productId} />
      <DropdownBottomSheet
        data={ITEM_QUESTION_FILTERS}
        selectData={(selectedFilter) => {
          setFilter(selectedFilter);
          // The selected product may not be in the new list. Without this reset, the user could
          // confirm a product that is no longer visible.
          setProductId(undefined);
        }}
        selectedData={filter.value}
        setIsVisible={setIsFilterSheetOpen}
        title="상태"
        visible={isFilterSheetOpen}
      />
    </QuestionSelectionLayout>
  );
}

/**
 * Defined at module level so that the separator keeps its component type between renders.
 */
const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  filter: { alignItems: 'flex-end', paddingHorizontal: 16, paddingBottom: 12 },
  gap: { height: 12 },
  placeholders: { gap: 12 },
});
