import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { moveDate } from '../../backend/moveDate';
import { special } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { drawMainStack, openScreen, openScreens } from '../navigation/openScreen';
import * as dialogs from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import { AuthStore } from '../stores/AuthStore';
import { noteLeaving, noteReturn } from '../stores/absence';
import { connectRequests } from '../stores/connectRequests';
import { signInForTest } from '../stores/signInForTest';
import { ToastStore } from '../stores/ToastStore';
import { won } from '../text/won';
import { HeartScreen } from './HeartScreen';

const backend = testBackend();
beforeAll(connectRequests);
afterEach(() => moveDate(0));

test.each([
  ['says so', [], ['잠시 문제가 발생했어요.']],
  ['says nothing over the screen in front', ['Settings'], []],
])('a screen that has nothing to show closes and %s', async (_what, above, said) => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await backend.local('rules', { path: '/bff/graphql', status: 500 });
  const below = ['Home', 'HeartScreen'];
  drawMainStack(
    { Home: null, HeartScreen, Settings: null },
    [...below, ...above].map((name) => ({ name })),
  );
  await waitFor(() => expect(openScreens()).toEqual(['Home', ...above]));
  expect(ToastStore.toasts.map(({ content }) => content)).toEqual(said);
});

test('a product that is taken off in the morning does not come back with the list of the night', async () => {
  await signInForTest(backend);
  const wished = [special.twentyPictures, special.withoutReviews];
  for (const { _id } of wished) {
    const query = `mutation { createWishProduct(input: { productId: "${_id}" }) { __typename } }`;
    await backend.call('POST', '/bff/graphql', { query }, AuthStore.token);
  }
  await openScreen({ HeartScreen });
  const [first, second] = wished.map(({ title }) => title);
  await screen.findByText(first!);
  const operation = 'WishProductsLoaderQuery';
  const asked = async () =>
    (await backend.requests('/bff/graphql')).filter(({ body }) =>
      JSON.stringify(body).includes(operation),
    );
  const { body: question } = (await asked())[0]!;
  const body = await backend.call('POST', '/bff/graphql', question, AuthStore.token);
  await backend.local('rules', { path: '/bff/graphql', operation, body, hold: true, times: 1 });

  noteLeaving();
  moveDate(8 * 3_600_000);
  await act(noteReturn);
  await waitFor(async () => expect((await asked()).length).toBeGreaterThan(2));
  fireEvent.press(screen.getByLabelText(`${first} 찜 삭제`));
  await waitFor(() => expect(Boolean(screen.queryByText(first!))).toBe(false));
  await act(() => backend.clearRules());
  // The old answer is followed by another question, and that by an answer.
  await waitFor(async () => expect((await asked()).length).toBeGreaterThan(3));
  await waitFor(async () => expect((await asked()).at(-1)!.status).toBe(200));
  await act(async () => {});
  expect(Boolean(screen.queryByText(first!))).toBe(false);
  screen.getByText(second!);
});

test('wished products cost what the buyer pays with a coupon, open, and leave the list', async () => {
  const { twentyPictures: first, withoutReviews: second, soldOut } = special;
  const coupon = (value: number, condition?: object) => ({
    _id: `coupon of ${value}`,
    couponInfo: { discountType: 'amount', value },
    condition,
    expiresAt: new Date(Date.now() + 86_400_000),
  });
  const ofSeller = { type: 'bySeller', sellerId: second.sellerId };
  const data = [coupon(1000), coupon(3000, ofSeller)];
  await backend.local('rules', { path: '/users/coupons', body: { status: 200, data } });
  await signInForTest(backend);
  for (const { _id } of [soldOut, first, second]) {
    const query = `mutation { createWishProduct(input: { productId: "${_id}" }) { __typename } }`;
    await backend.call('POST', '/bff/graphql', { query }, AuthStore.token);
  }
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  await openScreen({ Home: null, HeartScreen, ProductDetailScreen: null }, 'HeartScreen');
  for (const [{ variants }, discount] of [
    [first, 1000],
    [second, 3000],
  ] as const) {
    const [team, alone] = (['teamPurchasePrice', 'individualPurchasePrice'] as const).map((kind) =>
      Math.min(...variants.map((variant) => variant[kind])),
    );
    await screen.findByText(won(team! - discount));
    screen.getByText(won(alone!));
  }
  fireEvent.press(screen.getByLabelText(`${first.title} 찜 삭제`));
  await waitFor(() => expect(Boolean(screen.queryByText(first.title))).toBe(false));
  await press(soldOut.title);
  expect(alert.mock.lastCall?.[0]).toBe('주문 불가 안내');
  expect(navigationRef.getCurrentRoute()!.name).toBe('HeartScreen');
  await press(second.title);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { itemId: second._id, enteringComponent: 'WishList' },
  });
});
