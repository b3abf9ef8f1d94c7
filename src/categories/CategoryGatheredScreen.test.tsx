import { screen } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { createCategoryTabs } from '../home/homeTabs';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { ItemStore } from '../stores/ItemStore';
import { signInForTest } from '../stores/signInForTest';
import { CategoryGatheredScreen } from './CategoryGatheredScreen';

const backend = testBackend();

test('opens the home tab of a large category, and the screen of a medium category', async () => {
  await signInForTest(backend);
  await ItemStore.initialLoadDataAssets();
  const findOpened = async (words: string) => {
    const otherScreens = { MainBottomTabNavigator: null, MediumCategoryTabNavigator: null };
    await openScreen({ CategoryGatheredScreen, ...otherScreens });
    await press(words);
    const route = navigationRef.getCurrentRoute();
    screen.unmount();
    return route;
  };
  const tabs = createCategoryTabs(ItemStore.categoryTree).map(({ name }) => name);
  // `CategoryRename` has shortened "주방용품" to "주방".
  for (const tab of ['주방', '식품']) {
    expect(tabs).toContain(tab);
    expect(await findOpened(`${tab} 카테고리 전체보기`)).toMatchObject({
      name: 'MainBottomTabNavigator',
      params: { screen: 'MainALargeCategoryTabNavigator', params: { screen: tab } },
    });
  }
  const { largeCategoryNames, mediumCategories } = ItemStore.categoryTree[tabs.indexOf('식품')]!;
  const { _id, mediumCategoryNames, smallCategories } = mediumCategories[1]!;
  expect(await findOpened(mediumCategoryNames.kr)).toMatchObject({
    name: 'MediumCategoryTabNavigator',
    params: {
      mediumCategoryId: _id,
      mediumCategoryName: mediumCategoryNames.kr,
      smallCategories,
      largeCategoryName: largeCategoryNames.en,
    },
  });
});
