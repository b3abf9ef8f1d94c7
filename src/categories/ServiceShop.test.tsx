/*
 * Integration tests for the shop, the category widgets, the search bar and the recommendation
 * loader, run against a test backend. Most of them sign in or fill the stores first, open a small
 * page with `openScreen`, and then check visible texts, sent requests or the current route. Stores
 * are shared objects, so each test sets the state it depends on before it renders.
 */
import { act, renderHook, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { fixtureProducts } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import type { CatalogProductList } from '../catalog/CatalogProductList';
import { injectedComponents } from '../navigation/injectedComponents';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import type { MediumCategory } from '../net/endpoints/recommendations';
import { RelayProvider } from '../net/RelayProvider';
import { press } from '../platform/pressInTest';
import { ItemStore } from '../stores/ItemStore';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { SlideAnimation } from '../ui/pictures/SlideAnimation';
import { BlackText } from '../ui/text/BlackText';
import { CategoryFeed } from './CategoryFeed';
import { CategoryTopProductsHorizontalScrollSection } from './CategoryTopProductsHorizontalScrollSection';
import { MediumCategoryList } from './MediumCategoryList';
import { useRecommendedCards } from './RecommendProductListByCategoryLoader';
import { SearchButton } from './SearchButton';
import { ServiceShop } from './ServiceShop';

const backend = testBackend();

test('reloads only the selected category on pull-to-refresh', async () => {
  await signInForTest(backend);
  await ItemStore.initialLoadDataAssets();
  // The stub list renders nothing and keeps its latest props here, so the test can read what
  // `ServiceShop` passes down and call its callbacks directly.
  let list = {} as ComponentProps<typeof CatalogProductList>;
  const List = (props: typeof list) => {
    list = props;
    return null;
  };
  const Shop = () => (
    <ServiceShop
      banner={{ uri: 'https://pictures.example/shop.png' }}
      enteringComponent="Shorts_shop"
      List={List as never}
      screenName="Shop"
      searchParams={{ shortsEnteringComponent: 'Shorts_shop' }}
    />
  );
  await openScreen({ Shop, SearchScreen: null });
  // Reads `list` anew on each call, because every render replaces it.
  const getList = () => [list.largeCategoryId, list.queryKey];
  const [all, firstQueryKey] = getList();
  // -1 stands for all categories.
  expect(all).toBe(-1);
  expect(list.detailParams).toMatchObject({
    enteringComponent: 'Shorts_shop',
    isFrom: 'Shorts_shop',
  });
  expect(list.queryVariables).toMatchObject({ isFrom: 'Shorts_shop' });
  // The banner is hidden while the list is scrolled down.
  const isBannerThere = () => screen.UNSAFE_getByType(SlideAnimation).props.isVisible;
  // `ServiceShop` reads only the vertical offset, so the event holds nothing else. `act` flushes
  // the state update before the next check.
  const scrollTo = (y: number) =>
    act(() => list.onScroll!({ nativeEvent: { contentOffset: { y } } } as never));
  // 100 is beyond the limit of 20 at which the banner hides.
  scrollTo(100);
  expect(isBannerThere()).toBe(false);
  scrollTo(0);
  expect(isBannerThere()).toBe(true);
  await press('식품');
  expect(getList()).toEqual([3, firstQueryKey]);
  // The list is at the top, but a custom `List` has a banner only while all categories are
  // selected.
  expect(isBannerThere()).toBe(false);
  act(() => list.onRefresh!());
  const [food, secondQueryKey] = getList();
  expect(food).toBe(3);
  expect(secondQueryKey).not.toBe(firstQueryKey);
  // The other tab must still have its first key, which shows that the refresh affected "식품" alone.
  await press('추천');
  expect(getList()).toEqual([-1, firstQueryKey]);
  expect(isBannerThere()).toBe(true);
  // Going back keeps the refreshed key; a tab change by itself creates no new one.
  await press('식품');
  expect(getList()).toEqual([3, secondQueryKey]);

  // The label ends with the placeholder, so only its fixed beginning is matched.
  await screen.findByLabelText(/^검색 /);
  await press(/^검색 /);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'SearchScreen',
    params: { shortsEnteringComponent: 'Shorts_shop' },
  });
});

test("shows the user's preferred medium categories first", async () => {
  const category = (name: string, _id: number) =>
    ({ _id, mediumCategoryNames: { kr: name }, smallCategories: [] }) as unknown as MediumCategory;
  // `map` passes the array index as second argument, so the ids run from 0 for "과일" to 5 for "쌀".
  const categories = ['과일', '채소', '정육', '생선', '김치', '쌀'].map(category);
  // The outer key is the large category and the inner keys are medium ones: "쌀" (5) weighs 0.9 and
  // "정육" (2) weighs 0.5.
  UserStore.changeUserInfo({ weightsPerMediumCategories: { 3: { 5: 0.9, 2: 0.5 } } } as never);
  await openScreen({
    Page: () => <MediumCategoryList largeCategoryId={3} mediumCategories={categories} />,
  });
  const names = () => screen.getAllByText(/./).map(({ props }) => props.children);
  // Weighted categories come first by descending weight, the others keep their order, and only
  // four are shown before the list is expanded.
  expect(names()).toEqual(['쌀', '정육', '과일', '채소', '더 보기']);
  await press('더 보기');
  // Expanding appends the rest and removes the button.
  expect(names()).toEqual(['쌀', '정육', '과일', '채소', '생선', '김치']);
});

test.each([
  ['large', { largeCategoryId: 3 }, { c1: 3 }],
  ['medium', { mediumCategoryId: 401 }, { c2: 401 }],
])('requests the top products of a %s category', async (_label, params, variables) => {
  await signInForTest(backend);
  await openScreen({
    Page: () => <CategoryTopProductsHorizontalScrollSection isViewable params={params} />,
  });
  const requests = await act(() => backend.waitForRequests('/bff/graphql'));
  // The page may send other GraphQL requests as well, so one with matching variables is enough.
  expect(requests.map(({ body }) => body)).toContainEqual(
    expect.objectContaining({ variables: expect.objectContaining(variables) }),
  );
});

test('a tap on a sign-up offer opens the matching sheet', async () => {
  const offer = (index: number, type: string) => ({
    index,
    type,
    itemImage: 'https://shop.example/offer.png',
    itemTitle: type,
  });
  // The two offers differ in type, so that the test can tell which of them opened the sheet.
  const componentInfo = [offer(1, 'coupons'), offer(3, 'farm')];
  const toggles = [{ signUpLureToggle: true, componentInfo }];
  // The backend must have the toggles before `loadToggles` fetches them, and the page opens only
  // after that.
  await backend.simulate('toggles', { toggles });
  await signInForTest(backend, { needsLogin: true });
  await UserStore.loadToggles();
  // Replaces the real sheet with a text that reveals the `type` it was given.
  injectedComponents.SignUpNudgeBottomSheet = ({ type }) => <BlackText text={`sheet of ${type}`} />;
  await openScreen({ Page: () => <CategoryFeed categoryName="Food" largeCategoryId={3} /> });
  await screen.findByText('farm');
  await press('farm');
  screen.getByText('sheet of farm');
});

test('opens the home screen when the logo is tapped', async () => {
  // `SearchButton` is the page itself and gets no variant props, so it shows the logo.
  const screens = { MainBottomTabNavigator: null, Page: SearchButton };
  await openScreen(screens, 'Page');
  await press('주미보 홈');
  await waitForScreen('MainBottomTabNavigator', { screen: 'MainALargeCategoryTabNavigator' });
});

test('recommends no age-limited products', async () => {
  await signInForTest(backend);
  const { ageLimited, fastArrival } = fixtureProducts;
  // Asks for the age-limited product's own medium category, so that its absence can't be explained
  // by a different category.
  const variables = { c1: -1, c2: ageLimited.mediumCategoryId, queryKey: 'run' };
  const { result } = await renderHook(() => useRecommendedCards(variables), {
    wrapper: RelayProvider,
  });
  const ids = () => result.current.items?.map(({ product }) => product?._id);
  // Loads every page, since an age-limited product could otherwise hide on one that was never
  // requested.
  while (result.current.state !== 'end') {
    await act(async () => result.current.loadMore());
    await waitFor(() => expect(result.current.state).not.toBe('loading'));
  }
  // Guards against a list that passes the next check merely by being empty.
  expect(ids()).toContain(fastArrival._id);
  expect(ids()).not.toContain(ageLimited._id);
});
