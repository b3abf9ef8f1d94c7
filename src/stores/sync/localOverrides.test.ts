import { testBackend } from '../../../backend/startTestBackend';
import { BackendApis } from '../../net/BackendApis';
import { replicaLagMs } from '../../net/timeouts';
import { AuthStore } from '../AuthStore';
import { OrderStore } from '../OrderStore';
import { markOrdersPaid } from '../order/orderOverrides';
import { signInForTest, startSessionForTest } from '../signInForTest';
import { UserStore } from '../UserStore';
import { createLocalOverrides } from './localOverrides';

const backend = testBackend();
const addRule = (path: string, data: unknown) =>
  backend.callLocalApi('rules', { path, body: { status: 200, data } });

test('local changes override stale responses for a minute', async () => {
  const coupon = (_id: string) => ({ _id, couponInfo: { discountType: 'amount', value: 2000 } });
  const home = { addressId: 'home', recipient: '김주미', postcode: '04001' };
  await signInForTest(backend, {
    phoneNumber: '01011112222',
    addressesInfo: [home],
    defaultAddressInfo: home,
    followingSellerIds: ['former'],
    pushNotificationSetting: { receivingAdsNotification: false },
  });
  await addRule('/users/coupons', [coupon('spent')]);
  await UserStore.loadUserCoupons();
  const before = UserStore.userInfo;

  UserStore.setPhoneNumber('01033334444');
  await UserStore.registerAddress(
    '김주미',
    '63122',
    '문연로 6',
    '301호',
    '01033334444',
    '',
    '',
    '',
  );
  await UserStore.uploadUserDefaultAddressInfo();
  await UserStore.setAdsNotificationSettings(true);
  await backend.callLocalApi('rules', { path: '/users/profiles/names', status: 400 });
  await UserStore.setUserName('거절된 이름');
  await UserStore.spendCoupon('spent');
  UserStore.addCoupon(coupon('given') as never);

  // Changes that the user has made on another device.
  const changes = { followingSellerIds: ['former', 'other'], isPayedUser: true };
  await addRule('/legacy/api/v1/users/me', { ...before, ...changes });
  const read = async () => {
    await Promise.all([UserStore.loadUserInfo(true), UserStore.loadUserCoupons()]);
    const { userInfo, userDefaultOrderAddressInfo, couponsInfo } = UserStore;
    return {
      ...userInfo,
      usual: userDefaultOrderAddressInfo.postcode,
      addresses: userInfo.addressesInfo?.map(({ postcode }) => postcode),
      coupons: couponsInfo.map(({ _id }) => _id),
    };
  };
  const { userName } = before;
  expect(await read()).toMatchObject({
    ...changes,
    userName,
    phoneNumber: '01033334444',
    usual: '63122',
    addresses: ['04001', '63122'],
    defaultAddressInfo: { postcode: '63122' },
    pushNotificationSetting: { receivingAdsNotification: true },
    coupons: ['given'],
  });

  const afterLag = performance.now() + replicaLagMs;
  const clock = jest.spyOn(performance, 'now').mockReturnValue(afterLag);
  const latestResult = await read();
  clock.mockRestore();
  expect(latestResult).toMatchObject({
    phoneNumber: '01011112222',
    usual: '04001',
    addresses: ['04001'],
    pushNotificationSetting: { receivingAdsNotification: false },
    coupons: ['spent'],
  });
});

const success = { status: 200 };
const refused = { status: 400 };
test.each([
  [
    'shows a local change instead of a stale value',
    [['a', 'b', success]],
    ['a', 'b', 'a'],
    ['b', 'b', 'b'],
  ],
  [
    'shows the second of two changes instead of the values before it',
    [
      ['a', 'b', success],
      ['b', 'c', success],
    ],
    ['a', 'b', 'c'],
    ['c', 'c', 'c'],
  ],
  [
    'shows the original value after the user has changed it back',
    [
      ['a', 'b', success],
      ['b', 'a', success],
    ],
    ['b', 'a'],
    ['a', 'a'],
  ],
  [
    'shows an accepted change, though the response to the change before it was lost',
    [
      ['a', 'b', undefined],
      ['b', 'c', success],
    ],
    ['a', 'c'],
    ['c', 'c'],
  ],
  [
    'shows the loaded values if the response to the last change was lost',
    [
      ['a', 'b', success],
      ['b', 'a', undefined],
    ],
    ['a', 'b'],
    ['a', 'b'],
  ],
  [
    'shows the loaded values if the backend has refused the last change',
    [
      ['a', 'b', success],
      ['b', 'c', refused],
    ],
    ['a', 'b'],
    ['a', 'b'],
  ],
  [
    "shows another device's change, even if a stale value is loaded after it",
    [['a', 'b', success]],
    ['other', 'a', 'b'],
    ['other', 'other', 'b'],
  ],
] as const)('%s', async (_label, changes, responses, expected) => {
  const overrides = createLocalOverrides<{ name: string; age: number }>();
  for (const [before, after, response] of changes) {
    const request = Promise.resolve(response);
    overrides.record({ name: before, age: 1 }, { name: after, age: 1 }, request);
    await request;
  }
  const afterLag = () => performance.now() + 1;
  expect(responses.map((name) => overrides.applyTo({ name, age: 2 }, afterLag()))).toEqual(
    expected.map((name) => ({ name, age: 2 })),
  );
});

test('recognizes a replaced record by its id, even if the backend has added fields to it', () => {
  const overrides = createLocalOverrides<object>();
  const [previous, current] = [{ _id: 'previous' }, { _id: 'current' }];
  overrides.record({ review: previous }, { review: current });
  const fetch = (review: object) => overrides.applyTo({ review }, performance.now());
  expect(fetch({ ...previous, likes: 0 })).toEqual({ review: current });
  expect(fetch({ ...current, likes: 1 })).toEqual({ review: { ...current, likes: 1 } });
});

test("a user's local changes don't apply to another user", async () => {
  await signInForTest(backend, { phoneNumber: '01011112222' });
  const { token } = AuthStore;
  UserStore.setPhoneNumber('01033334444');
  await startSessionForTest(backend, { phoneNumber: '01055556666' });
  await UserStore.loadUserInfo();
  expect(UserStore.userInfo.phoneNumber).toBe('01055556666');
  AuthStore.setToken(token);
  await UserStore.loadUserInfo();
  expect(UserStore.userInfo.phoneNumber).toBe('01033334444');
});

test('a paid order is shown in both order lists even if no response contains the order yet', async () => {
  await signInForTest(backend, {});
  const order = (_id: string, status = 'pre-shipping') =>
    ({ _id, status, itemInfo: {}, selectedOption: {} }) as never;
  OrderStore.setLoadedUserOrdersList([order('new', 'pre-pay'), order('old')]);
  markOrdersPaid([order('new')]);
  const idsIn = (rows: readonly (string | { _id?: string; status?: string })[]) =>
    rows.map((row) => (typeof row === 'string' ? row : `${row._id} ${row.status}`));

  const all = jest.spyOn(BackendApis, 'getUserOrders');
  const paid = ['new pre-shipping', 'old pre-shipping'];
  for (const [read, expected] of [
    [[order('old')], paid],
    [[order('new', 'pre-pay'), order('old')], paid],
    [
      [order('newest'), order('new', 'shipping'), order('old')],
      ['newest pre-shipping', 'new shipping', 'old pre-shipping'],
    ],
  ] as const) {
    all.mockResolvedValue({ status: 200, data: [...read] });
    await OrderStore.loadUserOrdersList();
    expect(idsIn(OrderStore.loadedUserOrdersList)).toEqual(expected);
  }

  const listed = jest.spyOn(BackendApis, 'fetchUserOrdersInfoForMyInfo');
  listed.mockResolvedValue({ status: 200, data: ['어제', order('old')] });
  await OrderStore.loadUserOrdersInfoForMyInfo(1);
  const { loadedMyInfoOrdersList } = OrderStore;
  expect(idsIn(loadedMyInfoOrdersList)).toEqual(['new pre-shipping', '어제', 'old pre-shipping']);
});

test('loads the correct next page of questions after the user has added a question', async () => {
  await signInForTest(backend, {});
  const question = (_id: string) => ({ _id, questionInfo: {} }) as never;
  UserStore.changeUserQuestions([question('new')]);
  const request = jest.spyOn(BackendApis, 'getUserQuestions');
  request.mockResolvedValueOnce({ status: 200, data: [question('a'), question('b')] });
  await UserStore.loadUserQuestions();
  request.mockResolvedValueOnce({ status: 200, data: [question('c')] });
  await UserStore.loadUserQuestions(UserStore.userQuestions.length);
  expect(request).toHaveBeenLastCalledWith(2);
  expect(UserStore.userQuestions.map(({ _id }) => _id)).toEqual(['new', 'a', 'b', 'c']);
});
