import { waitFor } from '@testing-library/react-native';
import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { AuthStore } from './AuthStore';
import { connectRequests } from './connectRequests';
import { UserStore } from './UserStore';

const backend = testBackend();
beforeAll(connectRequests);
afterEach(() => fetch(`${backend.origin}/__local/rules`, { method: 'DELETE' }));

async function signIn(record: object) {
  const { token, user } = await backend.act('user', record);
  AuthStore.setToken(token);
  return user;
}
const sent = async (path: string) => backend.local(`requests?path=${path}`);
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

test('a load brings the user without what has run out, and then their switches', async () => {
  const user = await signIn({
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

test('whoever comes back to the application finds the card and the address of the purchase chosen', async () => {
  const [usualCard, card] = [{ paymentMethodId: 'usual' }, { paymentMethodId: 'other' }];
  const [home, office] = [{ addressId: 'home' }, { addressId: 'office' }];
  const usual = { representativeCardInfo: usualCard, defaultAddressInfo: home };
  const chosen = { representativeCardInfo: card, defaultAddressInfo: office };
  const books = { cardsInfo: [usualCard, card], addressesInfo: [home, office] };
  await signIn({ ...books, ...usual });
  await UserStore.loadUserInfo();
  UserStore.changeUserInfo(chosen as never);
  await UserStore.loadUserInfo(true);
  expect(UserStore.userInfo).toMatchObject(chosen);
  expect(UserStore.userDefaultOrderAddressInfo).toMatchObject(home);

  // They have been deleted on another phone.
  const body = { status: 200, data: { ...UserStore.userInfo, ...usual } };
  Object.assign(body.data, { cardsInfo: [usualCard], addressesInfo: [home] });
  await backend.local('rules', { path: '/legacy/api/v1/users/me', body });
  await UserStore.loadUserInfo(true);
  expect(UserStore.userInfo).toMatchObject(usual);
});

describe('a late answer for the guest', () => {
  let late: ReturnType<typeof UserStore.loadUserInfo>;
  beforeEach(async () => {
    await signIn({ needsLogin: true });
    await UserStore.loadUserInfo();
    await backend.local('rules', { path: '/legacy/api/v1/users/me', delayMs: 300, times: 1 });
    late = UserStore.loadUserInfo(true);
    await new Promise((done) => setTimeout(done, 100));
  });

  test('does not replace the member who signed in meanwhile', async () => {
    await signIn({ userName: '회원' });
    await UserStore.loadUserInfo();
    expect(await late).toEqual([undefined, undefined, undefined]);
    expect(UserStore.userInfo.userName).toBe('회원');
  });

  test('does not take back a sign-up, which keeps the session', async () => {
    UserStore.changeUserInfo({ userName: '새 회원', needsLogin: false });
    await late;
    expect(UserStore.userInfo).toMatchObject({ userName: '새 회원', needsLogin: false });
  });
});

test('a late record takes back nothing that the user has changed meanwhile', async () => {
  const [home, office] = [{ addressId: 'home' }, { addressId: 'office' }];
  const pushNotificationSetting = { receivingPushNotification: true };
  await signIn({ addressesInfo: [home], defaultAddressInfo: home, pushNotificationSetting });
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

test('of a list only its records enter, and what is no list changes nothing', async () => {
  await signIn({});
  const coupon = { _id: 'coupon', couponInfo: { discountType: 'amount', value: 1000 } };
  const answer = (path: string, data: unknown) =>
    backend.local('rules', { path, body: { status: 200, data } });
  const worth = (value: unknown) => ({ ...coupon, couponInfo: { ...coupon.couponInfo, value } });
  const odd = [null, { _id: 'without its terms' }, 'text', worth(-1000), worth('a lot')];
  await answer('/users/coupons', [...odd, worth('1000')]);
  expect(await UserStore.loadUserCoupons()).toEqual([coupon]);

  const cards = [null, { paymentMethodId: 'card' }];
  const record = { ...(await signIn({})), cardsInfo: cards, addressesInfo: 'none' };
  await answer('/legacy/api/v1/users/me', { ...record, blockedReviewIds: null });
  await UserStore.loadUserInfo();
  expect(UserStore.userInfo).toMatchObject({ cardsInfo: [cards[1]], blockedReviewIds: [] });
  expect(UserStore.userInfo.addressesInfo).toBeUndefined();

  const toggles = await UserStore.loadToggles();
  await answer('/legacy/api/v1/users/toggles', { testName: 'onelink' });
  expect(await UserStore.loadToggles()).toBeUndefined();
  expect(UserStore.toggles).toStrictEqual(toggles);
});

test('the badges of the quick links are loaded once for each user, and when a game has changed them', async () => {
  const load = UserStore.loadQuickLinkNotificationInfo;
  for (const userName of ['손님', '회원']) {
    await signIn({ userName });
    await UserStore.loadUserInfo();
    await load();
    await load();
  }
  UserStore.setNeedToLoadQuickLinkNotificationInfo(true);
  await load();
  expect(await sent('/users/quicklink-notification-info')).toHaveLength(3);
});

test('a new name shows in the open meet-up too, and stays when it could not be saved', async () => {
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
  const before = UserStore.userInfo;
  await backend.local('rules', { path: '/users/profiles/names', drop: true });

  expect(await UserStore.setUserName('새이름')).toBeUndefined();

  expect(UserStore.userInfo.userName).toBe('새이름');
  expect(UserStore.userInfo.meetUpInfo?.membersInfo).toEqual([
    { userId: 'me', userName: '새이름' },
    { userId: 'friend', userName: '친구' },
  ]);
  expect(before.meetUpInfo?.membersInfo[0]?.userName).toBe('옛이름');
  const [{ body }] = await sent('/users/profiles/names');
  expect(body).toEqual({ userId: 'me', userName: '새이름' });
});

test('one stay in the foreground has one usage id, and a device without a session sends nothing', async () => {
  AuthStore.setToken('');
  await UserStore.uploadUserUsage('SplashScreen');
  await signIn({});
  UserStore.setShowMeetUpModal(true);
  UserStore.setShowMeetUpModal(true);
  await UserStore.uploadUserUsage('MainBottomTabNavigator');
  const records = (await sent('/users/usages')).map(({ body }: { body: object }) => body);
  expect(records).toEqual([
    { userUsageId: UserStore.userUsageId, screen: 'MeetUpModal' },
    { userUsageId: UserStore.userUsageId, screen: 'MainBottomTabNavigator' },
  ]);
});

test('weights move half-way towards the even share', () => {
  UserStore.setLargeCategoryWeights({ 1: 0.7, 2: 0.3 });
  expect(UserStore.largeCategoryWeights).toEqual({ 1: 0.6, 2: 0.4 });
  UserStore.setLargeCategoryWeights({ 1: 0.5, 2: undefined });
  expect(UserStore.largeCategoryWeights).toEqual({ 1: 0.5, 2: 0.5 });
});

test('a seller followed twice is left at once, and only a backend that accepts answers true', async () => {
  await signIn({});
  UserStore.changeUserInfo({ followingSellerIds: ['other'] });
  await backend.local('rules', { path: '/users/sellers/followings', body: { status: 2000 } });
  expect(await UserStore.updateUserSellerFollowing('seller', 1)).toBe(true);
  await UserStore.updateUserSellerFollowing('seller', 1);
  expect(UserStore.userInfo.followingSellerIds).toEqual(['other', 'seller', 'seller']);
  await UserStore.updateUserSellerFollowing('seller', -1);
  expect(UserStore.userInfo.followingSellerIds).toEqual(['other']);
  expect(await UserStore.updateUserSellerFollowing('seller', 0)).toBeUndefined();

  // Notices of a seller are a wish of their own.
  await backend.local('rules', { path: '/users/sellers/followalarmagree', body: { status: 2000 } });
  expect(await UserStore.updateUserAgreeFollowAlarm('seller', 1)).toBe(true);
  const [{ body }] = await sent('/users/sellers/followalarmagree');
  expect(body).toEqual({ sellerId: 'seller', alarmDiff: 1 });
  const { alarmingSellerIds, followingSellerIds } = UserStore.userInfo;
  expect([alarmingSellerIds, followingSellerIds]).toEqual([['seller'], ['other']]);
});

test('reviews and teams of other buyers come from lists of their own', async () => {
  await signIn({});
  const answer = (path: string, _id: string) =>
    backend.local('rules', { path, body: { status: 200, data: [{ _id, itemInfo: {} }] } });
  await answer('/users/feeds/general-review', 'review');
  await answer('/users/feeds/general-teampurchase', 'team');
  expect(await UserStore.loadUserGeneralReviewFeeds(0)).toMatchObject([{ _id: 'review' }]);
  expect(await UserStore.loadUserGeneralTeamGatheringFeeds(0)).toMatchObject([{ _id: 'team' }]);
});

test('requests name the user to the backend where that is one of the staff, and nobody else', async () => {
  const asNamed = async (isVesmaTeam: boolean) => {
    const { _id } = await signIn({ isVesmaTeam });
    await UserStore.loadUserInfo();
    await UserStore.loadToggles();
    const { headers } = (await sent('/legacy/api/v1/users/toggles')).at(-1);
    return headers['x-user-id'] === _id;
  };
  expect([await asNamed(true), await asNamed(false)]).toEqual([true, false]);
});

test('a choice stays if it was taken, also without an answer, and else it is put back', async () => {
  await signIn({ followingSellerIds: ['other'] });
  await UserStore.loadUserInfo();
  const path = '/users/sellers/followings';
  const sellerId = products[0]!.sellerId!;
  const follow = async (rule: object) => {
    await backend.local('rules', { path, times: 2, ...rule });
    const isTaken = await UserStore.updateUserSellerFollowing(sellerId, 1);
    return [isTaken, UserStore.userInfo.followingSellerIds];
  };
  expect(await follow({ body: { status: 400 }, times: 1 })).toEqual([undefined, ['other']]);
  expect(await follow({ drop: true })).toEqual([undefined, ['other']]);
  expect(await follow({ lose: true })).toEqual([true, ['other', sellerId]]);
  await UserStore.updateUserSellerFollowing(sellerId, -1);
  await UserStore.updateUserSellerFollowing(sellerId, 1);
  await UserStore.loadUserInfo();
  expect(UserStore.userInfo.followingSellerIds).toEqual(['other', sellerId]);
});

test('friends are loaded thirty at a time', async () => {
  const ids = Array.from({ length: 40 }, (_, index) => `friend-${index}`);
  UserStore.changeUserInfo({ friendIds: ids });
  const answer = (some: string[]) =>
    backend.local('rules', {
      path: '/users/info-requests',
      times: 1,
      body: { status: 200, data: some.map((_id) => ({ _id, userName: _id })) },
    });
  await backend.local('rules', { path: '/users/info-requests', times: 1, status: 500 });
  expect(await UserStore.loadFriendsInfo()).toBe(false);
  expect(UserStore.userInfo.friendIds).toEqual(ids);
  await answer(ids.slice(0, 30));
  await UserStore.loadFriendsInfo();
  expect(UserStore.userInfo.friendIds).toEqual(ids.slice(30));
  await answer(ids.slice(30));
  await UserStore.loadFriendsInfo();
  expect(UserStore.friendsInfo.map(({ _id }) => _id)).toEqual(ids);
  expect((await sent('/users/info-requests'))[0].body.userIds).toHaveLength(30);
});

test('what the user wants to hear shows at once, and the backend keeps it', async () => {
  await signIn({ pushNotificationSetting: { receivingPushNotification: true } });
  await UserStore.loadUserInfo(true);
  const answers = [
    UserStore.setSmsNotificationSettings(true),
    UserStore.setPemziIsRunning(false),
    UserStore.setCheckInNotificationSettings(true, 10),
  ];
  const wanted = {
    receivingPushNotification: true,
    receivingSmsNotification: true,
    pemziIsRunning: false,
    receivingCheckInNotification: true,
    receivingCheckInNotificationTime: 10,
  };
  expect(UserStore.userInfo.pushNotificationSetting).toEqual(wanted);
  await Promise.all(answers);
  await UserStore.loadUserInfo(true);
  expect(UserStore.userInfo.pushNotificationSetting).toEqual(wanted);
});

const switches = [
  ['receivingPushNotification', UserStore.setPushNotificationSettings],
  ['receivingAdsNotification', UserStore.setAdsNotificationSettings],
  ['receivingSmsNotification', UserStore.setSmsNotificationSettings],
  ['receivingNightNotification', UserStore.setNightNotificationSettings],
  ['receivingEmailNotification', UserStore.setEmailNotificationSettings],
  ['receivingPurchaseToast', UserStore.setPurchaseToastSettings],
  ['receivingGrovioNotification', UserStore.setGrovioNotificationSettings],
  ['receivingFollowAlarmNotification', UserStore.setFollowAlarmNotificationSettings],
] as const;

test('each switch of the notifications turns on itself alone, here and in the backend', async () => {
  const off = Object.fromEntries(switches.map(([name]) => [name, false]));
  for (const [name, turn] of switches) {
    await signIn({ pushNotificationSetting: off });
    await UserStore.loadUserInfo();
    const answer = turn(true);
    const wanted = { ...off, [name]: true };
    expect(UserStore.userInfo.pushNotificationSetting).toEqual(wanted);
    await answer;
    await UserStore.loadUserInfo();
    expect(UserStore.userInfo.pushNotificationSetting).toEqual(wanted);
  }
});

test('who has left with this number before is no new customer, and all their addresses count', async () => {
  const left = (counts: number[]) =>
    backend.local('rules', {
      path: '/users/left-users',
      times: 1,
      body: {
        status: 200,
        data: counts.map((addressRegisterLogsNum) => ({ addressRegisterLogsNum })),
      },
    });
  const known = () => [UserStore.isLeftUser, UserStore.leftUserRegisteredAddressLogsNum];
  await left([2]);
  await UserStore.loadLeftUser('01011112222');
  expect(known()).toEqual([true, 2]);
  await left([2, 3]);
  await UserStore.loadLeftUser('01011112222');
  expect(known()).toEqual([true, 5]);
  await left([]);
  await UserStore.loadLeftUser('01011112222');
  expect(known()).toEqual([false, 0]);
});

test('a banner goes where its kind belongs, and one that is switched off nowhere', async () => {
  const banner = (
    _id: string,
    imageType: string,
    isAvailable: boolean,
    isRBSheetAvailable = false,
  ) => ({ _id, imageType, isAvailable, isRBSheetAvailable });
  const data = [
    banner('banner', 'mainBanner', true),
    banner('banner off', 'mainBanner', false, true),
    banner('sheet', 'mainRBSheet', false, true),
    banner('sheet off', 'mainRBSheet', true),
    banner('other', 'event', false),
  ];
  await backend.local('rules', { path: '/users/imagebanners/all', body: { status: 200, data } });
  await UserStore.loadImageBannersAll();
  const { imageBanners, imageRBSheets, imageBannersAll } = UserStore;
  expect([imageBanners, imageRBSheets, imageBannersAll]).toMatchObject([
    [{ _id: 'banner' }],
    [{ _id: 'sheet' }],
    [{ _id: 'other' }],
  ]);
});

test('purchases wait for the report of a link that came, and for none that the user has made', async () => {
  await signIn({});
  UserStore.uploadUserLinkUsage('https://link.example', {}, 'generated');
  expect(UserStore.uploadingUserLinkUsage).toBe(false);
  UserStore.uploadUserLinkUsage('https://link.example', {}, 'received');
  expect(UserStore.uploadingUserLinkUsage).toBe(true);
  await waitFor(() => expect(UserStore.uploadingUserLinkUsage).toBe(false));
});

test('the phone book goes to the service that asks for it, without the user’s own number', async () => {
  await signIn({ phoneNumber: '01011112222' });
  await UserStore.loadUserInfo();
  const entry = (familyName: string, number: string) => ({
    familyName,
    givenName: '보람',
    phoneNumbers: [{ number }],
  });
  const book = [entry('이', '010-3333-4444'), entry('나', '010-1111-2222')];
  const contacts = [{ name: '이보람', phoneNumber: '01033334444' }];
  for (const [upload, base, path] of [
    [UserStore.uploadUserContacts, 'backend', '/users/contacts'],
    [UserStore.uploadShortsContacts, 'shorts-backend', '/users/contacts'],
    [UserStore.uploadLuckyBoxEventContacts, 'backend', '/viralEngines/lucky-box/contacts'],
    [
      UserStore.uploadGrovioPhoneBookGganbuContacts,
      'grovio-backend',
      '/games/phone-book-gganbu/contacts',
    ],
  ] as const) {
    await upload(book);
    expect((await sent(path)).at(-1)).toMatchObject({ base, body: { contacts } });
  }
});

test('what is recommended to a user depends on the service that was asked', async () => {
  await signIn({});
  await backend.local('rules', {
    path: '/pricelab/is-ai-fashion-user',
    body: { status: 200, data: true },
  });
  await backend.local('rules', {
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

test('points from before an exchange do not come back with an answer that was overtaken', async () => {
  const path = '/users/daily-check-in';
  const answer = (totalCheckInPoints: number, more: object) =>
    backend.local('rules', {
      path,
      times: 1,
      body: { status: 200, data: [{ totalCheckInPoints }] },
      ...more,
    });
  await answer(900, { delayMs: 200 });
  await answer(400, {});
  const late = UserStore.loadAccumulatedPoints();
  while (!(await sent(path)).length);
  await UserStore.loadAccumulatedPoints();
  expect(await late).toBe(true);
  expect(UserStore.accumulatedPoints).toBe(400);
});

test('people who may be friends are shown as the backend knows them, and to members alone', async () => {
  const friend = { _id: 'friend', userName: '이보람' };
  await backend.local('rules', {
    path: '/users/potential-friend-ids',
    body: {
      status: 200,
      data: { potentialFriendIds: ['friend', 'other'], potentialFriendsInfo: [friend] },
    },
  });
  UserStore.changeUserInfo({ phoneNumber: '' });
  await UserStore.loadPotentialFriendIds();
  expect(UserStore.potentialFriendIds).toEqual([]);
  UserStore.changeUserInfo({ phoneNumber: '01011112222' });
  await UserStore.loadPotentialFriendIds();
  expect(UserStore.potentialFriendIds).toEqual(['friend', 'other']);
  expect(UserStore.potentialFriendsInfo).toEqual([friend]);
});
