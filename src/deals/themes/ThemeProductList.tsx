import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductItemCard } from '../../catalog/cards/ProductItemCard';
import { ProductItemCardBaseSkeleton } from '../../catalog/cards/ProductItemCardBaseSkeleton';
import { useDynamicMoveToProductCallback } from '../../catalog/cards/useDynamicMoveToProductCallback';
import { ProductImpression } from '../../catalog/ProductImpression';
import { useProductImpression } from '../../catalog/useProductImpression';
import { useProductListImpression } from '../../catalog/useProductListImpression';
import type { LoadedTheme, ThemeProduct } from '../../categories/ThemeProductsLoader';
import { useRouteParams } from '../../navigation/useRouteParams';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { BaseRecyclingList } from '../../ui/lists/BaseRecyclingList';
import { PagedListFooter } from '../../ui/lists/PagedListFooter';
import { SizedPicture } from '../../ui/pictures/SizedPicture';
import { Heading } from '../../ui/text/Heading';
import { IntersectionObserverProvider } from '../../ui/visibility/IntersectionObserverProvider';

interface Props {
  theme: LoadedTheme;
  screenName: string;
}

const noProducts: ThemeProduct[] = [];
const defaultBannerSize = { width: 840, height: 230 };

export function ThemeProductList({ theme, screenName }: Props) {
  const { initialComponent } = useRouteParams('CertainItemScreen');
  const isFrom = `CertainItemScreen_${screenName}`;
  const { onProductImpression } = useProductImpression({
    initialComponent,
    isFrom,
  });
  const listProps = useProductListImpression<ThemeProduct>({
    data: theme.items ?? noProducts,
    context: { isFrom, isViewable: true, isLoggingMetaData: false },
    numColumns: 2,
  });
  const open = useDynamicMoveToProductCallback();
  return (
    <IntersectionObserverProvider>
      {({ scrollViewProps }) => (
        <BaseRecyclingList
          {...listProps}
          {...scrollViewProps}
          ListFooterComponent={
            <View style={styles.foot}>
              <PagedListFooter
                list={theme}
                morePlaceholder={
                  <View style={styles.row}>
                    {[0, 1].map((column) => (
                      <View key={column} style={styles.cell}>
                        <ProductItemCardBaseSkeleton />
                      </View>
                    ))}
                  </View>
                }
              />
            </View>
          }
          ListHeaderComponent={<Banner meta={theme.meta} />}
          onEndReached={theme.loadMore}
          renderItem={({ item: { firstIndex, products } }) => (
            <View style={styles.row}>
              {products.map((product, column) => (
                <Cell
                  index={firstIndex + column}
                  isFrom={isFrom}
                  key={product._id}
                  onImpression={onProductImpression}
                  open={open}
                  product={product}
                />
              ))}
            </View>
          )}
        />
      )}
    </IntersectionObserverProvider>
  );
}

interface CellProps {
  product: ThemeProduct;
  index: number;
  isFrom: string;
  open: ReturnType<typeof useDynamicMoveToProductCallback>;
  onImpression: ReturnType<typeof useProductImpression>['onProductImpression'];
}

const Cell = memo(function Cell({ product, index, isFrom, open, onImpression }: CellProps) {
  return (
    <ProductImpression
      data={{ index, product, type: 'themeProduct_vertical' }}
      onImpression={onImpression}
      style={styles.cell}
    >
      <ProductItemCard
        onPress={() => open(product, { isFrom, enteringComponent: isFrom, index })}
        productRef={product}
      />
    </ProductImpression>
  );
});

function Banner({ meta }: { meta: LoadedTheme['meta'] }) {
  const { width } = useZumivoWindowDimensions();
  const ratio =
    (meta?.imageWidth || defaultBannerSize.width) / (meta?.imageHeight || defaultBannerSize.height);
  return (
    <View style={styles.head}>
      {meta?.imageUri && <SizedPicture height={width / ratio} uri={meta.imageUri} width={width} />}
      <Heading fontSize={20} style={styles.title} text={meta?.screenTitle ?? ''} />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { gap: 30, paddingBottom: 30 },
  title: { textAlign: 'center' },
  row: { flexDirection: 'row', gap: 10, paddingHorizontal: 16, paddingBottom: 24 },
  // `maxWidth` keeps a single card from filling the row.
  cell: { flexBasis: 0, flexGrow: 1, maxWidth: '50%' },
  foot: { minHeight: 80 },
});
