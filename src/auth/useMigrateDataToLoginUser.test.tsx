import { renderHook, screen, waitFor } from '@testing-library/react-native';
import { fixtureProducts } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { reportFailure } from '../platform/crashReporter';
import * as waits from '../platform/safeTimeOut';
import { AuthStore } from '../stores/AuthStore';
import { OrderStore } from '../stores/OrderStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { enterAsGuestForTest, startSessionForTest } from '../stores/signInForTest';
import { ToastStore } from '../stores/ToastStore';
import { UserStore } from '../stores/UserStore';
import { HeartScreen } from '../wishes/HeartScreen';
import { startMemberSession } from './startMemberSession';
import { pendingGuestMigrations, useMigrateDataToLoginUser } from './useMigrateDataToLoginUser';

jest.mock('../platform/crashReporter', () => ({ reportFailure: jest.fn() }));

const backend = testBackend();
beforeAll(setUpRequestSession);
beforeEach(async () => {
  jest.mocked(reportFailure).mockClear();
  const user = await startSessionForTest(backend);
  UserStore.changeUserInfo({ _id: user._id });
});

const path = '/bff/graphql';
const migrateGuest = (guestId: string) =>
  renderHook(useMigrateDataToLoginUser).result.current(guestId);
const moves = async () => (await backend.callLocalApi(`requests?path=${path}`)).length;

test("doesn't send a request for the guest's cart if the cart is empty", async () => {
  const migrateWishList = { __typename: 'MigrationWishListFailure', reason: 'NOT_YOUR_GUEST' };
  await backend.callLocalApi('rules', { path, body: { data: { migrateWishList } }, times: 1 });
  await migrateGuest('stranger');
  expect(reportFailure).toHaveBeenCalledTimes(1);
  expect(await moves()).toBe(1);
  expect(await backend.callLocalApi('requests?path=/orders/users')).toEqual([]);
  expect(await pendingGuestMigrations.pending()).toEqual([]);
});

test.each([
  ['the wish list', path],
  ['the cart', '/orders/users'],
])("finishes the migration later if %s can't be moved", async (_label, failing) => {
  OrderStore.setCurrentUserOrdersList([{ _id: 'entry' }] as never);
  await backend.callLocalApi('rules', { path: failing, status: 500 });
  await migrateGuest('guest');
  expect(await pendingGuestMigrations.pending()).toEqual([
    { guestId: 'guest', orderIds: ['entry'] },
  ]);
  // Empties the cart, to prove that the retry uses the saved order ids.
  OrderStore.setCurrentUserOrdersList([]);
  await fetch(`${backend.origin}/__local/rules`, { method: 'DELETE' });
  await pendingGuestMigrations.settle();
  await waitFor(async () => expect(await pendingGuestMigrations.pending()).toEqual([]));
  const carts = await backend.callLocalApi('requests?path=/orders/users');
  expect(carts.at(-1).body).toEqual({ originalUserId: 'guest', orderIds: ['entry'] });
});

test("a slow backend doesn't block the sign-in", async () => {
  const toastTexts = () => ToastStore.toasts.map(({ content }) => content);
  const migrateWishList = { __typename: 'MigrationWishListSuccess' };
  await backend.callLocalApi('rules', { path, hold: true, body: { data: { migrateWishList } } });
  jest.spyOn(waits, 'safeTimeOut').mockResolvedValueOnce(undefined);
  await migrateGuest('silent');
  expect(toastTexts()).toEqual([expect.stringContaining('연결되는 대로')]);
  await backend.waitUntilHeld(path);
  expect(await moves()).toBe(1);
  await fetch(`${backend.origin}/__local/rules`, { method: 'DELETE' });
  await waitFor(() => expect(toastTexts()).toContain('찜한 상품과 장바구니를 옮겨왔어요.'));
});

test.each([
  ['had loaded before', { operation: 'useMigrateDataToLoginUserMutation', delayMs: 300 }],
  [
    'was loading meanwhile',
    { operation: 'WishProductsLoaderQuery', body: { data: { me: null } }, hold: true, times: 1 },
  ],
])("an open list shows a guest's moved wishes even if it %s", async (_case, rule) => {
  const { _id, title } = fixtureProducts.longTitle;
  const phoneNumber = '01011112222';
  await enterAsGuestForTest();
  const query = `mutation { createWishProduct(input: { productId: "${_id}" }) { __typename } }`;
  await backend.call('POST', path, { query }, AuthStore.token);
  await openScreen({ HeartScreen });
  await screen.findByText(title);

  await BackendApis.requestVerificationNumber(phoneNumber, null, 3);
  const { code } = (await backend.callLocalApi('outbox')).at(-1);
  const signIn = await BackendApis.attemptLogin(UserStore.userId, phoneNumber, code, '19870123');
  await backend.callLocalApi('rules', { path, ...rule });
  await startMemberSession(signIn!.data!.token!, useMigrateDataToLoginUser());
  await backend.clearRules();
  await screen.findByText(title);
});
