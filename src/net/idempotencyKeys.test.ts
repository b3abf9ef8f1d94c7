import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from './BackendApis';
import { CartBackendApis } from './CartBackendApis';
import { type IdempotencyKey, sendIdempotent } from './idempotencyKeys';
import type { Order } from './records/Order';
import { provideRequestSession } from './requestSession';
import { createServiceClient } from './service';

const backend = testBackend();
const path = '/users/addresses';
const register = (addressInfo: object, id: IdempotencyKey) =>
  createServiceClient('backendUrl').post(path, { addressInfo }, id);
const home = { addressId: 'home' };
const key: IdempotencyKey = { value: 'key' };

async function signIn() {
  const { token } = await backend.simulate('user', { phoneNumber: '01099990000' });
  provideRequestSession({ token: () => token });
  await backend.simulate('support-idempotency-keys');
  return async () =>
    (await backend.call('GET', '/account/legacy/api/v1/users/me', undefined, token)).data;
}

test('only a retry reuses the idempotency key', async () => {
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

test('a quest counts once a day, even if the first response is lost and the app sends it again', async () => {
  await signIn();
  const book = async () => (await BackendApis.clearedAllBrandDealBrowsing())?.data;
  const quest = '/games/all-brand-deal/cleared-browsing';
  await backend.callLocalApi('rules', { path: quest, lose: true, times: 1 });
  expect(await book()).toBeUndefined();
  expect([await book(), await book()]).toEqual([{ success: true }, { success: false }]);

  // The quest can be completed again on the next day.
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
    'the reward claim for a purchase through a shared link',
    1,
    '/orders/team-deals/link-discounts',
    () =>
      BackendApis.checkAndRefundTeamDealLinkInvitor(
        'friend',
        'theirs',
        'mine',
        'item',
        '',
        '',
        key,
      ),
  ],
  [
    'the check-in reward claim for a purchase',
    1,
    '/users/daily-check-in/log-check-in-purchase',
    () => BackendApis.logCheckInPurchase('mine', 10_000, 'CheckIn_shop', key),
  ],
  [
    'the report of points used for a purchase',
    1,
    '/users/daily-check-in-history/log-check-in-deal-purchase',
    () => BackendApis.logCheckInDealPurchase('mine', 100, key),
  ],
  [
    'the report of an abusive review',
    1,
    '/items/reviews/reports',
    () => BackendApis.reportAbusiveReviews('review'),
  ],
  [
    'the claim of pig food',
    1,
    '/users/gained-pig-food',
    () => BackendApis.gainFood('mission', 10, 'food'),
  ],
  [
    'the reward claim for a farm event',
    1,
    '/games/deal-event/clear',
    () => BackendApis.clearGrovioDealEvent({ questType: 'quest' }),
  ],
  [
    'the request to block a review',
    2,
    '/users/block-review',
    () => BackendApis.setUserBlockedReview('review'),
  ],
  [
    'the removal of a used coupon',
    2,
    '/users/coupons',
    () => BackendApis.deleteUsedUserCoupon('coupon'),
  ],
  [
    'the order data for KakaoPay',
    2,
    '/orders/options-info/multiple',
    () => BackendApis.updateOrdersOptionsInfo([]),
  ],
])('without a response, %s is sent %i time(s)', async (_label, times, path, sendReport) => {
  await backend.callLocalApi('rules', { path, drop: true });
  expect(await sendReport()).toBeUndefined();
  expect(await backend.requests(path)).toHaveLength(times);
});
