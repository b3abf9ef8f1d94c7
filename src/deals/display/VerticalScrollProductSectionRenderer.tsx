/*
 * Renders the products of a section as a wrapping grid of small deal cards, or a grid of skeletons
 * while there are no products yet. The section's fragment gives the id, deal type and column
 * count, and a separate query loads the products by that id. The display's context supplies the
 * names used for tracking, and the cards share one impression callback. Cards and skeletons use
 * the same cell style, so the columns stay in place when the products arrive.
 */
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

/**
 * This equals the default `first` of the products fragment, so a single full page is enough to
 * fill the grid.
 */
const maxProducts = 30;
/**
 * Twelve placeholders make complete rows for 1, 2, 3, 4 or 6 columns.
 */
const placeholderIndexes = Array.from({ length: 12 }, (_, index) => index);

/**
 * Three columns give each cell 33.33…% of the row. The space between columns has to be padding
 * inside the cell: a column gap would be added to the 100% and push the last cell onto the next
 * row.
 */
const cellStyleOf = (columns: number) => [styles.cell, { width: `${100 / columns}%` as const }];

export const ProductGridSkeleton = ({ columns }: { columns: number }) => (
  <View style={styles.grid}>
    {placeholderIndexes.map((index) => (
      <View key={index} style={cellStyleOf(columns)}>
        <NewVerticalDealProductCardSkeleton size="small" />
      </View>
    ))}
  </View>
);

/** The section is a grid, despite the name of its GraphQL type. */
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
  // A route may have been opened without params, and then `initialComponent` is undefined.
  const { initialComponent } = (useRoute().params ?? {}) as { initialComponent?: string };
  const products = useFirstProducts(useSectionProducts(_id, dealType), maxProducts);
  const { onProductImpression } = useProductImpression({
    initialComponent,
    isFrom,
  });
  // A null count means 2 columns. The lower bound of 1 keeps a count of 0 or less from producing
  // an infinite or negative cell width.
  const columns = Math.max(1, columnCount ?? 2);
  // An empty array is truthy, so it would draw an empty grid and not the skeleton.
  if (!products) return <ProductGridSkeleton columns={columns} />;
  return (
    <View style={styles.grid}>
      {products.map((product, index) => (
        <View key={product._id} style={cellStyleOf(columns)}>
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
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12, paddingHorizontal: 12 },
  cell: { paddingHorizontal: 4 },
});
