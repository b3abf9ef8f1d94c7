/*
 * Puts a list of medium categories above the product feed of one large category. The route params
 * supply the name and the medium categories, and the converted id goes to both the header section
 * and `CategoryFeed`, so the two show the same category.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import type { SectionRow } from '../catalog/catalogRows';
import { CategoryFeed } from '../home/CategoryFeed';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { Divider } from '../ui/Divider';
import { useAndroidBack } from '../ui/useAndroidBack';
import { categoryIdOf, mediumCategoriesOf } from './categoryRoute';
import { MediumCategoryList } from './MediumCategoryList';

/** One large category: its medium categories, its best products, and then all of them. */
export function LargeCategoryScreen() {
  const navigation = useAppNavigation();
  const { largeCategoryId, mediumCategories, categoryName } = useRouteParams('LargeCategoryScreen');
  const id = categoryIdOf(largeCategoryId);

  // Back goes to a fixed tab, whichever screen opened this one. In React Native's back handling,
  // true means that the press is dealt with, so the default action doesn't follow.
  useAndroidBack(() => {
    navigation.navigate('MainBottomTabNavigator', {
      screen: 'MainALargeCategoryTabNavigator',
      params: { screen: '추천' },
    });
    return true;
  });

  // Memoized so that the feed gets the same array until the category's data changes.
  const headerSections = useMemo<SectionRow[]>(
    () => [
      {
        type: 'SECTION',
        key: 'categoryList',
        render: () => (
          <View>
            <MediumCategoryList
              categoryName={categoryName}
              largeCategoryId={id}
              mediumCategories={mediumCategoriesOf(id, mediumCategories)}
            />
            <Divider />
          </View>
        ),
      },
    ],
    [id, mediumCategories, categoryName],
  );
  return (
    <CategoryFeed
      categoryName={categoryName}
      headerSections={headerSections}
      largeCategoryId={id}
    />
  );
}
