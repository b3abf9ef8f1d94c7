import { type ComponentProps, useMemo, useState } from 'react';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { newId } from '../platform/newId';

type ListProps = ComponentProps<typeof CatalogProductList>;

interface Props
  extends Omit<
    ListProps,
    | 'detailParams'
    | 'largeCategoryId'
    | 'mediumCategoryId'
    | 'queryKey'
    | 'queryVariables'
    | 'onRefresh'
  > {
  /** Where the buyer is, for the logs and for the product pages that they open. */
  categoryName?: string;
  largeCategoryId?: number;
  mediumCategoryId?: number;
  /** What the product page is told instead of `categoryName`. */
  enteringComponent?: string;
}

/** The endless products of a category, or of the whole shop, below the sections of the screen. */
export function CategoryFeed({
  categoryName,
  largeCategoryId = -1,
  mediumCategoryId = -1,
  enteringComponent = categoryName,
  ...listProps
}: Props) {
  const isFrom = `Home_${categoryName ?? ''}`;
  const [queryKey, setQueryKey] = useState(newId);
  const detailParams = useMemo(
    () => ({ isFrom, enteringComponent, initialComponent: enteringComponent }),
    [isFrom, enteringComponent],
  );
  const queryVariables = useMemo(
    () => ({ isFrom, enteringComponent: isFrom, initialComponent: '' }),
    [isFrom],
  );
  return (
    <CatalogProductList
      {...listProps}
      detailParams={detailParams}
      largeCategoryId={largeCategoryId}
      mediumCategoryId={mediumCategoryId}
      onRefresh={() => setQueryKey(newId())}
      queryKey={queryKey}
      queryVariables={queryVariables}
    />
  );
}
