import { waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { setUpRequestSession } from '../setUpRequestSession';
import { startSessionForTest } from '../signInForTest';
import { ToastStore } from '../ToastStore';
import { UserStore } from '../UserStore';
import { confirmOrRollBack } from './confirmOrRollBack';

const backend = testBackend();
beforeAll(setUpRequestSession);

const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

test('a load brings the user without what has run out, and then their switches', async () => {
  const user = await startSessionForTest(backend, {
    gender: 'female',
    envelopeMissionInfo: {
      envelopeMissionId: 'over',
      accumulatedAmount: 100,
      startedAt: hoursAgo(25),
    },
    meetUpInfo: { _id: 'gathering', membersInfo: [], cancelGatheringAt: hoursAgo(-1) },
  });

  expect(await UserStore.loadUserInfo()).toEqual([200, undefined, 'female']);

  expect(UserStore.userInfo).toMatchObject({ _id: user._id, meetUpInfo: { _id: 'gathering' } });
  expect(UserStore.userInfo.envelopeMissionInfo).toBeUndefined();
  const [deletion] = await backend.heard('/users/envelope-missions');
  expect(deletion?.body).toEqual({ envelopeMissionId: 'over' });
  await waitFor(() =>
    expect(UserStore.toggles).toContainEqual({ testName: 'onelink', abRatio: [100] }),
  );
});

test.each([
  ['an account that is gone', { status: 410, body: { status: 410 } }, 410],
  ['no answer', { drop: true }, undefined],
  ['an answer that nobody can read', { status: 502, body: '<html>' }, undefined],
  ['a record without its id', { body: { status: 200, data: { userName: '누구' } } }, undefined],
])('%s leaves the user as they were', async (_case, rule, status) => {
  const before = UserStore.userInfo;
  await backend.local('rules', { path: '/legacy/api/v1/users/me', ...rule });
  expect(await UserStore.loadUserInfo()).toEqual([status, undefined, undefined]);
  expect(UserStore.userInfo).toBe(before);
});

test('whatever loads the user anew, the card and the address of the purchase stay chosen', async () => {
  const [usualCard, card] = [{ paymentMethodId: 'usual' }, { paymentMethodId: 'other' }];
  const [home, office] = [{ addressId: 'home' }, { addressId: 'office' }];
  const usual = { representativeCardInfo: usualCard, defaultAddressInfo: home };
  const chosen = { representativeCardInfo: card, defaultAddressInfo: office };
  const books = { cardsInfo: [usualCard, card], addressesInfo: [home, office] };
  await startSessionForTest(backend, { ...books, ...usual });
  await UserStore.loadUserInfo();
  await UserStore.loadUserInfo(true);
  expect(ToastStore.toasts).toEqual([]);
  UserStore.changeUserInfo(chosen as never);
  // Whoever comes back to the application, and whoever proves their age.
  for (const isReturn of [true, false]) {
    await UserStore.loadUserInfo(isReturn);
    expect(UserStore.userInfo).toMatchObject(chosen);
  }
  expect(UserStore.userDefaultOrderAddressInfo).toMatchObject(home);

  // They have been deleted on another phone.
  const body = { status: 200, data: { ...UserStore.userInfo, ...usual } };
  Object.assign(body.data, { cardsInfo: [usualCard], addressesInfo: [home] });
  await backend.local('rules', { path: '/legacy/api/v1/users/me', body });
  await UserStore.loadUserInfo(true);
  expect(UserStore.userInfo).toMatchObject(usual);
  expect(ToastStore.toasts.map(({ content }) => content)).toEqual([
    expect.stringContaining('배송지가 삭제'),
    expect.stringContaining('카드가 삭제'),
  ]);
});

test('an address or a card that was deleted is not the usual one any more', async () => {
  const [home, office] = [{ addressId: 'home' }, { addressId: 'office' }];
  const representativeCardInfo = { paymentMethodId: 'deleted' };
  const usual = { defaultAddressInfo: home, representativeCardInfo };
  await startSessionForTest(backend, { ...usual, addressesInfo: [office], cardsInfo: [] });
  await UserStore.loadUserInfo();
  expect(UserStore.userInfo.defaultAddressInfo).toMatchObject(office);
  expect(UserStore.userInfo.representativeCardInfo).toBeUndefined();
});

test('a chosen address that another phone has typed once more is not told to be deleted', async () => {
  const home = { addressId: 'home', recipient: '김주미', postcode: '04001' };
  const address = { ...home, postcodeAddress: '월드컵북로 21', detailAddress: '101호' };
  const record = (defaultAddressInfo: object) => ({
    phoneNumber: '01011112222',
    addressesInfo: [defaultAddressInfo],
    defaultAddressInfo,
  });
  await startSessionForTest(backend, record(address));
  await UserStore.loadUserInfo();
  const again = { ...address, addressId: 'typed anew' };
  await backend.act('user', record(again));
  await UserStore.loadUserInfo(true);
  expect(UserStore.userInfo.defaultAddressInfo).toMatchObject(again);
  expect(ToastStore.toasts).toEqual([]);
});

describe('a late answer for the guest', () => {
  let late: ReturnType<typeof UserStore.loadUserInfo>;
  beforeEach(async () => {
    await startSessionForTest(backend, { needsLogin: true });
    await UserStore.loadUserInfo();
    const path = '/legacy/api/v1/users/me';
    await backend.local('rules', { path, hold: true, times: 1 });
    late = UserStore.loadUserInfo(true);
    await backend.holds(path);
  });

  test('does not replace the member who signed in meanwhile', async () => {
    await startSessionForTest(backend, { userName: '회원' });
    await UserStore.loadUserInfo();
    await backend.clearRules();
    expect(await late).toEqual([undefined, undefined, undefined]);
    expect(UserStore.userInfo.userName).toBe('회원');
  });

  test('does not take back a sign-up, which keeps the session', async () => {
    UserStore.changeUserInfo({ userName: '새 회원', needsLogin: false });
    await backend.clearRules();
    await late;
    expect(UserStore.userInfo).toMatchObject({ userName: '새 회원', needsLogin: false });
  });
});

test('a late record takes back nothing that the user has changed meanwhile', async () => {
  const [home, office] = [{ addressId: 'home' }, { addressId: 'office' }];
  const pushNotificationSetting = { receivingPushNotification: true };
  await startSessionForTest(backend, {
    addressesInfo: [home],
    defaultAddressInfo: home,
    pushNotificationSetting,
  });
  await UserStore.loadUserInfo();
  const body = { status: 200, data: { ...UserStore.userInfo, userName: '새 이름' } };
  await backend.local('rules', { path: '/legacy/api/v1/users/me', delayMs: 200, body, times: 1 });
  await backend.local('rules', { path: '/users/addresses/default', body: { status: 200 } });
  const late = UserStore.loadUserInfo(true);
  UserStore.setPushNotificationSettings(false);
  UserStore.changeUserInfo({ addressesInfo: [home, office], defaultAddressInfo: office } as never);
  UserStore.uploadUserDefaultAddressInfo();
  UserStore.changeUserInfo({ friendIds: ['new'] });
  UserStore.addUserFriendInfo('new', '새 친구');
  await late;
  expect(UserStore.userInfo).toMatchObject({
    userName: '새 이름',
    pushNotificationSetting: { receivingPushNotification: false },
    addressesInfo: [home, office],
    defaultAddressInfo: office,
  });
  expect(UserStore.userDefaultOrderAddressInfo).toEqual(office);
  expect(UserStore.friendsInfo).toMatchObject([{ _id: 'new' }]);
});

test('a record takes back no change that was on its way when it was asked for', async () => {
  const [home, office] = [{ addressId: 'home' }, { addressId: 'office' }];
  await startSessionForTest(backend, { addressesInfo: [home, office], defaultAddressInfo: home });
  await UserStore.loadUserInfo();
  UserStore.setUserDefaultAddressInfo(office as never);
  await backend.local('rules', { method: 'POST', path: '/users/*', hold: true });
  const consent = UserStore.setAdsNotificationSettings(true);
  const upload = UserStore.uploadUserDefaultAddressInfo();
  await UserStore.loadUserInfo(true);
  const hasConsented = () =>
    UserStore.userInfo.pushNotificationSetting?.receivingAdsNotification === true;
  expect([hasConsented(), UserStore.userDefaultOrderAddressInfo]).toEqual([true, office]);

  await backend.clearRules();
  await Promise.all([consent, upload]);
  await UserStore.loadUserInfo(true);
  expect([hasConsented(), UserStore.userDefaultOrderAddressInfo]).toMatchObject([true, office]);
});

test('of a list only its records enter, and what is no list changes nothing', async () => {
  await startSessionForTest(backend);
  const coupon = { _id: 'coupon', couponInfo: { discountType: 'amount', value: 1000 } };
  const answer = (path: string, data: unknown) =>
    backend.local('rules', { path, body: { status: 200, data } });
  const worth = (value: unknown) => ({ ...coupon, couponInfo: { ...coupon.couponInfo, value } });
  const odd = [null, { _id: 'without its terms' }, 'text', worth(-1000), worth('a lot')];
  await answer('/users/coupons', [...odd, worth('1000')]);
  expect(await UserStore.loadUserCoupons()).toEqual([coupon]);

  const cards = [null, { paymentMethodId: 'card' }];
  const record = {
    ...(await startSessionForTest(backend)),
    cardsInfo: cards,
    addressesInfo: 'none',
  };
  await answer('/legacy/api/v1/users/me', { ...record, blockedReviewIds: null });
  await UserStore.loadUserInfo();
  expect(UserStore.userInfo).toMatchObject({ cardsInfo: [cards[1]], blockedReviewIds: [] });
  expect(UserStore.userInfo.addressesInfo).toBeUndefined();

  const toggles = await UserStore.loadToggles();
  await answer('/legacy/api/v1/users/toggles', { testName: 'onelink' });
  expect(await UserStore.loadToggles()).toBeUndefined();
  expect(UserStore.toggles).toStrictEqual(toggles);
});

test('requests name the user to the backend where that is one of the staff, and nobody else', async () => {
  const asNamed = async (isVesmaTeam: boolean, requests: number) => {
    const { _id } = await startSessionForTest(backend, { isVesmaTeam });
    await UserStore.loadUserInfo();
    const heard = await backend.heard('/legacy/api/v1/users/toggles', requests);
    return heard.some(({ headers }) => headers['x-user-id'] === _id);
  };
  // The first one left before the record had come.
  expect([await asNamed(true, 2), await asNamed(false, 3)]).toEqual([true, false]);
});

test('a change that was not taken does not pass for saved while another one is on its way', async () => {
  await startSessionForTest(backend, { followingSellerIds: [] });
  await UserStore.loadUserInfo();
  let arrive = (_answer?: unknown) => {};
  const other = new Promise((done) => {
    arrive = done;
  });
  const lost = Promise.resolve(undefined);
  UserStore.changeUserInfo({ followingSellerIds: ['lost'] }, lost);
  UserStore.changeUserInfo({ followingSellerIds: ['lost', 'other'] }, other);
  const isTaken = confirmOrRollBack(
    lost,
    () => UserStore.userInfo.followingSellerIds?.includes('lost') === true,
    () => {},
  );
  await new Promise(setImmediate);
  arrive();
  expect(await isTaken).toBe(false);
});
