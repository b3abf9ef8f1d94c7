/*
 * Tests the category screens, the preview of best-reviewed groceries and the search bar against a
 * local test backend. The tests sign in or load the category tree where a screen needs it, open
 * the component through the test navigator, and then check the texts, the current route and the
 * requests that reached the backend. Rules sent to the backend replace single responses, for
 * example to make one GraphQL operation fail.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { ItemStore } from '../stores/ItemStore';
import { signInForTest } from '../stores/signInForTest';
import { LargeCategoryScreen } from './LargeCategoryScreen';
import { MediumCategoryTabNavigator } from './MediumCategoryTabNavigator';
import { SearchButton } from './SearchButton';
import { WarrantyHorizontalList } from './WarrantyHorizontalList';

const backend = testBackend();
/**
 * Routes that the tests navigate to but whose content doesn't matter.
 */
const targets = { MainBottomTabNavigator: null, CertainItemScreen: null };

test('shows the name and requests the products of a medium category, even if the params are strings', async () => {
  await signInForTest(backend);
  await ItemStore.initialLoadDataAssets();
  const large = ItemStore.categoryTree.at(-2)!;
  const { _id, mediumCategoryNames } = large.mediumCategories[1]!;
  // Only the id is passed, as a string. The name in the header and in `isFrom` therefore has to
  // come from the category tree.
  const params = { mediumCategoryId: String(_id) };
  const screens = { Home: null, MediumCategoryTabNavigator };
  await openScreen(screens, 'MediumCategoryTabNavigator', params);
  screen.getByRole('header', { name: mediumCategoryNames.kr });
  const isFrom = `Home_${large.largeCategoryNames.en}_${mediumCategoryNames.kr}`;
  // The two queries may arrive at different times, so the block repeats until both are there.
  // Until then `variablesOf` returns undefined and the expectation fails.
  await waitFor(async () => {
    const requests = (await backend.waitForRequests('/bff/graphql')).map(
      ({ body }) => body as { query: string; variables: object },
    );
    const variablesOf = (operation: string) =>
      requests.find(({ query }) => query.includes(`query ${operation}`))?.variables;
    // `_id` is a number here, and `toMatchObject` doesn't accept "12" for 12, so this also proves
    // that the string param was converted.
    expect(variablesOf('CatalogProductsLoaderQuery')).toMatchObject({ c2: _id, isFrom });
    expect(variablesOf('CategoryTopProductsLoaderQuery')).toMatchObject({ c2: _id });
  });
});

/**
 * The route expected after going back from a tab: the home navigator with its recommendation tab
 * selected.
 */
const home = {
  name: 'MainBottomTabNavigator',
  params: { screen: 'MainALargeCategoryTabNavigator', params: { screen: '추천' } },
};
// The same screen is registered under two route names. As a link target it shows its own header,
// and going back returns to the previous screen. Under the category's Korean name it acts as a tab
// without that header, and going back leads to the home tab.
test.each([
  ['link', 'LargeCategoryScreen', { name: 'CertainItemScreen' }],
  ['tab', '주방용품', home],
])(
  'a %s with only the id of a large category shows the medium categories',
  async (_label, name, end) => {
    await signInForTest(backend);
    await ItemStore.initialLoadDataAssets();
    const { _id, mediumCategories } = ItemStore.categoryTree.find(
      ({ largeCategoryNames }) => largeCategoryNames.kr === '주방용품',
    )!;
    // Starts on another screen, so that the back press in the link case has somewhere to return
    // to.
    await openScreen({ ...targets, [name]: LargeCategoryScreen }, 'CertainItemScreen');
    await act(async () => navigationRef.navigate(name, { largeCategoryId: String(_id) }));
    expect(Boolean(screen.queryByRole('header', { name: '주방' }))).toBe(name !== '주방용품');
    await screen.findByText(mediumCategories[1]!.mediumCategoryNames.kr);
    await act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
    expect(navigationRef.getCurrentRoute()).toMatchObject(end);
  },
);

test('still opens the list of best-reviewed groceries if its preview fails to load', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await signInForTest(backend);
  const operation = 'ThemeProductsLoaderQuery';
  // GraphQL operations share one path, so the rule also names the operation to make only this
  // query fail.
  await backend.callLocalApi('rules', { path: '/bff/graphql', operation, status: 500 });
  await openScreen({
    Page: () => <WarrantyHorizontalList categoryName="Food" isViewable />,
    ...targets,
  });
  // The plus sign has size 20 only if the list counts as empty, and 36 otherwise. This waits until
  // the failure has reached the component.
  await waitFor(() => expect(screen.getByText('+')).toHaveStyle({ fontSize: 20 }));
  await press('상품 더 보기');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'CertainItemScreen',
    params: { screenName: 'groceryTopReviewItems' },
  });
  // Uses the `categoryName` given above, so the origin tells which category's preview was tapped.
  expect(ItemStore.previousIsFrom).toBe('Home_Best_Horizontal_Food');
});

// The last column only tells whether the home logo is expected: undefined means no logo. An empty
// response leaves `data` out of the body, so the search bar has to show a default text.
test.each([
  ['home screen', {}, { data: '햇사과' }, '햇사과', '주미보 홈'],
  ['home screen, with the default placeholder', {}, {}, '주미보에서 검색하기', '주미보 홈'],
  ['category screen', { isCategoryGatheredScreen: true }, {}, '상품을 검색해보세요', undefined],
])('a tap on the search bar calls `onPress` (%s)', async (_label, props, response, text, logo) => {
  const path = '/users/search-place-holder';
  await backend.callLocalApi('rules', { path, body: { status: 200, ...response } });
  const onPress = jest.fn();
  await openScreen({
    Page: () => <SearchButton onPress={onPress} placeholderType="farm" {...props} />,
  });
  await press(text);
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(Boolean(screen.queryByLabelText('주미보 홈'))).toBe(logo !== undefined);
  // Confirms that `placeholderType` reaches the backend in the placeholder request.
  const [requests] = await backend.callLocalApi(`requests?path=${path}`);
  expect(JSON.stringify(requests)).toContain('farm');
});
