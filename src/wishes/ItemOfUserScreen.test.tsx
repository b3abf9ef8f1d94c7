/*
 * Tests the tab with wished and recently viewed products against a test backend, and the list
 * titles on their own. The first test creates visits and wishes through backend calls before it
 * opens the screen, then follows the navigation from both lists and finally changes the user. The
 * second is a table of users and expected titles that needs no rendering, because the title
 * function reads `UserStore` directly.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { fixtureProducts } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { AuthStore } from '../stores/AuthStore';
import { ItemStore } from '../stores/ItemStore';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { HorizontalTitleComponent } from './HorizontalTitleComponent';
import { ItemOfUserScreen } from './ItemOfUserScreen';

const backend = testBackend();

test('shows wished and recently viewed products, and opens a product or the whole wish list', async () => {
  await signInForTest(backend, { userName: '김주미' });
  const {
    twentyPictures: firstProduct,
    withoutReviews: secondProduct,
    longTitle: thirdProduct,
  } = fixtureProducts;
  // The token exists only after the sign-in above, and the calls below use it to act as that user.
  const { token } = AuthStore;
  for (const { _id: itemId } of [firstProduct, secondProduct])
    await backend.call('POST', '/backend/users/visits', { itemId }, token);
  // The first product ends up in both lists, the second just in the viewed list and the third just
  // in the wish list. Finding the titles of the third and second therefore shows that each list
  // has loaded.
  for (const { _id } of [firstProduct, thirdProduct]) {
    const query = `mutation { createWishProduct(input: { productId: "${_id}" }) { __typename } }`;
    await backend.call('POST', '/bff/graphql', { query }, token);
  }
  await openScreen({ ItemOfUserScreen, HeartScreen: null, ProductDetailScreen: null });
  await screen.findByText('김주미님이 최근 본 상품');
  await screen.findByText('김주미님이 찜한 상품');
  await screen.findByText(thirdProduct.title);
  await screen.findByText(secondProduct.title);
  // This product is in both lists.
  const [, viewedTitle] = screen.getAllByText(firstProduct.title);
  // The wishes are in the list's header, so the second match is the row below it. Its
  // `enteringComponent` differs from that of a wished card, which confirms that the right one was
  // pressed.
  await act(async () => fireEvent.press(viewedTitle!));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { itemId: firstProduct._id, enteringComponent: 'ItemOfUserScreen' },
  });
  await act(async () => navigationRef.goBack());
  await press('찜한 상품 전체보기');
  expect(navigationRef.getCurrentRoute()!.name).toBe('HeartScreen');
  expect(ItemStore.previousIsFrom).toBe('ItemOfUserVisitList');

  // Another user doesn't see these products.
  await act(async () => navigationRef.goBack());
  // The screen stays open while the user changes, so both lists have to follow the new user
  // without being mounted again.
  await act(() => signInForTest(backend));
  await screen.findByText('아직 조회한 상품이 없어요');
  expect(screen.queryByText(thirdProduct.title)).toBeNull();
});

test.each([
  [
    'has no name for a guest',
    'visitedItems',
    { needsLogin: true, userName: '김주미' },
    '내가 최근 본 상품',
  ],
  ['has no name if the user has none', 'likedItems', { userName: ' ' }, '내가 찜한 상품'],
  [
    'shortens a long name',
    'likedItems',
    { userName: '남궁아름다운별' },
    '남궁아름다운..님이 찜한 상품',
  ],
  [
    "contains the user's name",
    'repurchasableItems',
    { userName: '김주미' },
    '🛍️ 김주미님의 재구매 추천 상품',
  ],
])('the list title %s', (_label, type, user, title) => {
  // The table's values are spread last, so the guest row can replace `needsLogin: false`. The name
  // ' ' counts as missing because the title function trims it for its check.
  UserStore.changeUserInfo({ needsLogin: false, ...user });
  expect(HorizontalTitleComponent(type)).toBe(title);
});
