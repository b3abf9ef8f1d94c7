import { useState } from 'react';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { newId } from '../platform/newId';

const detailParams = { isFrom: 'Home_추천', enteringComponent: 'Home_추천' };
const queryVariables = { ...detailParams, initialComponent: '' };

export function RecommendedProducts() {
  const [queryKey, setQueryKey] = useState(newId);
  return (
    <CatalogProductList
      detailParams={detailParams}
      largeCategoryId={-1}
      mediumCategoryId={-1}
      onRefresh={() => setQueryKey(newId())}
      queryKey={queryKey}
      queryVariables={queryVariables}
    />
  );
}
