import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { View } from 'react-native';
import type { SectionRow } from '../catalog/catalogRows';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { ItemStore } from '../stores/ItemStore';
import { CategoryRename } from '../text/CategoryRename';
import { useAndroidBack } from '../ui/hooks/useAndroidBack';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { Divider } from '../ui/screens/Divider';
import { CategoryFeed } from './CategoryFeed';
import { CategoryHeader } from './CategoryHeader';
import { CategoryTopProductsHorizontalScrollSection } from './CategoryTopProductsHorizontalScrollSection';
import { mediumCategoriesOf, parseCategoryId } from './categoryRoute';
import { createHorizontalSection } from './createHorizontalSection';
import { MediumCategoryList } from './MediumCategoryList';
import { WarrantyHorizontalList } from './WarrantyHorizontalList';

function titleOf(id: number) {
  // Returns '' until the categories are loaded, because `undefined` would show the title "all products".
  if (id >= 0 && !ItemStore.categoryTree.length) return '';
  const category = ItemStore.categoryTree.find(({ _id }) => _id === id);
  return category && CategoryRename(category.largeCategoryNames.kr);
}

/** Id of the groceries category, which shows the best-reviewed products instead of the top products. */
const groceriesId = 3;

export const LargeCategoryScreen = observer(function LargeCategoryScreen() {
  const navigation = useAppNavigation();
  const { name } = useRoute();
  const { categoryName, ...params } = useRouteParams('LargeCategoryScreen');
  const id = parseCategoryId(params.largeCategoryId);
  const mediumCategories = mediumCategoriesOf(id, params.mediumCategories);
  const { width } = useZumivoWindowDimensions();

  // Outside of tabs, for example after a deep link, this screen needs a header.
  const isTab = name !== 'LargeCategoryScreen';
  const goToFirstTab = () => {
    navigation.navigate('MainBottomTabNavigator', {
      screen: 'MainALargeCategoryTabNavigator',
      params: { screen: '추천' },
    });
    return true;
  };
  useAndroidBack(isTab ? goToFirstTab : undefined);

  const headerSections = useMemo<SectionRow[]>(() => {
    const isGroceries = id === groceriesId;
    return [
      {
        type: 'SECTION',
        key: 'categoryList',
        render: () => (
          <View>
            <MediumCategoryList
              categoryName={categoryName}
              largeCategoryId={id}
              mediumCategories={mediumCategories}
            />
            {!isGroceries && <Divider width={width} />}
          </View>
        ),
      },
      isGroceries
        ? createHorizontalSection('warrantyHorizontalList', (isViewable) => (
            <WarrantyHorizontalList categoryName={categoryName} isViewable={isViewable} />
          ))
        : createHorizontalSection('horizontalBestProducts', (isViewable) => (
            <CategoryTopProductsHorizontalScrollSection
              categoryName={categoryName}
              isViewable={isViewable}
              params={{ largeCategoryId: id }}
            />
          )),
    ];
  }, [id, mediumCategories, categoryName, width]);
  return (
    <View style={{ flex: 1 }}>
      {!isTab && <CategoryHeader title={titleOf(id)} />}
      <CategoryFeed
        categoryName={categoryName}
        headerSections={headerSections}
        largeCategoryId={id}
      />
    </View>
  );
});
