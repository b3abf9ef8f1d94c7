import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { AppConfig } from '../../config/AppConfig';
import { shorten } from '../../links/shortLinkService';
import { navigationRef } from '../../navigation/navigationRef';
import { BackendApis } from '../../net/BackendApis';
import { uploadPhoto } from '../../net/uploadPhoto';
import { alert } from '../../platform/dialogs';
import { shareKakaoMessage } from '../../platform/kakaoShare';
import { openAppSettings, openOutside } from '../../platform/links';
import { checkPermission, requestPermission } from '../../platform/permissions';
import { answerDialog, press } from '../../platform/pressInTest';
import { shareText } from '../../platform/shareSheet';
import { AuthStore } from '../../stores/AuthStore';
import { GameStore } from '../../stores/GameStore';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import { ToastStore } from '../../stores/ToastStore';
import { UserStore } from '../../stores/UserStore';
import { renderHostInTest } from '../../webview/renderHostInTest';
import { GrovioMain } from './GrovioMain';

jest.mock('../../links/shortLinkService', () => ({
  ...jest.requireActual('../../links/shortLinkService'),
  shorten: jest.fn(),
}));
jest.mock('../../net/uploadPhoto', () => ({ uploadPhoto: jest.fn() }));
jest.mock('../../platform/AdPopcornNative', () => ({ AdPopcornNative: 'NetworkAd' }));
jest.mock('../../platform/confirm', () => ({ confirm: async () => true }));
jest.mock('../../platform/contacts', () => ({ readContacts: async () => [] }));
jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
jest.mock('../../platform/kakaoShare', () => ({ shareKakaoMessage: jest.fn(async () => {}) }));
jest.mock('../../platform/links', () => ({
  openAppSettings: jest.fn(),
  openOutside: jest.fn(async () => {}),
}));
jest.mock('../../platform/permissions', () => ({
  requestPermission: jest.fn(),
  checkPermission: jest.fn(),
}));
jest.mock('../../platform/photoPicker', () => ({
  pickPhotos: async () => [{}],
  preparePhoto: async (photo: object) => photo,
}));
jest.mock('../../platform/shareSheet', () => ({ shareText: jest.fn(async () => true) }));

const targetScreens = [
  'CouponListScreen',
  'GrovioHarvestScreen',
  'GrovioPhotoReviewScreen',
  'MainBottomTabNavigator',
];
const home = ['Home', 'List'];
const farm = [...home, 'GrovioMain'];
const shortLink = `${AppConfig.shortLinkUrl}/a`;

beforeEach(() => {
  AuthStore.setToken('secret');
  UserStore.changeUserInfo({ _id: 'user', userName: '김주미', needsLogin: false });
  jest.mocked(shorten).mockResolvedValue(shortLink);
  jest.mocked(requestPermission).mockResolvedValue('granted');
  jest.mocked(checkPermission).mockResolvedValue('granted');
});

function open(params: object = { isAlreadyExist: true }) {
  const page = renderHostInTest('GrovioMain', GrovioMain, params, targetScreens);
  const { uri } = page.webView().source;
  page.goTo(uri);
  page.messages.length = 0;
  const sendMessage = async (message: string | object, argument?: object) => {
    if (typeof message === 'object') return page.sendMessage(message);
    const more = argument ? encodeURIComponent(JSON.stringify(argument)) : '';
    page.goTo(`${uri}${message}${more}`);
    await act(async () => {});
  };
  return { ...page, uri, sendMessage };
}

test.each<[string, string | object, string[], object]>([
  [
    'the search',
    { type: 'navigate', data: { screen: 'SearchScreen', payload: { query: '사과' } } },
    [...farm, 'SearchScreen'],
    { payload: { query: '사과' } },
  ],
  [
    'the coupons',
    '#redirect-couponBox',
    [...home, 'CouponListScreen'],
    { initialTab: '모바일 쿠폰' },
  ],
  [
    'the harvest list',
    '#openGroviopotato&key=grown',
    [...home, 'GrovioHarvestScreen'],
    { itemId: 'potato for 3000', groviokey: 'grown' },
  ],
  [
    'the product of the last harvest',
    '#lastHarvestPurchasepotato&key=grown',
    [...home, 'ProductDetailScreen'],
    {
      itemId: 'last potato for 3000',
      groviokey: 'grown',
      enteringComponent: 'Grovio_lastHarvestPurchase_potato',
    },
  ],
])('the page can open %s', async (_label, message, screens, params) => {
  jest.spyOn(BackendApis, 'getGrovioItemId').mockImplementation(async (crop, isLast, price) => ({
    status: 200,
    data: `${isLast ? 'last ' : ''}${crop} for ${price}`,
  }));
  const { sendMessage, ...page } = open();
  await sendMessage({ type: 'harvest', data: { itemPrice: 3000 } });
  await sendMessage(message);
  expect(page.screens()).toEqual(screens);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params });
  // The harvest list needs the crop's type, because a crop grown by a team can't be exchanged for other products.
  expect(GameStore.grovioItemType).toBe(screens.includes('GrovioHarvestScreen') ? 'potato' : '');
});

test.each([
  ['opens once a lagging backend knows that the crop is ripe', 2, [...home, 'GrovioHarvestScreen']],
  ['shows an error if the backend still refuses it after some seconds', 100, home],
])('a harvest %s', async (_label, refusals, screens) => {
  const getGrovioItemId = jest.spyOn(BackendApis, 'getGrovioItemId');
  getGrovioItemId.mockImplementation(async () => ({
    status: 200,
    data: getGrovioItemId.mock.calls.length > refusals ? 'potato' : undefined,
  }));
  const { sendMessage, ...page } = open();
  jest.useFakeTimers();
  try {
    await sendMessage('#openGroviopotato&key=grown');
    await act(() => jest.advanceTimersByTimeAsync(600));
    expect(page.screens()).toEqual(home);
    expect(ToastStore.toasts).toMatchObject([{ content: '수확할 작물을 찾고 있어요.' }]);
    expect(alert).not.toHaveBeenCalled();
    await act(() => jest.advanceTimersByTimeAsync(12_000));
  } finally {
    jest.useRealTimers();
  }
  expect(page.screens()).toEqual(screens);
  expect(ToastStore.toasts).toEqual([]);
  expect(alert).toHaveBeenCalledTimes(screens === home ? 1 : 0);
});

test('lists only orders whose photo review has not been rewarded yet', async () => {
  const entries = [{ orderId: 'a', isRewarded: true }, { orderId: 'b' }];
  const { sendMessage, ...page } = open();
  await sendMessage({
    type: 'photoReviewItemsInfo',
    purchaseData: { photoReviewItemsInfo: entries },
  });
  expect(page.screens()).toEqual([...farm, 'GrovioPhotoReviewScreen']);
  expect(OrderStore.grovioPhotoReviewItemsInfo).toEqual([{ orderId: 'b' }]);
});

test.each([
  ['#grovioInviteQuest', '오늘의 친구 초대', 'GrovioDailyInviteSecondVersion', '초대를 받아주세요'],
  ['#grovioGganbuInvite', '농장 친구', 'GrovioGganbuInvite', '농장 친구가 되어보세요'],
  ['#grovioPuppyInvite', '바둑이 데려오기', 'GrovioPuppyInvite', '초대를 받아주세요'],
  ['#grovioChangePlantInvite', '작물 바꾸기', 'GrovioChangePlantInvite', '초대를 받아주세요'],
])(
  '%s opens the modal "%s", which shares a link of type %s',
  async (marker, title, shareType, expectedText) => {
    for (const method of ['getInviteList', 'getGganbuList'] as const)
      jest.spyOn(BackendApis, method).mockResolvedValue([] as never);
    const { sendMessage } = open();
    await sendMessage(marker);
    await screen.findByLabelText(title);
    fireEvent.press(screen.getAllByLabelText(/^(친구|강아지) 초대하기$/).at(-1)!);
    await waitFor(() => expect(shareText).toHaveBeenCalledTimes(1));
    const [text] = jest.mocked(shareText).mock.calls[0]!;
    expect(text).toContain(`김주미님의`);
    expect(text).toContain(expectedText);
    expect(text).toContain(shortLink);
    expect(jest.mocked(shorten).mock.lastCall![0]).toMatch(
      new RegExp(`shareType(=|%3D)${shareType}\\b`),
    );
  },
);

test("the invitation to a friend who left the game contains the friend's id", async () => {
  jest.spyOn(BackendApis, 'getLastVisitedGganbuId').mockResolvedValue({ data: 'friend' } as never);
  const uploadUserLinkUsage = jest
    .spyOn(UserStore, 'uploadUserLinkUsage')
    .mockResolvedValue(undefined as never);
  const { sendMessage } = open();
  await sendMessage('#grovioIsLeftGganbu');
  await press('다시 초대하기');
  await waitFor(() => expect(shareKakaoMessage).toHaveBeenCalledTimes(1));
  expect(jest.mocked(shorten).mock.lastCall![0]).toMatch(/targetUserId(=|%3D)friend\b/);
  expect(uploadUserLinkUsage.mock.calls[0]![1]).toMatchObject({ targetUserId: 'friend' });
});

test('the `grovioLastMinuteInvite` command adds "LM" to the referral code', async () => {
  const { sendMessage } = open();
  await sendMessage('#grovioLastMinuteInvite.', { referralCode: 'AB12' });
  expect(shareText).toHaveBeenCalledWith(expect.stringContaining('초대 코드: AB12LM'));
});

test("an invitation by text message opens the message app with the friend's number", async () => {
  const { sendMessage } = open();
  await sendMessage('#grovioSendMessage.', { phoneNumber: '0109' });
  expect(openOutside).toHaveBeenCalledWith(expect.stringMatching(/^sms:0109\?body=/));
  const [address] = jest.mocked(openOutside).mock.lastCall!;
  expect(decodeURIComponent(address)).toContain('벌써 70만명이 넘는 분들이 무료 과일을 받았어요.');
});

test("a covered page can log events, but can't open the settings", async () => {
  const { sendMessage, loggedEvents, screens } = open();
  await sendMessage({ type: 'navigate', data: { screen: 'SearchScreen' } });
  await sendMessage({ eventType: 'logEvent', type: 'goBack', payload: { opened: 'search' } });
  await sendMessage({ eventType: 'openSettings', type: 'logEvent' });
  await sendMessage({ eventType: 'unknown', type: 'goBack' });
  expect(loggedEvents).toEqual(['goBack GrovioMain']);
  expect(screens()).toEqual([...farm, 'SearchScreen']);
  expect(openAppSettings).not.toHaveBeenCalled();
});

test.each<[string, string | object, unknown]>([
  [
    'the ads that the user has seen',
    { type: 'requestCPMExposedItems' },
    { CPMExposedItemIdList: ['seen'] },
  ],
  ["the user's data", { type: 'getUserDataFromZumivoApp' }, { userData: { uniqueUserId: 'user' } }],
  ['the team from the link', { type: 'grovioMessageChannelReadySignal' }, { teamDealId: 'team' }],
  ['a link for a QR code', '#grovioQRBonus', { type: 'qrLink', data: shortLink }],
])('the page can request %s', async (_label, message, expectedMessage) => {
  ItemStore.setCPMExposedItemIdList(['seen']);
  const { sendMessage, messages } = open({ isAlreadyExist: true, teamDealId: 'team' });
  await sendMessage(message);
  await waitFor(() => expect(messages.at(-1)).toMatchObject(expectedMessage as object));
});

test.each([
  ['#grovioAcceptContacts', 'granted', 'accepted'],
  ['#grovioAcceptContacts', 'denied', 'rejected'],
  ['#grovioCheckContactsPermission', 'granted', 'rejected'],
  ['#grovioCheckContactsPermission', 'denied', 'rejected'],
  ['#grovioCheckContactsPermission', 'blocked', 'rejected'],
] as const)(
  'if the page sends %s and the contacts permission is %s, the page receives "%s"',
  async (marker, permission, expectedMessage) => {
    jest.mocked(requestPermission).mockResolvedValue(permission);
    jest.mocked(checkPermission).mockResolvedValue(permission);
    const uploadGrovioPhoneBookGganbuContacts = jest
      .spyOn(UserStore, 'uploadGrovioPhoneBookGganbuContacts')
      .mockResolvedValue(undefined as never);
    const { sendMessage, messages } = open();
    UserStore.setIsBackgroundForNecessaryUtils(true);
    await sendMessage(marker);
    await waitFor(() => expect(messages).toEqual([expectedMessage]));
    expect(uploadGrovioPhoneBookGganbuContacts).toHaveBeenCalledTimes(
      expectedMessage === 'accepted' ? 1 : 0,
    );
    // While this flag is `true`, returning to the app doesn't refresh the user's data.
    expect(UserStore.isBackgroundForNecessaryUtils).toBe(false);
  },
);

test.each([
  [
    'an invitation to water a farm',
    { isAlreadyExist: true, wateringInvitorId: 'friend' },
    /\/\?.*wateringInvitorId=friend/,
  ],
  [
    'an invitation to start a farm',
    { isAlreadyExist: false, zumivoInvitorId: 'friend' },
    /\/selectFarm\?.*zumivoInvitorId=friend/,
  ],
  [
    'a link with a crop',
    { itemType: 'pear', enteringType: 'link' },
    /itemType=pear&enteringType=link/,
  ],
  [
    'an invitation by text message',
    { phoneNumber: '0109', indexNumber: 3 },
    /phoneNumber=0109&indexNumber=3/,
  ],
])("the page's URL contains the params of %s", (_label, params, address) => {
  expect(open(params).uri).toMatch(address);
});

test("when a guest has followed a link, asks the guest to sign in and keeps the link's params", async () => {
  UserStore.changeUserInfo({ needsLogin: true });
  const params = { zumivoInvitorId: 'friend', isAlreadyExist: true, shareType: 'a' };
  open(params);
  expect(jest.mocked(alert).mock.lastCall![1]).toBe('그로비오 이용을 위해 로그인이 필요해요!');
  await answerDialog('로그인하러 가기');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MainBottomTabNavigator',
    params: { screen: 'MainBMyInfoScreen', params: { ...params, isFromGrovioLink: true } },
  });
});

test.each([
  ["that farm owners can't take part", { isAlreadyExist: true }, true, '이미 참여하셨거나'],
  [
    'that they take part when they start a farm',
    { isAlreadyExist: false },
    true,
    '자동으로 이벤트에 응모돼요',
  ],
  ['that the event has ended', { isAlreadyExist: false }, false, '이벤트가 종료되어'],
])('tells users who come from the event %s', (_label, params, isOn, expectedText) => {
  UserStore.setToggles(isOn ? [{ GrovioCoffeeEvent: true }] : []);
  open({ ...params, shareType: 'zumivoWeb_GrovioCoffeeEvent' });
  expect(alert).toHaveBeenCalledWith(
    '신규 그로비오 농부님 이벤트',
    expect.stringContaining(expectedText),
  );
});

test.each([
  ['sets `isAlreadyExist` to `false` if the user has no farm', {}, false],
  ['keeps `isAlreadyExist` if the user has a farm', { _id: 'farm' }, true],
])('%s', async (_label, data, isAlreadyExist) => {
  jest
    .spyOn(BackendApis, 'getSpecificOngoingGrovioInfo')
    .mockResolvedValue({ status: 200, data } as never);
  const page = open({ zumivoInvitorId: 'friend', isAlreadyExist: true });
  await act(async () => {});
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params: { isAlreadyExist } });
  expect(page.screens()).toEqual(farm);
});

test('shows each requested ad until the page removes the ad', async () => {
  const { sendMessage } = open();
  const widths = () =>
    screen.UNSAFE_queryAllByType('NetworkAd' as never).map(({ props }) => props.nativeWidth / 390);
  await sendMessage({ type: 'openAdPopcornNativeForDailyMissionModal' });
  await sendMessage({ type: 'openAdPopcornNativeForWaterBottomsheet' });
  expect(widths()).toEqual([0.88, 0.9]);
  await sendMessage({ type: 'closeAdPopcornNativeForDailyMissionModal' });
  expect(widths()).toEqual([0.9]);
  // An ad that fails to load is removed.
  act(() => screen.UNSAFE_getByType('NetworkAd' as never).props.onNativeAdLoadFailed());
  expect(widths()).toEqual([]);
});

test.each([
  [
    'sends the page the URL of an uploaded photo',
    200,
    [{ type: 'imageUploadStart' }, { type: 'imageUploadDone', data: 'a.png' }],
    '성공',
  ],
  [
    'sends the page no URL if the upload of a photo fails',
    500,
    [{ type: 'imageUploadStart' }],
    '실패',
  ],
])('%s', async (_label, status, expectedMessages, title) => {
  jest.mocked(uploadPhoto).mockResolvedValue({ status, data: 'a.png' });
  const { sendMessage, messages } = open();
  await sendMessage({ type: 'choosePhoto', data: { type: 'review', itemId: 'apple' } });
  expect(messages).toEqual(expectedMessages);
  expect(alert).toHaveBeenCalledWith(`이미지 업로드 ${title}`, expect.anything());
  expect(jest.mocked(uploadPhoto).mock.lastCall).toContainEqual({
    type: 'review',
    itemId: 'apple',
  });
});

test('offers to open the settings if the contacts permission is blocked', async () => {
  jest.mocked(requestPermission).mockResolvedValue('blocked');
  jest.mocked(checkPermission).mockResolvedValue('blocked');
  const { sendMessage } = open();
  await sendMessage('#grovioAcceptContacts');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith(
      '알림',
      expect.stringContaining('연락처'),
      expect.anything(),
    ),
  );
  await answerDialog('확인');
  expect(openAppSettings).toHaveBeenCalledTimes(1);
});

test("switching to version 2 of the game keeps the user's other flags", async () => {
  UserStore.changeUserInfo({ permanentMarks: { watermelonOn: true } });
  await open().sendMessage({ type: 'migrationV2' });
  expect(UserStore.userInfo.permanentMarks).toEqual({ watermelonOn: true, grovioFlag: 'v2' });
});

test('shows an alert and closes the screen if the game has been discontinued', async () => {
  UserStore.setToggles([{ GrovioQuickLink: false }]);
  const page = open();
  expect(jest.mocked(alert).mock.lastCall![1]).toBe('서비스가 종료되었습니다.');
  await answerDialog('확인');
  expect(page.screens()).toEqual(home);
});

test.each([
  [
    'with additional params',
    { shareType: 'a', ogTitle: '농장', additionalUrl: '&season=spring', screen: 'GrovioMain' },
    /season.*spring/,
  ],
  ['to another screen', { shareType: 'a', ogTitle: '농장', screen: 'ViralScreen' }, /ViralScreen/],
])('the page can share a link %s', async (_label, data, link) => {
  await open().sendMessage({ type: 'dynamicLinkCustomShare', data });
  await waitFor(() => expect(shareText).toHaveBeenCalledWith(`농장\n링크: ${shortLink}`));
  expect(decodeURIComponent(jest.mocked(shorten).mock.lastCall![0])).toMatch(link);
});

test('a KakaoTalk message uses the `templateId` from the page', async () => {
  await open().sendMessage({ type: 'kakaoShare', data: { shareType: 'a', templateId: 'seeds' } });
  await waitFor(() => expect(shareKakaoMessage).toHaveBeenCalledTimes(1));
  expect(jest.mocked(shareKakaoMessage).mock.calls[0]![0]).toMatchObject({ templateId: 'seeds' });
});

test("agreeing to notifications in the game also updates the app's notification settings", async () => {
  const setGrovioPushNotification = jest.spyOn(BackendApis, 'setGrovioPushNotification');
  setGrovioPushNotification.mockResolvedValue({ status: 200 } as never);
  const setGrovioNotificationSettings = jest.spyOn(UserStore, 'setGrovioNotificationSettings');
  setGrovioNotificationSettings.mockResolvedValue(undefined as never);
  await open().sendMessage({ type: 'agreePushNotification' });
  expect(setGrovioNotificationSettings).toHaveBeenCalledWith(true);
});

test('passes placement and params of an ad from the page to the ad manager', async () => {
  const showAd = jest.spyOn(AppLovinAdManager, 'showAd').mockResolvedValue();
  const data = { adType: 'rewarded', placement: 'EGG', params: 'seed 3' };
  await open().sendMessage({ type: 'showRewardedAd', data });
  expect(showAd.mock.calls).toEqual([['rewarded', 'EGG', 'seed 3']]);
});
