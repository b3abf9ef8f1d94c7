/*
 * Checks how a fetched user record is cleaned, merged with changes made on the device and stored.
 * The tests start a session with a given record, steer the test backend's replies through rules,
 * and then read the result from `UserStore`. A rule can replace, delay, hold or drop a reply,
 * which lets a test place a change exactly between a request and its response. Loads that have to
 * be overtaken by a change are started without `await`, and are awaited after the change.
 */
import { waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { setUpRequestSession } from '../setUpRequestSession';
import { startSessionForTest } from '../signInForTest';
import { ToastStore } from '../ToastStore';
import { UserStore } from '../UserStore';

const backend = testBackend();
beforeAll(setUpRequestSession);

/**
 * A negative argument gives a time in the future: `hoursAgo(-1)` is one hour from now.
 */
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

test('removes expired data from the user record', async () => {
  const user = await startSessionForTest(backend, {
    gender: 'female',
    envelopeMissionInfo: {
      envelopeMissionId: 'over',
      accumulatedAmount: 100,
      startedAt: hoursAgo(25),
    },
    meetUpInfo: { _id: 'gathering', membersInfo: [], cancelGatheringAt: hoursAgo(-1) },
  });

  // The second entry is the image URI, which this record lacks.
  expect(await UserStore.loadUserInfo()).toEqual([200, undefined, 'female']);

  expect(UserStore.userInfo).toMatchObject({ _id: user._id, meetUpInfo: { _id: 'gathering' } });
  // The mission started 25 hours ago and is dropped, while the gathering stays because its
  // cancellation time is still an hour ahead.
  expect(UserStore.userInfo.envelopeMissionInfo).toBeUndefined();
  // The expired mission is also deleted on the backend, not just hidden on the device.
  const [deletion] = await backend.waitForRequests('/users/envelope-missions');
  expect(deletion?.body).toEqual({ envelopeMissionId: 'over' });
  // `loadUserInfo` doesn't wait for the toggles, so they may arrive after it has returned.
  await waitFor(() =>
    expect(UserStore.toggles).toContainEqual({ testName: 'onelink', abRatio: [100] }),
  );
});

// Each row has a label, a rule for the reply and the expected status. Only the deleted account
// reports a status. A 200 without an id is returned as `undefined`, so that callers can't take it
// for a success.
test.each([
  ['a deleted account', { status: 410, body: { status: 410 } }, 410],
  ['a missing response', { drop: true }, undefined],
  ['an unreadable response', { status: 502, body: '<html>' }, undefined],
  ['a record without an id', { body: { status: 200, data: { userName: '누구' } } }, undefined],
])('%s leaves the current user unchanged', async (_label, rule, status) => {
  const before = UserStore.userInfo;
  await backend.callLocalApi('rules', { path: '/legacy/api/v1/users/me', ...rule });
  expect(await UserStore.loadUserInfo()).toEqual([status, undefined, undefined]);
  // `toBe` compares identity, so even storing an equal copy of the record would fail here.
  expect(UserStore.userInfo).toBe(before);
});

test('reloading the user keeps the card and the address that were chosen for the current purchase', async () => {
  const [defaultCard, card] = [{ paymentMethodId: 'usual' }, { paymentMethodId: 'other' }];
  const [home, office] = [{ addressId: 'home' }, { addressId: 'office' }];
  const defaults = { representativeCardInfo: defaultCard, defaultAddressInfo: home };
  const selected = { representativeCardInfo: card, defaultAddressInfo: office };
  const lists = { cardsInfo: [defaultCard, card], addressesInfo: [home, office] };
  await startSessionForTest(backend, { ...lists, ...defaults });
  await UserStore.loadUserInfo();
  // Nothing has been chosen yet, so this reload finds the default card and address in the lists
  // and shows no toast.
  await UserStore.loadUserInfo(true);
  expect(ToastStore.toasts).toEqual([]);
  UserStore.changeUserInfo(selected as never);
  // The flag is passed as `isRefresh`. Both kinds of load have to keep the choices.
  for (const isReturn of [true, false]) {
    await UserStore.loadUserInfo(isReturn);
    expect(UserStore.userInfo).toMatchObject(selected);
  }
  // The default order address is taken from the fetched record before the choices are merged in,
  // so it stays `home` while the purchase uses `office`.
  expect(UserStore.userDefaultOrderAddressInfo).toMatchObject(home);

  // The chosen card and address have been deleted on another device.
  const body = { status: 200, data: { ...UserStore.userInfo, ...defaults } };
  // The spread above copied the full lists, so they are replaced here. Otherwise `other` and
  // `office` would still be found and kept.
  Object.assign(body.data, { cardsInfo: [defaultCard], addressesInfo: [home] });
  await backend.callLocalApi('rules', { path: '/legacy/api/v1/users/me', body });
  await UserStore.loadUserInfo(true);
  expect(UserStore.userInfo).toMatchObject(defaults);
  // The address is checked before the card, which fixes the order of the toasts.
  expect(ToastStore.toasts.map(({ content }) => content)).toEqual([
    expect.stringContaining('배송지가 삭제'),
    expect.stringContaining('카드가 삭제'),
  ]);
});

test('a deleted address or card is no longer the default', async () => {
  const [home, office] = [{ addressId: 'home' }, { addressId: 'office' }];
  const representativeCardInfo = { paymentMethodId: 'deleted' };
  const defaults = { defaultAddressInfo: home, representativeCardInfo };
  // An empty card list means that the default card is gone. If the list were missing, the default
  // would be kept.
  await startSessionForTest(backend, { ...defaults, addressesInfo: [office], cardsInfo: [] });
  await UserStore.loadUserInfo();
  expect(UserStore.userInfo.defaultAddressInfo).toMatchObject(office);
  expect(UserStore.userInfo.representativeCardInfo).toBeUndefined();
});

test("doesn't report the chosen address as deleted if only its id has changed", async () => {
  const home = { addressId: 'home', recipient: '김주미', postcode: '04001' };
  const address = { ...home, postcodeAddress: '월드컵북로 21', detailAddress: '101호' };
  const record = (defaultAddressInfo: object) => ({
    phoneNumber: '01011112222',
    addressesInfo: [defaultAddressInfo],
    defaultAddressInfo,
  });
  await startSessionForTest(backend, record(address));
  await UserStore.loadUserInfo();
  // Only the id differs, so the address has to be recognized by its other fields. Without a match,
  // the reload would show the toast about a deleted address.
  const retypedAddress = { ...address, addressId: 'typed anew' };
  await backend.simulate('user', record(retypedAddress));
  await UserStore.loadUserInfo(true);
  expect(UserStore.userInfo.defaultAddressInfo).toMatchObject(retypedAddress);
  expect(ToastStore.toasts).toEqual([]);
});

describe('`loadUserInfo` during a sign-in', () => {
  let staleLoad: ReturnType<typeof UserStore.loadUserInfo>;
  beforeEach(async () => {
    await startSessionForTest(backend, { needsLogin: true });
    await UserStore.loadUserInfo();
    const path = '/legacy/api/v1/users/me';
    // `times: 1` holds only the guest's reload. The member's own load in the first test below has
    // to get through.
    await backend.callLocalApi('rules', { path, hold: true, times: 1 });
    staleLoad = UserStore.loadUserInfo(true);
    // Makes sure that the request is in flight before a test changes the user.
    await backend.waitUntilHeld(path);
  });

  test('ignores a stale response for the guest after a member has signed in', async () => {
    await startSessionForTest(backend, { userName: '회원' });
    await UserStore.loadUserInfo();
    // Releases the held response, which now belongs to an earlier session.
    await backend.clearRules();
    expect(await staleLoad).toEqual([undefined, undefined, undefined]);
    expect(UserStore.userInfo.userName).toBe('회원');
  });

  test("after a sign-up, a stale response can't turn the member back into a guest", async () => {
    // The same user goes on without a new session, so here the change has to win because it is
    // newer than the request.
    UserStore.changeUserInfo({ userName: '새 회원', needsLogin: false });
    await backend.clearRules();
    await staleLoad;
    expect(UserStore.userInfo).toMatchObject({ userName: '새 회원', needsLogin: false });
  });
});

test("a stale record doesn't undo changes that the user made during the request", async () => {
  const [home, office] = [{ addressId: 'home' }, { addressId: 'office' }];
  const pushNotificationSetting = { receivingPushNotification: true };
  await startSessionForTest(backend, {
    addressesInfo: [home],
    defaultAddressInfo: home,
    pushNotificationSetting,
  });
  await UserStore.loadUserInfo();
  // Copied before the changes below, so it holds the old values. The new name shows later that the
  // response was applied and not just ignored.
  const body = { status: 200, data: { ...UserStore.userInfo, userName: '새 이름' } };
  await backend.callLocalApi('rules', {
    path: '/legacy/api/v1/users/me',
    delayMs: 200,
    body,
    times: 1,
  });
  await backend.callLocalApi('rules', { path: '/users/addresses/default', body: { status: 200 } });
  // Not awaited: the changes below have to fall within the 200 ms before the reply.
  const staleLoad = UserStore.loadUserInfo(true);
  UserStore.setPushNotificationSettings(false);
  UserStore.changeUserInfo({ addressesInfo: [home, office], defaultAddressInfo: office } as never);
  UserStore.uploadUserDefaultAddressInfo();
  UserStore.changeUserInfo({ friendIds: ['new'] });
  UserStore.addUserFriendInfo('new', '새 친구');
  await staleLoad;
  expect(UserStore.userInfo).toMatchObject({
    userName: '새 이름',
    pushNotificationSetting: { receivingPushNotification: false },
    addressesInfo: [home, office],
    defaultAddressInfo: office,
  });
  expect(UserStore.userDefaultOrderAddressInfo).toEqual(office);
  // The fetched record doesn't contain this friend, so pruning by that record alone would lose the
  // entry.
  expect(UserStore.friendsInfo).toMatchObject([{ _id: 'new' }]);
});

test("a reload doesn't undo changes whose requests are still in flight", async () => {
  const [home, office] = [{ addressId: 'home' }, { addressId: 'office' }];
  await startSessionForTest(backend, { addressesInfo: [home, office], defaultAddressInfo: home });
  await UserStore.loadUserInfo();
  UserStore.setUserDefaultAddressInfo(office as never);
  // Holds only the POST requests that save changes, so the reload of the record can still finish.
  await backend.callLocalApi('rules', { method: 'POST', path: '/users/*', hold: true });
  const consent = UserStore.setAdsNotificationSettings(true);
  const upload = UserStore.uploadUserDefaultAddressInfo();
  // This request starts after the changes, so comparing times isn't enough. The changes have to
  // count until their own requests have ended.
  await UserStore.loadUserInfo(true);
  const hasConsented = () =>
    UserStore.userInfo.pushNotificationSetting?.receivingAdsNotification === true;
  expect([hasConsented(), UserStore.userDefaultOrderAddressInfo]).toEqual([true, office]);

  await backend.clearRules();
  await Promise.all([consent, upload]);
  await UserStore.loadUserInfo(true);
  // An address from the backend's record has its missing fields filled with '', so it matches
  // `office` without being equal to it.
  expect([hasConsented(), UserStore.userDefaultOrderAddressInfo]).toMatchObject([true, office]);
});

test('ignores invalid entries of a list, and a response without a list', async () => {
  await startSessionForTest(backend);
  const coupon = { _id: 'coupon', couponInfo: { discountType: 'amount', value: 1000 } };
  const addRule = (path: string, data: unknown) =>
    backend.callLocalApi('rules', { path, body: { status: 200, data } });
  const worth = (value: unknown) => ({ ...coupon, couponInfo: { ...coupon.couponInfo, value } });
  const odd = [null, { _id: 'without its terms' }, 'text', worth(-1000), worth('a lot')];
  await addRule('/users/coupons', [...odd, worth('1000')]);
  // Only the last entry is valid, and its text '1000' has become the number 1000.
  expect(await UserStore.loadUserCoupons()).toEqual([coupon]);

  const cards = [null, { paymentMethodId: 'card' }];
  const record = {
    ...(await startSessionForTest(backend)),
    cardsInfo: cards,
    addressesInfo: 'none',
  };
  await addRule('/legacy/api/v1/users/me', { ...record, blockedReviewIds: null });
  await UserStore.loadUserInfo();
  expect(UserStore.userInfo).toMatchObject({ cardsInfo: [cards[1]], blockedReviewIds: [] });
  // A value that isn't a list becomes `undefined` rather than `[]`, because an empty list would
  // mean that the addresses were deleted.
  expect(UserStore.userInfo.addressesInfo).toBeUndefined();

  const toggles = await UserStore.loadToggles();
  await addRule('/legacy/api/v1/users/toggles', { testName: 'onelink' });
  // A single object instead of a list counts as a failure, and the toggles loaded before stay.
  expect(await UserStore.loadToggles()).toBeUndefined();
  expect(UserStore.toggles).toStrictEqual(toggles);
});

test('sends the `x-user-id` header only for staff', async () => {
  // `requests` is a running total. The staff member causes two requests, the first without the id
  // and the second with it, and the other user adds a third.
  const asNamed = async (isVesmaTeam: boolean, requests: number) => {
    const { _id } = await startSessionForTest(backend, { isVesmaTeam });
    await UserStore.loadUserInfo();
    const toggleRequests = await backend.waitForRequests('/legacy/api/v1/users/toggles', requests);
    return toggleRequests.some(({ headers }) => headers['x-user-id'] === _id);
  };
  expect([await asNamed(true, 2), await asNamed(false, 3)]).toEqual([true, false]);
});
