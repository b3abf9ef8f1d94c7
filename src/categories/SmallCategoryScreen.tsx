/*
 * Puts a horizontal row of top products above a `CategoryFeed`, with both limited to the
 * `mediumCategoryId` from the route params. `createHorizontalSection` tells the row whether it is
 * in view, and the row passes this on as `isViewable`.
 */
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

/** Shows the products of a medium category, despite the name. */
export function SmallCategoryScreen() {
  const { mediumCategoryId, categoryName } = useRoute().params as SmallCategoryParams;
  // Keeps the same array between renders, so `CategoryFeed` gets new header rows only when the id
  // or the name changes.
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
