import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from './BackendApis';
import { CartBackendApis } from './CartBackendApis';
import { type IdempotencyKey, sendIdempotent } from './pendingOperations';
import type { Order } from './records/Order';
import { provideRequestSession } from './requestSession';
import { createServiceClient } from './service';

const backend = testBackend();
const path = '/users/addresses';
const register = (addressInfo: object, id: IdempotencyKey) =>
  createServiceClient('backendUrl').post(path, { addressInfo }, id);
const home = { addressId: 'home' };

/** To a service that knows the ids of requests. */
async function signIn() {
  const { token } = await backend.simulate('user', { phoneNumber: '01099990000' });
  provideRequestSession({ token: () => token });
  await backend.simulate('support-idempotency-keys');
  return async () =>
    (await backend.call('GET', '/account/legacy/api/v1/users/me', undefined, token)).data;
}

test('the same is a new wish once it was answered, or what was made of it is taken away or was seen', async () => {
  const readMe = await signIn();
  const loseNextResponse = () => backend.callLocalApi('rules', { path, lose: true, times: 1 });
  await loseNextResponse();
  expect(await sendIdempotent(register, home)).toBeUndefined();
  await BackendApis.deleteUserAddress(home.addressId);
  await loseNextResponse();
  expect(await sendIdempotent(register, home)).toBeUndefined();
  expect(await sendIdempotent(register, home)).toEqual({ status: 200 });
  expect(await readMe()).toMatchObject({ addressesInfo: [home], addressRegisterLogsNum: 2 });
  await sendIdempotent(register, home);
  expect(await readMe()).toMatchObject({ addressRegisterLogsNum: 3 });

  const [product] = products;
  const order = {
    itemInfo: { itemId: product!._id },
    selectedOption: { _id: product!.variants[0]!._id },
    quantity: 1,
    totalPrice: 1000,
  } as Order;
  await backend.callLocalApi('rules', { path: '/carts/chuseok/add', lose: true, times: 1 });
  expect(await CartBackendApis.addCartItem(order)).toMatchObject({ success: false });
  expect(await CartBackendApis.getBrandWeekCartTotal()).toMatchObject({ count: 1 });
  expect(await CartBackendApis.addCartItem(order)).toEqual({ success: true });
  expect(await CartBackendApis.getBrandWeekCartTotal()).toMatchObject({ count: 2 });
});

test('who asks for a reward again, since nobody answered, hears that it was paid', async () => {
  await signIn();
  const book = async () => (await BackendApis.clearedAllBrandDealBrowsing())?.data;
  const quest = '/games/all-brand-deal/cleared-browsing';
  await backend.callLocalApi('rules', { path: quest, lose: true, times: 1 });
  expect(await book()).toBeUndefined();
  expect([await book(), await book()]).toEqual([{ success: true }, { success: false }]);

  // Tomorrow's is another one.
  const clock = jest.spyOn(Date, 'now');
  const moveTo = async (time: string) => {
    await backend.simulate('clock', { now: time });
    clock.mockReturnValue(Date.parse(time));
  };
  await moveTo('2030-01-01T23:50:00+09:00');
  await backend.callLocalApi('rules', { path: quest, lose: true, times: 1 });
  expect(await book()).toBeUndefined();
  await moveTo('2030-01-02T00:10:00+09:00');
  expect([await book(), await book()]).toEqual([{ success: true }, { success: false }]);
  clock.mockRestore();
});

test.each<[string, number, string, () => Promise<unknown>]>([
  [
    'a friend gets for the link to a purchase',
    1,
    '/orders/team-deals/link-discounts',
    () => BackendApis.checkAndRefundTeamDealLinkInvitor('friend', 'theirs', 'mine', 'item', '', ''),
  ],
  [
    'the check-in pays for a purchase',
    1,
    '/users/daily-check-in/log-check-in-purchase',
    () => BackendApis.logCheckInPurchase('mine', 10_000),
  ],
  [
    'a purchase took in points',
    1,
    '/users/daily-check-in-history/log-check-in-deal-purchase',
    () => BackendApis.logCheckInDealPurchase('mine', 100),
  ],
  [
    'somebody says of a review',
    1,
    '/items/reviews/reports',
    () => BackendApis.reportAbusiveReviews('review'),
  ],
  ['feeds the pig', 1, '/users/gained-pig-food', () => BackendApis.gainFood('mission', 10, 'food')],
  [
    'waters the farm',
    1,
    '/games/deal-event/clear',
    () => BackendApis.clearGrovioDealEvent({ questType: 'quest' }),
  ],
  [
    'somebody no longer wants to read',
    2,
    '/users/block-review',
    () => BackendApis.setUserBlockedReview('review'),
  ],
  [
    'a purchase took off by a coupon',
    2,
    '/users/coupons',
    () => BackendApis.deleteUsedUserCoupon('coupon'),
  ],
  [
    'KakaoPay will take money for',
    2,
    '/orders/options-info/multiple',
    () => BackendApis.updateOrdersOptionsInfo([]),
  ],
])('what %s leaves %i time(s) when nobody answers', async (_label, times, path, sendReport) => {
  await backend.callLocalApi('rules', { path, drop: true });
  expect(await sendReport()).toBeUndefined();
  expect(await backend.requests(path)).toHaveLength(times);
});
