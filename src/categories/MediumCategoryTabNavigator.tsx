/*
 * Shows all products of one medium category below a header, inside a tab navigator that has a
 * single tab and no visible tab bar. The route params supply the category id and sometimes the
 * names; missing names are looked up by id. Id and joined names then go to `SmallCategoryScreen`
 * as the tab's initial params.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { observer } from 'mobx-react-lite';
import { useRouteParams } from '../navigation/useRouteParams';
import { screenLayout } from '../ui/screens/screenLayout';
import { CategoryHeader } from './CategoryHeader';
import { findMediumAndLargeCategory, parseCategoryId } from './categoryRoute';
import { type SmallCategoryParams, SmallCategoryScreen } from './SmallCategoryScreen';

const Tabs = createMaterialTopTabNavigator();

/**
 * The navigator draws its default tab bar unless it gets a replacement, so this one renders
 * nothing.
 */
const noTabBar = () => null;

/** Don't rename the tab "전체", because logs identify this screen by the tab's name. */
export const MediumCategoryTabNavigator = observer(function MediumCategoryTabNavigator() {
  const params = useRouteParams('MediumCategoryTabNavigator');
  const mediumCategoryId = parseCategoryId(params.mediumCategoryId);
  // Some deep links contain only the id.
  const category = findMediumAndLargeCategory(mediumCategoryId);
  const mediumCategoryName = params.mediumCategoryName ?? category?.medium.mediumCategoryNames.kr;
  const largeCategoryName = params.largeCategoryName ?? category?.large.largeCategoryNames.en;
  // A missing name is dropped before joining, so "Food" and "과일" give "Food_과일", while "과일" alone
  // gets no stray underscore.
  const tabParams: SmallCategoryParams = {
    mediumCategoryId,
    smallCategoryId: 'total',
    categoryName: [largeCategoryName, mediumCategoryName].filter(Boolean).join('_'),
  };

  return (
    <>
      <CategoryHeader title={mediumCategoryName} />
      <Tabs.Navigator screenLayout={screenLayout} tabBar={noTabBar}>
        <Tabs.Screen
          component={SmallCategoryScreen}
          initialParams={tabParams}
          name="전체"
          // Remounts the tab when a deep link switches to another category.
          navigationKey={String(mediumCategoryId)}
        />
      </Tabs.Navigator>
    </>
  );
});
