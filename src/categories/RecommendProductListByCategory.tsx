/*
 * Renders a grid of recommended product cards for a category. `CatalogGrid` gets its cards from
 * `useRecommendedCards` and calls `renderCard` for each one, which wraps the card in a padded cell
 * and passes on the tracking params from `detailParams`.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { CatalogGrid, type CatalogListProps } from '../catalog/CatalogGrid';
import type { CardRouteParams } from '../catalog/cards/CatalogProductCard';
import { ProductItemCardBaseSkeleton } from '../catalog/cards/ProductItemCardBaseSkeleton';
import { RecommendProductListByCategoryItem } from './RecommendProductListByCategoryItem';
import { type RecommendedCard, useRecommendedCards } from './RecommendProductListByCategoryLoader';

interface Props extends CatalogListProps<RecommendedCard> {
  detailParams: CardRouteParams;
  onPressProductItem?: () => void;
}

/** Like `CatalogProductList`, but without age-limited products and without `SkuCatalogCard`s. */
export function RecommendProductListByCategory({
  detailParams,
  onPressProductItem,
  rowsAbove = 0,
  ...gridProps
}: Props) {
  // The callback keeps its identity until one of its dependencies changes, so callers should keep
  // `detailParams` stable too. The index counts the rows above the grid: with `rowsAbove` 2, row 3
  // is reported as 5.
  const renderCard = useCallback(
    (card: RecommendedCard, { row }: { row: number }) => (
      <View style={styles.cell}>
        <RecommendProductListByCategoryItem
          {...detailParams}
          index={rowsAbove + row}
          onPress={onPressProductItem}
          productCatalogCardRef={card}
        />
      </View>
    ),
    [detailParams, onPressProductItem, rowsAbove],
  );
  const { isFrom, initialComponent } = detailParams;
  return (
    <CatalogGrid<RecommendedCard>
      {...gridProps}
      initialComponent={initialComponent}
      isFrom={isFrom}
      placeholder={placeholder}
      renderCard={renderCard}
      useCards={useRecommendedCards}
    />
  );
}

const styles = StyleSheet.create({ cell: { paddingBottom: 20 } });

/**
 * Created while the module loads, so it has to stay below `styles`, which it reads immediately.
 */
const placeholder = (
  <View style={styles.cell}>
    <ProductItemCardBaseSkeleton />
  </View>
);
