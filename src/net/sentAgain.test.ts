import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from './BackendApis';
import { CartBackendApis } from './CartBackendApis';
import { createChange, sendOnce } from './lostAnswers';
import type { Order } from './records/Order';
import { provideRequestSession } from './requestSession';
import { service } from './service';

const backend = testBackend();
const path = '/users/addresses';
const register = (addressInfo: object, id: string) =>
  service('backendUrl').post(path, { addressInfo }, id);
const change = createChange({ name: 'address', ask: register, tell: () => {} });
const home = { addressId: 'home' };

test.each([
  ['a change', (address: object) => change.request(address)],
  ['a form', (address: object) => sendOnce(register, address)],
])('%s whose answer is lost is sent again under its id, and done once', async (_what, send) => {
  const { token } = await backend.act('user', { phoneNumber: '01099990000' });
  provideRequestSession({ token: () => token });
  const stored = async () =>
    (await backend.call('GET', '/account/legacy/api/v1/users/me', undefined, token)).data
      .addressRegisterLogsNum;

  await backend.local('rules', { path, lose: true, delayMs: 300, times: 1 });
  expect(await send(home)).toEqual({ status: 200 });
  await backend.heard(path, 2);
  expect(await stored()).toBe(1);

  // Nobody answers for a while, and the sender tries again.
  await backend.local('rules', { path, lose: true, times: 2 });
  expect(await send({ addressId: 'office' })).toBeUndefined();
  expect(await send({ addressId: 'office' })).toEqual({ status: 200 });
  expect(await stored()).toBe(2);

  // What was answered is a new wish the next time.
  expect(await send(home)).toEqual({ status: 200 });
  expect(await stored()).toBe(3);
});

test('the same is a new wish once what was made of it is taken away, or was seen', async () => {
  const { token } = await backend.act('user', { phoneNumber: '01099990000' });
  provideRequestSession({ token: () => token });
  await backend.local('rules', { path, lose: true, times: 2 });
  expect(await sendOnce(register, home)).toBeUndefined();
  await BackendApis.deleteUserAddress(home.addressId);
  expect(await sendOnce(register, home)).toEqual({ status: 200 });
  const me = await backend.call('GET', '/account/legacy/api/v1/users/me', undefined, token);
  expect(me.data.addressesInfo).toEqual([home]);

  const [product] = products;
  const order = {
    itemInfo: { itemId: product!._id },
    selectedOption: { _id: product!.variants[0]!._id },
    quantity: 1,
    totalPrice: 1000,
  } as Order;
  await backend.local('rules', { path: '/carts/chuseok/add', lose: true, times: 2 });
  expect(await CartBackendApis.addCartItem(order)).toMatchObject({ success: false });
  expect(await CartBackendApis.getBrandWeekCartTotal()).toMatchObject({ count: 1 });
  expect(await CartBackendApis.addCartItem(order)).toEqual({ success: true });
  expect(await CartBackendApis.getBrandWeekCartTotal()).toMatchObject({ count: 2 });
});

test('who asks for a reward again, since nobody answered, hears that it was paid', async () => {
  const { token } = await backend.act('user', { phoneNumber: '01099990000' });
  provideRequestSession({ token: () => token });
  const book = async () => (await BackendApis.clearedAllBrandDealBrowsing())?.data;
  const quest = '/games/all-brand-deal/cleared-browsing';
  await backend.local('rules', { path: quest, lose: true, times: 2 });
  expect(await book()).toBeUndefined();
  await BackendApis.deleteUserAddress(home.addressId);
  expect([await book(), await book()]).toEqual([{ success: true }, { success: false }]);

  // Tomorrow's is another one.
  const clock = jest.spyOn(Date, 'now');
  const moveTo = async (time: string) => {
    await backend.act('clock', { now: time });
    clock.mockReturnValue(Date.parse(time));
  };
  await moveTo('2030-01-01T23:50:00+09:00');
  await backend.local('rules', { path: quest, lose: true, times: 2 });
  expect(await book()).toBeUndefined();
  await moveTo('2030-01-02T00:10:00+09:00');
  expect([await book(), await book()]).toEqual([{ success: true }, { success: false }]);
  clock.mockRestore();
});

test.each([
  [
    'a friend gets for the link to a purchase',
    '/orders/team-deals/link-discounts',
    () => BackendApis.checkAndRefundTeamDealLinkInvitor('friend', 'theirs', 'mine', 'item', '', ''),
  ],
  [
    'the check-in pays for a purchase',
    '/users/daily-check-in/log-check-in-purchase',
    () => BackendApis.logCheckInPurchase('mine', 10_000),
  ],
  [
    'a purchase took in points',
    '/users/daily-check-in-history/log-check-in-deal-purchase',
    () => BackendApis.logCheckInDealPurchase('mine', 100),
  ],
  [
    'somebody says of a review',
    '/items/reviews/reports',
    () => BackendApis.reportAbusiveReviews('review'),
  ],
  ['feeds the pig', '/users/gained-pig-food', () => BackendApis.gainFood('mission', 10, 'food')],
  [
    'waters the farm',
    '/games/deal-event/clear',
    () => BackendApis.clearGrovioDealEvent({ questType: 'quest' }),
  ],
])('what %s is told again when the connection broke', async (_what, path, tell) => {
  await backend.local('rules', { path, drop: true, times: 1 });
  await backend.local('rules', { path, body: { status: 200 } });
  expect(await tell()).toEqual({ status: 200 });
  const [first, second, ...more] = await backend.heard(path, 2);
  expect(second!.headers['idempotency-key']).toBe(first!.headers['idempotency-key']);
  expect(more).toEqual([]);
});
