/*
 * Shows the product feed of the medium category named in the route params. `CategoryFeed` gets no
 * `largeCategoryId` here, so the medium one alone selects the products.
 */
import { useRoute } from '@react-navigation/native';
import { CategoryFeed } from '../home/CategoryFeed';

export interface SmallCategoryParams {
  mediumCategoryId: number;
  smallCategoryId: 'total';
  categoryName: string;
}

/** The products of one medium category. */
export function SmallCategoryScreen() {
  const { mediumCategoryId, categoryName } = useRoute().params as SmallCategoryParams;
  return <CategoryFeed categoryName={categoryName} mediumCategoryId={mediumCategoryId} />;
}
