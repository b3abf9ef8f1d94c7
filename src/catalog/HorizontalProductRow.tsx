import { useRoute } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseRecyclingList } from '../ui/lists/BaseRecyclingList';
import { useIntersectionObserverContext } from '../ui/visibility/IntersectionObserverContext';
import type { useGetProductImpressionDataFormatter_Product$key } from './__generated__/useGetProductImpressionDataFormatter_Product.graphql';
import type { useProductImpression_Product$key } from './__generated__/useProductImpression_Product.graphql';
import { ProductImpression } from './ProductImpression';
import { useProductImpression } from './useProductImpression';
import { useProductListImpression } from './useProductListImpression';

type RowProduct = { _id: string } & useProductImpression_Product$key &
  useGetProductImpressionDataFormatter_Product$key;

interface Props<Product> {
  /** While `undefined`, the row shows placeholders. */
  products?: readonly Product[];
  cardWidth: number;
  /** A constant height keeps the content below in place when the products arrive. */
  height: number;
  renderCard: (product: Product, index: number) => ReactNode;
  placeholder: ReactNode;
  /** The row's name in impression records. */
  isFrom: string;
  /** The row's type in analytics events, for example "wishProduct_horizontal". */
  type: string;
  isViewable: boolean;
  footer?: ReactNode;
}

const gap = 12;
const placeholderIndexes = [0, 1, 2, 3];
const noProducts: never[] = [];

export function HorizontalProductRow<Product extends RowProduct>({
  products,
  cardWidth,
  height,
  renderCard,
  placeholder,
  isFrom,
  type,
  isViewable,
  footer,
}: Props<Product>) {
  const observer = useIntersectionObserverContext();
  const params = useRoute().params as { initialComponent?: string } | undefined;
  const { onProductImpression } = useProductImpression({
    initialComponent: params?.initialComponent,
    isFrom,
  });
  const { data, ...listProps } = useProductListImpression<Product>({
    data: products ?? noProducts,
    context: { isFrom, isViewable, isLoggingMetaData: false },
  });
  return (
    <BaseRecyclingList
      {...listProps}
      contentContainerStyle={styles.row}
      data={
        products
          ? data
          : placeholderIndexes.map((index) => ({ firstIndex: index, products: noProducts }))
      }
      horizontal
      ItemSeparatorComponent={Gap}
      ListFooterComponent={footer ? <View style={styles.end}>{footer}</View> : undefined}
      // Checks which products became visible by horizontal scrolling.
      onScroll={observer?.broadcast}
      renderItem={({ item: { firstIndex, products } }) => {
        const product = products[0];
        return (
          <View style={{ width: cardWidth }}>
            {product ? (
              <ProductImpression
                data={{ index: firstIndex, product, type }}
                onImpression={onProductImpression}
              >
                {renderCard(product, firstIndex)}
              </ProductImpression>
            ) : (
              placeholder
            )}
          </View>
        );
      }}
      style={{ height }}
    />
  );
}

const Gap = () => <View style={{ width: gap }} />;

const styles = StyleSheet.create({
  // Some cards have a shadow.
  row: { paddingHorizontal: 16, paddingBottom: 12 },
  end: { paddingLeft: gap },
});
