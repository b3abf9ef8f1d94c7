import type { RequestParameters } from 'relay-runtime';
import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from './BackendApis';
import { type IdempotencyKey, sendIdempotent } from './idempotencyKeys';
import { fetchFunction } from './relayEnvironment';
import { provideRequestSession } from './requestSession';
import { createServiceClient } from './service';

const backend = testBackend();
const path = '/users/addresses';
const register = (addressInfo: object, id: IdempotencyKey) =>
  createServiceClient('backendUrl').post(path, { addressInfo }, id);
const home = { addressId: 'home' };
const key: IdempotencyKey = { value: 'key' };

async function signIn() {
  const { token, user } = await backend.simulate('user', {
    phoneNumber: '01099990000',
    farm: { _id: 'farm', itemType: 'potato' },
    orders: [{ _id: 'order', status: 'arrived', itemInfo: { itemId: products[0]!._id } }],
  });
  provideRequestSession({ token: () => token });
  await backend.simulate('support-idempotency-keys');
  const readMe = async () =>
    (await backend.call('GET', '/account/legacy/api/v1/users/me', undefined, token)).data;
  return { user, readMe };
}

test('only a retry reuses the idempotency key', async () => {
  const { readMe } = await signIn();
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
});

const sendMutation = (name: string, field: string, input: object, id?: IdempotencyKey) => {
  const type = field[0]!.toUpperCase() + field.slice(1);
  const text = `mutation ${name}($input: ${type}Input!) { ${field}(input: $input) { __typename } }`;
  const operation = { operationKind: 'mutation', name, text } as RequestParameters;
  return fetchFunction(operation, { input }, { transactionId: id?.value }).toPromise();
};
const { _id: productId } = products[0]!;
const askAboutProduct = () =>
  sendIdempotent(
    (input: object, id: IdempotencyKey) =>
      sendMutation('useCreateProductQuestionMutation', 'createProductQuestion', input, id),
    { productId, text: '몇 개 들었어요?' },
  );
const askAboutOrder = () =>
  BackendApis.postOrderQuestion('', 'order', '', '', '', '', '언제 와요?', '', 'question', '');
const fetchQuestions = async () => (await BackendApis.getUserQuestions(0))!.data!;
const buyWater = () => BackendApis.setGrovioWaterPoint('120g', 'check-in');
const fetchPoints = async () =>
  (await BackendApis.getCheckIn('check-in'))!.data![0]!.totalCheckInPoints;

test("other changes don't let a request run twice after a lost response", async () => {
  const { user } = await signIn();
  await backend.simulate('points', { userId: user._id, points: 1000 });
  const sendAll = () => Promise.all([buyWater(), askAboutProduct(), askAboutOrder()]);
  for (const lostPath of [
    '/users/daily-check-in/get-grovio-water',
    '/items/orderQuestions',
    '/bff/graphql',
  ])
    await backend.callLocalApi('rules', { path: lostPath, lose: true, times: 1 });
  expect(await sendAll()).toEqual([undefined, undefined, undefined]);

  await sendMutation('useCreateWishProductMutation', 'createWishProduct', { productId });
  await BackendApis.deleteUserAddress('office');
  await sendAll();
  expect(await fetchPoints()).toBe(900);
  expect(await fetchQuestions()).toHaveLength(2);
});

test('a question can be asked again after a lost response if the user has deleted it', async () => {
  await signIn();
  for (const lostPath of ['/items/orderQuestions', '/bff/graphql'])
    await backend.callLocalApi('rules', { path: lostPath, lose: true, times: 1 });
  await Promise.all([askAboutProduct(), askAboutOrder()]);
  for (const { _id } of await fetchQuestions()) await BackendApis.deleteQuestion(_id);
  expect(await fetchQuestions()).toHaveLength(0);
  await Promise.all([askAboutProduct(), askAboutOrder()]);
  expect(await fetchQuestions()).toHaveLength(2);
});

test.each<[string, string, () => Promise<unknown>, () => Promise<unknown>]>([
  [
    "a seller's coupon is claimed again after the first one was used",
    '/users/coupons/item-coupon',
    () => BackendApis.issueSellerItemCoupon('item', 'offer'),
    () => BackendApis.deleteUsedUserCoupon('coupon'),
  ],
  [
    'a crop is harvested again after the order was canceled',
    '/games/grovio-shipping',
    () => BackendApis.setMarksGrovioShipping('onion'),
    () => BackendApis.grovioReHarvest('user', 'crop'),
  ],
])('the idempotency key changes if %s', async (_label, path, send, undo) => {
  await backend.callLocalApi('rules', { path: '*', drop: true });
  for (const request of [send, send, undo, send]) await request();
  const requests = await backend.requests(path);
  const [first, retry, later] = requests.map(({ headers }) => headers['idempotency-key']);
  expect(retry).toBe(first);
  expect(later).not.toBe(first);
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
    () => BackendApis.logCheckInDealPurchase('mine', 100),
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
