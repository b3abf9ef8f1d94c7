import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ProductImpression } from '../../catalog/ProductImpression';
import { useProductImpression } from '../../catalog/useProductImpression';
import { useFirstProducts } from '../../ui/lists/useFirstProducts';
import type { HorizontalScrollProductSectionRenderer_HorizontalScrollProductSection$key } from './__generated__/HorizontalScrollProductSectionRenderer_HorizontalScrollProductSection.graphql';
import { useDisplayRendererMeta } from './DisplayRendererContext';
import { useSectionProducts } from './HorizontalScrollProductSectionProductsLoader';
import {
  NewVerticalDealProductCard,
  NewVerticalDealProductCardSkeleton,
} from './NewVerticalDealProductCard';

const most = 30;
/** Nothing, where products are going to stand. */
const places: undefined[] = Array.from({ length: 12 });

/** The first products of a section in a grid. It grows downwards, whatever its type is called. */
export function VerticalScrollProductSectionRenderer({
  sectionRef,
}: {
  sectionRef: HorizontalScrollProductSectionRenderer_HorizontalScrollProductSection$key;
}) {
  const { _id, columnCount, dealType } = useFragment(
    graphql`
      fragment HorizontalScrollProductSectionRenderer_HorizontalScrollProductSection on HorizontalScrollProductsSection {
        columnCount
        _id
        dealType
      }
    `,
    sectionRef,
  );
  const { displayId, isFrom, enteringComponent } = useDisplayRendererMeta();
  const { initialComponent } = (useRoute().params ?? {}) as { initialComponent?: string };
  const products = useFirstProducts(useSectionProducts(_id, dealType), most) ?? places;
  const { onProductImpression } = useProductImpression({
    initialComponent,
    isFrom,
  });
  const columns = Math.max(1, columnCount ?? 2);
  const cell = [styles.cell, { width: `${100 / columns}%` as const }];
  return (
    <View>
      <View style={styles.grid}>
        {products.map((product, index) => (
          <View key={product?._id ?? index} style={cell}>
            {product ? (
              <ProductImpression
                data={{
                  index,
                  product,
                  type: `serverDriven_${displayId}_vertical`,
                  ignoreCoupon: true,
                }}
                onImpression={onProductImpression}
              >
                <NewVerticalDealProductCard
                  enteringComponent={enteringComponent}
                  isFrom={isFrom}
                  productRef={product}
                  size="small"
                />
              </ProductImpression>
            ) : (
              <NewVerticalDealProductCardSkeleton size="small" />
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12, paddingHorizontal: 12 },
  cell: { paddingHorizontal: 4 },
});
