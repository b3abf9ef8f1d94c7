/*
 * Shows the large categories as tabs below a header with a search button. Until `ItemStore` has a
 * category tree, a fallback takes the place of the tabs. `createCategoryTabs` turns the sorted
 * categories into one list that feeds both the tab bar and the navigator's screens, so the two
 * stay in step.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategoriesFallback } from '../../categories/CategoriesFallback';
import { LargeCategoryScreen } from '../../categories/LargeCategoryScreen';
import { useSortCategoryTree } from '../../categories/useSortCategoryTree';
import { canSwipeTabs } from '../../platform/canSwipeTabs';
import { ItemStore } from '../../stores/ItemStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { BasicHeaderWithSearchButton } from '../../ui/screens/BasicHeaderWithSearchButton';
import { screenLayout } from '../../ui/screens/screenLayout';
import { HomeTabBar } from '../HomeTabBar';
import { createCategoryTabs } from '../homeTabs';

const Tabs = createMaterialTopTabNavigator();

/**
 * A component of its own, so that its hooks run only once there is a category tree.
 */
const CategoryTabs = observer(function CategoryTabs() {
  const { width } = useZumivoWindowDimensions();
  const categories = useSortCategoryTree();
  // As long as the sorted categories stay the same array, the tabs are kept across renders, such
  // as those caused by a new window width.
  const tabs = useMemo(() => createCategoryTabs(categories), [categories]);
  // A navigator without screens throws an error, so nothing is drawn when no tabs result.
  if (!tabs.length) return null;
  return (
    <Tabs.Navigator
      backBehavior="none"
      initialLayout={{ width }}
      screenLayout={screenLayout}
      screenOptions={{ lazy: true, swipeEnabled: canSwipeTabs }}
      tabBar={(props) => <HomeTabBar {...props} tabs={tabs} />}
    >
      {tabs.map(({ name, params }) => (
        <Tabs.Screen
          component={LargeCategoryScreen}
          initialParams={params}
          key={name}
          name={name}
        />
      ))}
    </Tabs.Navigator>
  );
});

/** A tab for each large category. */
export const LargeCategoryNavigatorForQuicklink = observer(
  function LargeCategoryNavigatorForQuicklink() {
    return (
      <View style={styles.screen}>
        <BasicHeaderWithSearchButton border title="카테고리" />
        {ItemStore.categoryTree.length ? <CategoryTabs /> : <CategoriesFallback />}
      </View>
    );
  },
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
