/*
 * Checks how `UserStore` turns the backend's answers into state, also when a request fails or the
 * state changes during a load. A test usually gives the backend its rules first, then calls store
 * methods and compares the store's fields, the returned values or the recorded requests. The store
 * is shared by the whole file and no test resets it directly, so a test has to set the fields that
 * it depends on.
 */
import { waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { setUpRequestSession } from './setUpRequestSession';
import { startSessionForTest } from './signInForTest';
import { UserStore } from './UserStore';

const backend = testBackend();
beforeAll(setUpRequestSession);

test('loads the badges of the quick links once for each user, and again on request', async () => {
  const load = UserStore.loadQuickLinkNotificationInfo;
  // Each round starts a session under another name, so the second user must not be taken for one
  // whose badges are already loaded.
  for (const userName of ['손님', '회원']) {
    await startSessionForTest(backend, { userName });
    await UserStore.loadUserInfo();
    await load();
    await load();
  }
  // Asks for one more load for the same user, who would otherwise get no new request.
  UserStore.setNeedToLoadQuickLinkNotificationInfo(true);
  await load();
  // Two users with one request each, plus the requested reload, make 3. The second `load()` in
  // each round must add nothing.
  expect(await backend.requests('/users/quicklink-notification-info')).toHaveLength(3);
});

test('keeps a coupon that is added while the coupons are loading', async () => {
  await startSessionForTest(backend);
  const welcome = { couponInfo: { discountType: 'amount', value: 5000 } } as const;
  const coupons = (...data: object[]) =>
    backend.callLocalApi('rules', {
      path: '/users/coupons',
      times: 1,
      body: { status: 200, data },
    });
  // Each rule has `times: 1`, so these calls prepare two different answers: a list without the
  // coupon and a list that has it.
  await coupons();
  await coupons({ _id: 'welcome', ...welcome });
  // Not awaited yet, so that the coupon is added while the request is still under way.
  const load = UserStore.loadUserCoupons();
  UserStore.addCoupon({ _id: 'welcome', ...welcome, expiresAt: new Date() });
  await load;
  // A coupon that the loaded list already contains isn't added twice.
  UserStore.addCoupon({ _id: 'welcome', ...welcome, expiresAt: new Date() });
  // The added copies carry `expiresAt` and the backend's record doesn't. The comparison therefore
  // passes only if the list holds the backend's record, and holds it once.
  expect(UserStore.couponsInfo).toEqual([{ _id: 'welcome', ...welcome }]);
});

test("`setUserName` changes the name in the user's record and in `meetUpInfo`", async () => {
  UserStore.setUserInfo({
    ...UserStore.userInfo,
    _id: 'me',
    meetUpInfo: {
      _id: 'meet-up',
      membersInfo: [
        { userId: 'me', userName: '옛이름' },
        { userId: 'friend', userName: '친구' },
      ],
    },
  });
  // Keeps a reference to the old record, to find out below whether it is changed in place.
  const before = UserStore.userInfo;
  // The request for the new name fails, but the call must still resolve and the new name must
  // still show.
  await backend.callLocalApi('rules', { path: '/users/profiles/names', drop: true });

  expect(await UserStore.setUserName('새이름')).toBeUndefined();

  expect(UserStore.userInfo.userName).toBe('새이름');
  expect(UserStore.userInfo.meetUpInfo?.membersInfo).toEqual([
    { userId: 'me', userName: '새이름' },
    { userId: 'friend', userName: '친구' },
  ]);
  // Fails if `setUserName` writes into the existing member object instead of storing a changed
  // copy.
  expect(before.meetUpInfo?.membersInfo[0]?.userName).toBe('옛이름');
  // The backend records a request even if a rule drops it, so its body can still be checked.
  const [request] = await backend.requests('/users/profiles/names');
  expect(request!.body).toEqual({ userId: 'me', userName: '새이름' });
});

test('moves each category weight halfway to the average', () => {
  UserStore.setLargeCategoryWeights({ 1: 0.7, 2: 0.3 });
  // The average is 0.5, so 0.7 becomes (0.7 + 0.5) / 2 = 0.6, and 0.3 becomes 0.4.
  expect(UserStore.largeCategoryWeights).toEqual({ 1: 0.6, 2: 0.4 });
  UserStore.setLargeCategoryWeights({ 1: 0.5, 2: undefined });
  // An `undefined` weight doesn't count as 0: that would make the average 0.25 and the results
  // 0.375 and 0.125.
  expect(UserStore.largeCategoryWeights).toEqual({ 1: 0.5, 2: 0.5 });
});

test('loads reviews and team purchases from separate feeds', async () => {
  await startSessionForTest(backend);
  // Both paths answer with the same feed except for `_id`, which thus tells which path a method
  // has asked.
  const feed = { itemInfo: {}, createdAt: '2026-12-25T00:00:00Z' };
  const addRule = (path: string, _id: string) =>
    backend.callLocalApi('rules', { path, body: { status: 200, data: [{ ...feed, _id }] } });
  await addRule('/users/feeds/general-review', 'review');
  await addRule('/users/feeds/general-teampurchase', 'team');
  expect(await UserStore.loadUserGeneralReviewFeeds(0)).toMatchObject([{ _id: 'review' }]);
  expect(await UserStore.loadUserGeneralTeamGatheringFeeds(0)).toMatchObject([{ _id: 'team' }]);
});

test('recognizes users who have deleted an account before', async () => {
  const createLeftAccounts = (counts: number[]) =>
    backend.callLocalApi('rules', {
      path: '/users/left-users',
      times: 1,
      body: {
        status: 200,
        data: counts.map((addressRegisterLogsNum) => ({ addressRegisterLogsNum })),
      },
    });
  // A function, because the fields have to be read again after each load.
  const getLeftAccountState = () => [
    UserStore.isLeftUser,
    UserStore.leftUserRegisteredAddressLogsNum,
  ];
  await createLeftAccounts([2]);
  await UserStore.loadLeftUser('01011112222');
  expect(getLeftAccountState()).toEqual([true, 2]);
  await createLeftAccounts([2, 3]);
  await UserStore.loadLeftUser('01011112222');
  // The counts of several deleted accounts are added up: 2 + 3 = 5.
  expect(getLeftAccountState()).toEqual([true, 5]);
  await createLeftAccounts([]);
  await UserStore.loadLeftUser('01011112222');
  // An empty answer also has to undo the state that the previous load left behind.
  expect(getLeftAccountState()).toEqual([false, 0]);

  // One failure and one good answer are prepared, so the count of 4 has to arrive in spite of the
  // failure.
  await backend.callLocalApi('rules', { path: '/users/left-users', times: 1, status: 500 });
  await createLeftAccounts([4]);
  await UserStore.loadLeftUser('01011112222');
  // The awaited call may end before the good answer has arrived, so the check is repeated until it
  // passes.
  await waitFor(() => expect(getLeftAccountState()).toEqual([true, 4]));
});

test('leaves out main banners and bottom sheets that are disabled', async () => {
  const banner = (
    _id: string,
    imageType: string,
    isAvailable: boolean,
    isRBSheetAvailable = false,
  ) => ({ _id, imageType, isAvailable, isRBSheetAvailable });
  // `isAvailable` decides about a `mainBanner`, `isRBSheetAvailable` about a `mainRBSheet`. The
  // entries marked "off" have only the flag of the other type set, so a check of the wrong flag
  // would let them through. An entry of another type stays in `imageBannersAll` even with both
  // flags off.
  const data = [
    banner('banner', 'mainBanner', true),
    banner('banner off', 'mainBanner', false, true),
    banner('sheet', 'mainRBSheet', false, true),
    banner('sheet off', 'mainRBSheet', true),
    banner('other', 'event', false),
  ];
  await backend.callLocalApi('rules', {
    path: '/users/imagebanners/all',
    body: { status: 200, data },
  });
  await UserStore.loadImageBannersAll();
  // Read only after the load, because destructuring takes the values that the fields have at this
  // moment.
  const { imageBanners, imageRBSheets, imageBannersAll } = UserStore;
  expect([imageBanners, imageRBSheets, imageBannersAll]).toMatchObject([
    [{ _id: 'banner' }],
    [{ _id: 'sheet' }],
    [{ _id: 'other' }],
  ]);
});

test('asks the backend whether the user gets fashion or beauty recommendations', async () => {
  await startSessionForTest(backend);
  await backend.callLocalApi('rules', {
    path: '/pricelab/is-ai-fashion-user',
    body: { status: 200, data: true },
  });
  // The opposite of the fashion answer, so that a mix-up of the two conditions would show.
  await backend.callLocalApi('rules', {
    path: '/pricelab/is-ai-beauty-user',
    body: { status: 200, data: false },
  });
  await UserStore.getFashionRecommendationCondition();
  await UserStore.getBeautyRecommendationCondition();
  const { isFashionRecommendationCondition, isBeautyRecommendationCondition } = UserStore;
  expect([isFashionRecommendationCondition, isBeautyRecommendationCondition]).toEqual([
    true,
    false,
  ]);
});
