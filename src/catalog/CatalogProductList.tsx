import { useCallback, useMemo } from 'react';
import { CatalogCell } from './CatalogCell';
import { CatalogGrid, type CatalogGridHandle, type CatalogListProps } from './CatalogGrid';
import { type CatalogCard, useCatalogCards } from './CatalogProductsLoader';
import type { CardRouteParams } from './cards/CatalogProductCard';
import { ProductSkeleton } from './cards/ProductSkeleton';

export type CatalogProductListHandle = CatalogGridHandle;

interface Props extends CatalogListProps<CatalogCard> {
  detailParams: CardRouteParams;
  purchaseRewarded?: boolean;
  onPressProductItem?: () => void;
}

/** An endless product list. A `largeCategoryId` of -1 shows all categories. */
export function CatalogProductList({
  detailParams,
  purchaseRewarded = false,
  onPressProductItem,
  rowsAbove = 0,
  ...gridProps
}: Props) {
  const { isFrom = '', initialComponent } = detailParams;
  const placeholder = useMemo(
    () => <ProductSkeleton isFrom={isFrom} purchaseRewarded={purchaseRewarded} />,
    [isFrom, purchaseRewarded],
  );
  const renderCard = useCallback(
    (card: CatalogCard, { row, column }: { row: number; column: number }) => (
      <CatalogCell
        accessibilityLabel={`${row * 2 + column + 1}번째 상품`}
        card={card}
        detailParams={detailParams}
        onPress={onPressProductItem}
        purchaseRewarded={purchaseRewarded}
        row={rowsAbove + row}
      />
    ),
    [purchaseRewarded, detailParams, onPressProductItem, rowsAbove],
  );
  return (
    <CatalogGrid<CatalogCard>
      {...gridProps}
      initialComponent={initialComponent}
      isFrom={isFrom}
      placeholder={placeholder}
      renderCard={renderCard}
      useCards={useCatalogCards}
    />
  );
}
