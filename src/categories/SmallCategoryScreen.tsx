import { useRoute } from '@react-navigation/native';
import { useMemo } from 'react';
import { CategoryFeed } from './CategoryFeed';
import { CategoryTopProductsHorizontalScrollSection } from './CategoryTopProductsHorizontalScrollSection';
import { createHorizontalSection } from './createHorizontalSection';

export interface SmallCategoryParams {
  mediumCategoryId: number;
  smallCategoryId: 'total';
  categoryName: string;
}

/** One medium category: its best products, and then all of them. */
export function SmallCategoryScreen() {
  const { mediumCategoryId, categoryName } = useRoute().params as SmallCategoryParams;
  const headerSections = useMemo(
    () => [
      createHorizontalSection('horizontalBestProducts', (isViewable) => (
        <CategoryTopProductsHorizontalScrollSection
          categoryName={categoryName}
          isViewable={isViewable}
          params={{ mediumCategoryId }}
        />
      )),
    ],
    [mediumCategoryId, categoryName],
  );
  return (
    <CategoryFeed
      categoryName={categoryName}
      headerSections={headerSections}
      mediumCategoryId={mediumCategoryId}
    />
  );
}
