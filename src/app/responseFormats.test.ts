/*
 * Gives the app prepared responses, some of them incomplete or in an unusual form, and checks what
 * it makes of them. Each `Request` pairs a backend path with a function that causes the request
 * and reduces its outcome to a comparable value, taken from a return value, a store or a callback.
 * The table adds a response body, the expected value and sometimes an HTTP status. The test
 * installs the body as a rule for the path, then runs the function for a user who was signed in
 * beforehand.
 */
import { testBackend } from '../../backend/startTestBackend';
import { fetchIsIdentityVerified } from '../auth/fetchIsIdentityVerified';
import { createProductListPageLoader } from '../catalog/legacy/createProductListPageLoader';
import { ensureTeamIsOpen } from '../checkout/ensureTeamIsOpen';
import { finishQuest } from '../farm/finishQuest';
import { createLuckyBoxFromContacts } from '../hosts/event/luckyBox';
import { toggleNotificationSetting } from '../myinfo/toggleNotificationSetting';
import { BackendApis } from '../net/BackendApis';
import { unwrap } from '../net/unwrap';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';
import { uploadPhotos } from '../ui/inputs/uploadPhotos';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));
// Agrees to each question, so that a request behind a confirmation is sent without a user.
jest.mock('../platform/confirm', () => ({ confirm: async () => true }));
// The address book is empty, so the outcome for `luckyBox` depends on the response and not on the
// contacts.
jest.mock('../platform/contacts', () => ({ readContacts: async () => [] }));

const backend = testBackend();
beforeEach(() => signInForTest(backend, { phoneNumber: '01099990000' }));

/**
 * `run` may return a plain value or a promise, because the test awaits it either way.
 */
interface Request {
  path: string;
  run: () => unknown;
}

const harvest = { path: '/users/authenticated-users', run: fetchIsIdentityVerified };

const consent = {
  path: '/users/email-push-settings',
  run: () =>
    toggleNotificationSetting('receivingEmailNotification', UserStore.setEmailNotificationSettings),
};

const defaultAddress = {
  path: '/users/addresses/default',
  // Sets the address locally, uploads it and then reads the store. After a refusal the expected
  // result is false, which means that the store must no longer hold 'office'.
  async run() {
    UserStore.setUserDefaultAddressInfo({ addressId: 'office' } as never);
    await UserStore.uploadUserDefaultAddressInfo();
    return UserStore.userDefaultOrderAddressInfo.addressId === 'office';
  },
};

const photo = { sourceUri: 'data:,1', mime: 'image/jpeg', filename: 'photo.jpg' };
const photos = {
  path: '/orders/question-images',
  run: () => uploadPhotos('question', 'order', [photo as never]),
};

const luckyBox = {
  path: '/viralEngines/lucky-box/*',
  // Success shows in the call of `openFriends`, not in a returned value. The permission is granted
  // up front, so that the request is reached.
  async run() {
    jest.spyOn(PermissionsUtils, 'checkContactsPermission').mockResolvedValue('granted');
    const openFriends = jest.fn();
    await createLuckyBoxFromContacts(openFriends);
    return openFriends.mock.calls.length > 0;
  },
};

const followedSeller = {
  path: '/users/sellers/followings',
  run: () => UserStore.updateUserSellerFollowing('seller', 1),
};

/**
 * The rows expect one of three words from `finishQuest`: 'paid', 'already' or 'failed'.
 */
const quest = {
  path: '/games/grovio-quest-list/complete/recommend-item',
  run: () => finishQuest(undefined, () => BackendApis.questCompleteFromRecommendItem(1)),
};

const browsing = {
  path: '/games/all-brand-deal/cleared-browsing',
  run: () => finishQuest(undefined, () => BackendApis.clearedAllBrandDealBrowsing()),
};

const time = {
  path: '/legacy/api/v1/users/daily-check-in/now',
  // Formatting in Korean time makes the result independent of the machine's time zone.
  // `Date.UTC(2029, 11, 31, 15)` is 15:00 on 31 December, as months count from 0, and nine hours
  // later it is midnight on 1 January 2030.
  async run() {
    await UserStore.loadCurrentTime();
    return toKoreanTime(UserStore.currentTime).format('YYYY-MM-DD HH:mm');
  },
};

const closedTeams = {
  path: '/orders/team-deals/info-request',
  // Stores an order with a team first, so that there is a team to ask about. The first element of
  // the result is the title of the failure, and `undefined` means that nothing was reported.
  async run() {
    OrderStore.setCurrentUserOrdersList([{ _id: 'order', teamDealId: 'team' } as never]);
    return (await ensureTeamIsOpen({} as never))?.[0];
  },
};

const lowestPrices = {
  path: '/items/lowest-price-deal-items',
  // Runs the response through the page loader, after which a product that came with only `itemId`
  // must have an `_id`.
  async run() {
    const page = await createProductListPageLoader(() =>
      unwrap(BackendApis.getLowestPriceDealItems(0, [])),
    )();
    return page?.items.map(({ _id }) => _id);
  },
};

const contacts = {
  path: '/users/friend/contacts',
  run: async () => (await UserStore.loadUserContactsInfo(0))?.map(({ name }) => name),
};

const offers = {
  path: '/items/coupon-marketing/itemInfoListV2',
  async run() {
    await ItemStore.loadItemCouponInfoList(0);
    return ItemStore.itemCouponInfoList.map(({ _id }) => _id);
  },
};
/**
 * A complete coupon. The table puts a copy with an empty `couponInfo` in front of it, which shows
 * that dropping one entry doesn't lose those after it.
 */
const offer = { _id: 'a', itemId: 'apple', itemTitle: '사과', couponInfo: { value: 1000 } };

// The status in a body and the HTTP status are separate: 'refused contacts' has 400 in the body
// alone, while 'a refused consent' has 403 in both. Without the last column the rule gets no
// status.
test.each<[what: string, Request, answer: object | string, made: unknown, httpStatus?: number]>([
  ['a user who may harvest', harvest, { data: [{}] }, true],
  ['a user who may harvest, with status 2000', harvest, { status: 2000, data: [{}] }, true],
  ['a user who may not harvest', harvest, { data: [] }, false],
  ['a failed request', harvest, { message: 'no' }, undefined, 500],

  ['a stored consent', consent, {}, true],
  ['a refused consent', consent, { status: 403 }, false, 403],
  ['a stored address', defaultAddress, {}, true],
  ['a refused address', defaultAddress, { status: 400 }, false, 400],
  ['stored photos', photos, {}, true],
  ['stored photos, without a body', photos, '', true, 204],
  ['accepted contacts', luckyBox, {}, true],
  ['refused contacts', luckyBox, { status: 400 }, false],

  // These endpoints may send their own status code in the response body.
  ['a followed seller', followedSeller, { status: 2000 }, true],
  ['a seller who could not be followed', followedSeller, { status: 200 }, undefined],
  ['a rewarded quest', quest, { status: 200 }, 'paid'],
  ['a quest that was rewarded before', quest, { status: 202 }, 'already'],
  ['a refused quest', quest, { status: 400 }, 'failed'],
  ['a rewarded quest, without a status code', browsing, {}, 'paid'],
  ['a rewarded quest, without JSON', browsing, 'OK', 'paid'],
  ['a quest, with an HTML page instead of a result', browsing, '<p>점검 중</p>', 'failed'],

  ['a time as a number', time, { data: Date.UTC(2029, 11, 31, 15) }, '2030-01-01 00:00'],
  ['a time without a time zone', time, { data: '2030-01-01 00:00:00' }, '2030-01-01 00:00'],
  ['a missing list of teams', closedTeams, { data: null }, undefined],
  ['a closed team', closedTeams, { data: [{ teamCompleted: true }] }, '팀구매 참여 실패'],
  [
    'contacts, one of them without a name',
    contacts,
    { data: [{ contacts: { phoneNumber: '1' } }, { contacts: { name: '김', phoneNumber: '2' } }] },
    ['김'],
  ],
  [
    'coupons, one of them without a value',
    offers,
    { data: [{ ...offer, _id: 'b', itemId: 'pear', couponInfo: {} }, offer] },
    ['a'],
  ],
  ['products whose id is in another field', lowestPrices, { data: [{ itemId: 'a' }] }, ['a']],
])('handles the response for %s', async (_label, ...row) => {
  const [request, response, expected, status] = row;
  // Comes after the sign-in in `beforeEach` and before the request that it is meant to answer.
  await backend.callLocalApi('rules', { path: request.path, body: response, status });
  expect(await request.run()).toEqual(expected);
});
