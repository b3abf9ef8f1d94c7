import { StackActions } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import { reaction } from 'mobx';
import type { ComponentType } from 'react';
import { AppState, Vibration } from 'react-native';
import { AdMobAdManager } from '../ads/AdMobAdManager';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { AppConfig } from '../config/AppConfig';
import { pathOn } from '../hosts/aboutVisitor';
import { shorten } from '../links/shortLinkService';
import { navigationRef } from '../navigation/navigationRef';
import { BackendApis } from '../net/BackendApis';
import * as serviceBackends from '../net/serviceBackends';
import { writeClipboard } from '../platform/clipboard';
import { alert } from '../platform/dialogs';
import { sendKakaoMessage } from '../platform/kakaoShare';
import { openAppSettings, openOutside } from '../platform/links';
import { askPermission, checkPermission } from '../platform/permissions';
import { shareText } from '../platform/shareSheet';
import { onStepCount } from '../platform/stepCounter';
import { AuthStore } from '../stores/AuthStore';
import { connectPermissions } from '../stores/connectPermissions';
import { GameStore } from '../stores/GameStore';
import { ItemStore } from '../stores/ItemStore';
import { LokriStore } from '../stores/LokriStore';
import { NubeloStore } from '../stores/NubeloStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { ViralStore } from '../stores/ViralStore';
import { showHostInTest } from '../webview/showHostInTest';
import { Drama } from './Drama';
import { isGameOpen } from './isGameOpen';
import { Jolvy } from './Jolvy';
import { KeshoScreen } from './KeshoScreen';
import { LokriScreen } from './LokriScreen';
import { NubeloScreen } from './NubeloScreen';
import { PemziScreen } from './PemziScreen';
import { ShortsScreen } from './ShortsScreen';
import { TreasureHuntWeb } from './TreasureHuntWeb';
import { ViralScreen } from './ViralScreen';

jest.mock('../links/shortLinkService');
jest.mock('../platform/clipboard', () => ({ writeClipboard: jest.fn(async () => true) }));
jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));
jest.mock('../platform/links', () => ({
  openAppSettings: jest.fn(async () => {}),
  openOutside: jest.fn(async () => {}),
}));
jest.mock('../platform/location', () => ({
  currentPosition: async () => ({ latitude: 37, longitude: 127 }),
}));
jest.mock('../platform/picturePicker', () => ({ pickPictures: async () => [{}] }));
jest.mock('../platform/shareSheet', () => ({ shareText: jest.fn(async () => true) }));
jest.mock('../platform/kakaoShare', () => ({ sendKakaoMessage: jest.fn(async () => {}) }));
jest.mock('../platform/contacts', () => ({
  readContacts: async () => [
    { givenName: '하나', familyName: '김', phoneNumbers: [{ number: '010-1' }] },
    { givenName: '나', familyName: '', phoneNumbers: [{ number: '010-2' }] },
  ],
}));
jest.mock('../platform/permissions', () => ({
  askPermission: jest.fn(),
  checkPermission: jest.fn(),
}));
jest.mock('../platform/stepCounter', () => ({
  stepCounter: { start: jest.fn(), stop: jest.fn() },
  onStepCount: jest.fn(() => ({ remove: () => {} })),
}));

type Heard = { type?: string; [member: string]: unknown }[];
const onion = { eventPageMapping: { redirectUrl: `${AppConfig.webUrl}/watermelon/?token=old` } };
const foreign = 'https://elsewhere.example/';

/** Where each page finds the session before it asks, and how it is greeted. */
const services: [string, ComponentType, object, string, string[]][] = [
  ['PemziScreen', PemziScreen, {}, 'address', ['initWeb', 'orderList']],
  ['NubeloScreen', NubeloScreen, { path: '/nubelo/home' }, 'headers', ['init', 'orderList']],
  ['KeshoScreen', KeshoScreen, {}, 'both', ['userInitialSetting']],
  ['Jolvy', Jolvy, {}, 'neither', ['userInitialSetting', undefined as never]],
  ['LokriScreen', LokriScreen, { path: '/lokri/main' }, 'headers', ['init']],
  ['ViralScreen', ViralScreen, { path: '/main' }, 'headers', ['init']],
  ['Drama', Drama, {}, 'address', ['initWeb']],
  ['ShortsScreen', ShortsScreen, {}, 'address', ['initWeb', undefined as never]],
  [
    'TreasureHuntWeb',
    TreasureHuntWeb,
    onion,
    'both',
    ['THuserInitialSetting', 'userInitialSetting'],
  ],
];

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(checkPermission).mockResolvedValue('granted');
  jest.mocked(askPermission).mockResolvedValue('granted');
  AuthStore.setToken('secret');
  UserStore.changeUserInfo({ _id: 'user', needsLogin: false, phoneNumber: '0102' });
  const abRatio = [0, 100];
  UserStore.setToggles([
    { isKeshoOn: true, abRatio },
    { isWatermelonQuickLinkOn: true, abRatio },
    { shorts: true },
  ]);
});

const ways = [
  'CouponListScreen',
  'MainBottomTabNavigator',
  'NubeloScreen',
  'PemziPurchaseScreen',
  'PemziWinnerDealScreen',
  'ShortsPurchaseScreen',
];

function open(name: string, Host: ComponentType, params: object = {}) {
  const page = showHostInTest(name, Host, params, ways);
  const { uri, headers } = page.webView().source;
  page.goTo(uri);
  page.heard.length = 0;
  return { ...page, uri, headers, types: () => (page.heard as Heard).map(({ type }) => type) };
}

const openService = (name: string) => {
  const [, Host, params] = services.find(([each]) => each === name)!;
  return open(name, Host, params);
};

test.each(services)('%s gives the session to its page alone', async (...service) => {
  const ads = [
    jest.spyOn(AppLovinAdManager, 'initialize').mockResolvedValue(undefined as never),
    jest.spyOn(AdMobAdManager, 'prepareAd').mockResolvedValue(undefined as never),
  ];
  const [name, Host, params, sessionIn, greeting] = service;
  const page = open(name, Host, params);
  const isIn = (place: string) => sessionIn === place || sessionIn === 'both';
  expect(page.uri.includes('token=secret')).toBe(isIn('address'));
  expect(page.headers?.Authorization).toBe(isIn('headers') ? 'secret' : undefined);
  await page.say({ type: 'ready' });
  // Steps and ads come when they come.
  const types = page.types().filter((type) => !/^steps$|AdReady$/.test(type ?? ''));
  expect(types).toEqual(greeting);
  expect(ads.map(({ mock }) => mock.calls.length).sort()).toEqual([0, 1]);
  expect(JSON.stringify(page.heard)).toContain('"token":"secret"');

  page.goTo(foreign);
  page.heard.length = 0;
  for (const type of ['ready', 'checkContactPermission', 'requestSteps', 'findTreasure'])
    await page.say({ type });
  await page.say({ type: 'share', data: { shareType: 'a' } });
  expect(page.heard).toEqual([]);
  expect(shareText).not.toHaveBeenCalled();
});

test.each([
  ['PemziScreen', PemziScreen, {}, 'backPress'],
  ['TreasureHuntWeb', TreasureHuntWeb, onion, 'backPressTH'],
])('%s leaves the back key to its page once that is there', async (name, Host, params, type) => {
  const page = open(name, Host, params);
  await page.say({ type: 'ready' });
  page.pressBack();
  expect(page.types().at(-1)).toBe(type);
  expect(page.screens()).toHaveLength(3);

  page.goTo(`${AppConfig.webUrl}/silent`, true);
  const { length } = page.heard;
  page.pressBack();
  await act(async () => {});
  expect(page.heard).toHaveLength(length);
  expect(page.view.goBack).toHaveBeenCalledTimes(1);
  page.goTo(foreign);
  page.pressBack();
  expect(page.screens()).toHaveLength(2);
});

test.each([
  ['Jolvy', Jolvy],
  ['Drama', Drama],
])('%s shows whoever signs in a page that knows nobody else', async (name, Host) => {
  const page = open(name, Host);
  await page.say({ type: 'ready' });
  const { length } = page.heard;
  act(() => AuthStore.setToken('another'));
  page.pressBack();
  expect(page.heard).toHaveLength(length);
  expect(page.view.goBack).not.toHaveBeenCalled();
});

test.each([
  ['a guest', { needsLogin: true }, '로그인이 필요한 서비스에요'],
  ['somebody for whom the mart is closed', {}, '지금은 서비스를 이용하실 수 없어요'],
])('sends %s back from the mart alone', async (_who, user, notice) => {
  UserStore.changeUserInfo(user);
  UserStore.setToggles([]);
  jest.spyOn(BackendApis, 'getCurrentToggles').mockResolvedValue({ status: 200, data: [] });
  const page = showHostInTest('KeshoScreen', KeshoScreen, {});
  await act(async () => {});
  expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual([notice]);
  expect(page.screens()).toEqual(['Home', 'List']);
});

test('a link may open the mart before it is known for whom it is open', async () => {
  const data = UserStore.toggles;
  UserStore.setToggles([]);
  jest.spyOn(BackendApis, 'getCurrentToggles').mockResolvedValue({ status: 200, data });
  const page = showHostInTest('KeshoScreen', KeshoScreen, {});
  await act(async () => {});
  expect(alert).not.toHaveBeenCalled();
  expect(page.webView().source.uri).toContain('token=secret');
});

test.each([
  ['lead a service to a page of somebody else', '.elsewhere.example/x', ''],
  ['command in place of the page', '/x#uploadContacts', '/x'],
])('a link cannot %s', (_what, path, taken) => {
  expect(pathOn('https://games.example', path)).toBe(`https://games.example${taken}`);
});

test.each([
  ['PemziScreen', PemziScreen, {}, 'goBack'],
  ['KeshoScreen', KeshoScreen, {}, 'close'],
  ['Jolvy', Jolvy, {}, 'closeJolvy'],
  ['TreasureHuntWeb', TreasureHuntWeb, onion, 'close'],
])('%s asks once whether to leave, until that is answered', async (name, Host, params, type) => {
  const page = open(name, Host, params);
  const leave = () => page.say({ type });
  const press = (found: (text?: string) => boolean) => {
    const [, , buttons = []] = jest.mocked(alert).mock.calls.at(-1)!;
    act(() => buttons.find(({ text }) => found(text))!.onPress!());
  };
  await leave();
  await leave();
  expect(alert).toHaveBeenCalledTimes(1);
  press((text) => text === '취소');
  expect(page.screens()).toContain(name);
  await leave();
  expect(alert).toHaveBeenCalledTimes(2);
  press((text) => text !== '취소');
  expect(page.screens()).not.toContain(name);
});

test('a page that another screen covers opens and closes nothing', async () => {
  const page = open('Drama', Drama);
  const product = { type: 'push', data: { screen: 'ProductDetailScreen', prop: {} } };
  await page.say(product);
  await page.say(product);
  await page.say({ type: 'share', data: { shareType: 'a' } });
  page.goTo(`${page.uri}#shareLink.${encodeURIComponent('{"shareType":"a"}')}`);
  await act(async () => {});
  expect(shareText).not.toHaveBeenCalled();
  expect(page.screens().slice(2)).toEqual(['Drama', 'ProductDetailScreen']);
  await page.say({ type: 'goBack' });
  page.goTo(`${page.uri}#goBack`);
  expect(page.screens().slice(2)).toEqual(['Drama', 'ProductDetailScreen']);
});

test('what a page shares does not lie over the screen that its user has gone on to', async () => {
  const page = open('Drama', Drama);
  jest.mocked(shorten).mockImplementationOnce(async () => {
    navigationRef.dispatch(StackActions.push('ProductDetailScreen'));
    return `${AppConfig.shortLinkUrl}/late`;
  });
  await page.say({ type: 'share', data: { shareType: 'a' } });
  expect(page.screens().at(-1)).toBe('ProductDetailScreen');
  expect(shareText).not.toHaveBeenCalled();
});

test('counts steps as long as the user allows it', async () => {
  const page = open('PemziScreen', PemziScreen);
  await act(async () => {});
  expect(UserStore.userInfo.pushNotificationSetting?.pemziIsRunning).toBe(true);
  const [[hear]] = jest.mocked(onStepCount).mock.calls as never as [[(e: object) => void]];
  act(() => hear({ count: 7 }));
  expect(page.heard.at(-1)).toMatchObject({ type: 'steps', steps: 7 });

  jest.mocked(askPermission).mockResolvedValue('denied');
  jest.mocked(checkPermission).mockResolvedValue('denied');
  page.heard.length = 0;
  await page.say('startPemzi');
  await page.say('androidNotiPermission');
  expect(page.types()).not.toContain('steps');
  expect(page.types()).toContain('notiPermissionDenied');
});

test('shows in the videos what each purchase has earned', async () => {
  // One that no page was there for.
  UserStore.setShortsReload(true);
  const page = open('ShortsScreen', ShortsScreen);
  for (const times of [1, 2]) {
    await act(async () => UserStore.setShortsReload(true));
    expect(page.heard).toEqual(Array(times).fill({ reload: true }));
  }
});

test('shares by text, by Kakao and as a message, one at a time', async () => {
  const page = open('KeshoScreen', KeshoScreen);
  const data = { shareType: 'Kesho_a', title: '사과', description: '맛있어요' };
  jest.mocked(shorten).mockResolvedValueOnce(undefined);
  await page.say({ type: 'kakaoShare', data });
  expect(sendKakaoMessage).not.toHaveBeenCalled();
  expect(alert).toHaveBeenCalledWith('', expect.stringContaining('공유에 실패했어요.'));

  jest.mocked(shorten).mockResolvedValue(`${AppConfig.shortLinkUrl}/short`);
  await page.say({ type: 'share', data });
  expect(shareText).toHaveBeenCalledWith(expect.stringMatching(/^사과\n맛있어요 \n\n링크: http/));

  await page.say({ type: 'kakaoShare', data });
  expect(sendKakaoMessage).toHaveBeenCalledWith(
    expect.objectContaining({ serverCallbackArgs: { userId: 'user', shareType: 'Kesho_a' } }),
  );
  act(() => UserStore.setToggles([...UserStore.toggles, { kakaoLinkQuotaLimit: true }]));
  await page.say({ type: 'kakaoShare', data });
  expect(sendKakaoMessage).toHaveBeenCalledTimes(1);
  expect(page.types()).toEqual(['kakaoQuotaLimit']);

  await page.say({ type: 'sendTextMessage', data: { ...data, message: { phoneNumber: '0109' } } });
  expect(openOutside).toHaveBeenCalledWith(expect.stringMatching(/^sms:0109\?body=[^ &]+$/));
});

test.each([
  ['Jolvy', 'without its owner', ['김하나']],
  ['TreasureHuntWeb', 'as it is', ['김하나', '나']],
])('%s gets the phone book %s', async (name, _how, names) => {
  const page = openService(name);
  await page.say({ type: 'checkContactPermission' });
  const [{ type, data }] = page.heard as [{ type: string; data: Record<string, unknown> }];
  expect([type, data.permissionResult]).toEqual(['contactPermissionResult', 'granted']);
  expect(data.processedContacts).toEqual(
    names.map((each, place) => ({ name: each, phoneNumber: `010${place + 1}` })),
  );
});

test.each([
  ['TreasureHuntWeb', TreasureHuntWeb, onion, 'requestContactPermissionOnly'],
  ['TreasureHuntWeb', TreasureHuntWeb, onion, 'checkContactPermission'],
  ['PemziScreen', PemziScreen, {}, 'androidPhysicalPermission'],
])(
  '%s asks the system, and only the return from there loads nothing anew',
  async (name, Host, params, type) => {
    connectPermissions();
    const page = open(name, Host, params);
    const changes: boolean[] = [];
    const stop = reaction(
      () => UserStore.isBackgroundForNecessaryUtils,
      (isAway) => changes.push(isAway),
    );
    await page.say({ type });
    stop();
    expect(changes).toEqual([true, false]);
  },
);

const home = ['Home', 'List'];
const shop = { enteringComponent: 'a_shop', text: '상점' };
const winners = { ...shop, screen: 'PemziWinnerDealScreen' };
const inJourney = { itemId: 'a', journeyBlock: 'Jolvy_shop' };
const login = { origin: 'drama', loginImage: 'a' };
const inCommand = (marker: string, argument: object) =>
  marker + encodeURIComponent(JSON.stringify(argument));
test.each<[string, string | object, string[], object]>([
  ['PemziScreen', { type: 'moveToCoupon' }, ['PemziScreen', 'CouponListScreen'], {}],
  [
    'PemziScreen',
    { type: 'moveToNubelo' },
    ['PemziScreen', 'NubeloScreen'],
    { path: '/nubelo/home' },
  ],
  [
    'PemziScreen',
    inCommand('#purchase.', shop),
    ['PemziScreen', 'PemziPurchaseScreen'],
    { commonPurchaseReward: shop },
  ],
  [
    'PemziScreen',
    inCommand('#specialPurchase.', winners),
    ['PemziScreen', 'PemziWinnerDealScreen'],
    { commonPurchaseReward: winners },
  ],
  ['NubeloScreen', '#redirectCouponBox', ['NubeloScreen', 'CouponListScreen'], {}],
  ['ShortsScreen', '#closeShorts', ['MainBottomTabNavigator'], {}],
  ['Drama', '#closeGame', ['MainBottomTabNavigator'], {}],
  [
    'ShortsScreen',
    inCommand('#purchase.', shop),
    ['ShortsScreen', 'ShortsPurchaseScreen'],
    { screenInfo: shop },
  ],
  [
    'ViralScreen',
    { type: 'freeStoreNavigateToItemDetail', payload: { itemId: 'a' } },
    ['ProductDetailScreen'],
    { itemId: 'a' },
  ],
  [
    'Drama',
    { type: 'needsLogin', data: login },
    ['Drama', 'MainBottomTabNavigator'],
    { screen: 'MainBMyInfoScreen', params: login },
  ],
  [
    'KeshoScreen',
    { type: 'navigate', data: { screen: 'SearchScreen', payload: shop } },
    ['KeshoScreen', 'SearchScreen'],
    { payload: shop },
  ],
  [
    'Jolvy',
    { type: 'navigate', data: { screen: 'ProductDetailScreen', payload: inJourney } },
    ['Jolvy', 'ProductDetailScreen'],
    inJourney,
  ],
  [
    'Jolvy',
    { type: 'navigateReplace', data: { screen: 'ProductDetailScreen', payload: { itemId: 'a' } } },
    ['ProductDetailScreen'],
    { itemId: 'a' },
  ],
])('%s is told %j, and %j are open', async (name, saying, screens, params) => {
  const page = openService(name);
  if (typeof saying === 'object') await page.say(saying);
  else page.goTo(`${page.uri}${saying}`);
  await act(async () => {});
  expect(page.screens()).toEqual([...home, ...screens]);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params });
  if (params === inJourney) expect(ItemStore.journeyBlock).toBe('Jolvy_shop');
});

test.each([
  ['Drama', { type: 'pop' }, home],
  ['Drama', { type: 'pop', data: { number: 2 } }, ['Home']],
  ['NubeloScreen', { type: 'goBack' }, home],
])('%s is told %j, and only %j stay open', async (name, saying, screens) => {
  const page = openService(name);
  await page.say(saying);
  expect(page.screens()).toEqual(screens);
  expect(alert).not.toHaveBeenCalled();
});

test.each([
  ['askRefillAndClose', '채우기', [{ type: 'openEmptyShelf' }], 0],
  ['askRefillAndClose', '종료', [], 1],
  ['alertLowStockClose', '채우기', [], 0],
  ['close', '종료', [], 1],
])('the mart says %s, its owner presses "%s"', async (type, pressed, heard, left) => {
  const leave = jest
    .spyOn(serviceBackends.KeshoBackendApis, 'recordLeftAt')
    .mockResolvedValue(undefined as never);
  const page = open('KeshoScreen', KeshoScreen);
  await page.say({ type });
  const [, , buttons = []] = jest.mocked(alert).mock.calls[0]!;
  act(() => buttons.find(({ text }) => text === pressed)!.onPress!());
  expect(page.heard).toEqual(heard);
  expect(leave).toHaveBeenCalledTimes(left);
  expect(page.screens()).toHaveLength(left ? 2 : 3);
});

test.each([
  ['LokriScreen', 'showRewardedAd', ['rewarded', 'EGG']],
  ['PemziScreen', 'showAppLovinAd', ['rewarded', 'EGG']],
  ['Drama', 'showAppLovinAd', ['rewarded', 'EGG', 'series']],
])('%s shows the ad that its page has named', async (name, type, expected) => {
  const show = jest.spyOn(AppLovinAdManager, 'showAd').mockResolvedValue();
  const data = { adType: 'rewarded', placement: 'EGG', dramaData: 'series' };
  await openService(name).say({ type, data });
  expect(show.mock.calls).toEqual([expected]);
});

test('an episode without a record of its own names none to the ad', async () => {
  const show = jest.spyOn(AppLovinAdManager, 'showAd').mockResolvedValue();
  const data = { adType: 'rewarded', placement: 'EGG', dramaData: '{}' };
  await openService('Drama').say({ type: 'showAppLovinAd', data });
  expect(show.mock.calls).toEqual([['rewarded', 'EGG', undefined]]);
});

test('a puzzle that is shared without words has the usual ones', async () => {
  jest.mocked(shorten).mockResolvedValue(`${AppConfig.shortLinkUrl}/short`);
  await openService('Jolvy').say({ type: 'share', data: { shareType: 'a' } });
  expect(shareText).toHaveBeenCalledWith(expect.stringMatching(/^\[두뇌훈련\] 주미보/));
});

test('the pedometer hears when its link is shared', async () => {
  jest.mocked(shorten).mockResolvedValue(`${AppConfig.shortLinkUrl}/short`);
  const page = openService('PemziScreen');
  await page.say({ type: 'share', data: { shareType: 'a' } });
  expect(page.types()).toContain('shareLoaded');
});

test('a walk begins without the position, until its page asks for that', async () => {
  const page = openService('NubeloScreen');
  await page.say({ type: 'ready' });
  const greeting = (page.heard as Heard).find(({ type }) => type === 'init')!;
  expect(greeting.payload).toMatchObject({
    locationPermission: false,
    backgroundLocationPermission: false,
  });
});

test('a treasure hunt without the position leads to the settings or back', async () => {
  const page = openService('TreasureHuntWeb');
  await page.say({ type: 'navigateToSettings' });
  const [, , buttons = []] = jest.mocked(alert).mock.calls[0]!;
  act(() => buttons[1]!.onPress!());
  expect(openAppSettings).toHaveBeenCalledTimes(1);
  expect(page.screens()).toContain('TreasureHuntWeb');
  act(() => buttons[0]!.onPress!());
  expect(page.screens()).toEqual(home);
});

test('the ads of the puzzles end with them', () => {
  const end = jest.spyOn(AdMobAdManager, 'cleanup').mockImplementation(() => {});
  openService('Jolvy');
  expect(end).not.toHaveBeenCalled();
  screen.unmount();
  expect(end).toHaveBeenCalledTimes(1);
});

test('no page loads before there is a session', () => {
  AuthStore.setToken('');
  showHostInTest('PemziScreen', PemziScreen, {});
  expect(screen.UNSAFE_queryByType('WebView' as never)).toBeNull();
  act(() => AuthStore.setToken('secret'));
  expect(screen.UNSAFE_getByType('WebView' as never).props.source.uri).toContain('token=secret');
});

test('the words of a treasure are copied, and nothing lies over the page', async () => {
  jest.mocked(shorten).mockResolvedValue(`${AppConfig.shortLinkUrl}/short`);
  const data = { shareType: 'a', title: '양파' };
  await openService('TreasureHuntWeb').say({ type: 'copyAndGenerateLink', data });
  expect(writeClipboard).toHaveBeenCalledWith(expect.stringMatching(/^양파\n.*short\n/s));
  expect(shareText).not.toHaveBeenCalled();
});

test('Kakao tells the puzzles’ backend for whom a link was sent', async () => {
  jest.mocked(shorten).mockResolvedValue(`${AppConfig.shortLinkUrl}/short`);
  const data = { shareType: 'a', templateId: 'quiz', isThirdParty: true };
  await openService('Jolvy').say({ type: 'kakaoShare', data });
  expect(jest.mocked(sendKakaoMessage).mock.calls[0]![0]).toMatchObject({
    templateId: 'quiz',
    serverCallbackArgs: { isThirdParty: 'true' },
  });
});

test('an ad of the pedometer without a place has the usual one', async () => {
  const show = jest.spyOn(AppLovinAdManager, 'showAd').mockResolvedValue();
  await openService('PemziScreen').say({ type: 'showAppLovinAd', data: { adType: 'rewarded' } });
  expect(show.mock.calls).toEqual([['rewarded', 'TOVKA']]);
});

test.each(['Jolvy', 'ShortsScreen'])('%s invites a friend by a message', async (name) => {
  UserStore.changeUserInfo({ userName: '김주미' });
  jest.mocked(shorten).mockResolvedValue(`${AppConfig.shortLinkUrl}/short`);
  const page = openService(name);
  const friend = { phoneNumber: '0109', text: '같이 해요', shareType: 'a' };
  page.goTo(page.uri + inCommand('#sendMessage.', friend));
  await act(async () => {});
  const [address] = jest.mocked(openOutside).mock.calls[0]!;
  expect(address).toMatch(/^sms:0109\?/);
  const said = decodeURIComponent(address);
  for (const words of ['같이 해요', `${AppConfig.shortLinkUrl}/short`, '김주미님이'])
    expect(said).toContain(words);
});

test.each([
  ['known', 200, [{ type: 'contacts' }], 0],
  ['not known', 500, [], 1],
])(
  'a page hears of friends only when their service has %s them',
  async (_how, status, heard, alerts) => {
    jest.spyOn(UserStore, 'uploadShortsContacts').mockResolvedValue({ status } as never);
    const page = open('Jolvy', Jolvy);
    page.goTo(`${page.uri}#uploadContacts`);
    await act(() => new Promise((done) => setTimeout(done, 600)));
    expect(page.heard).toEqual(heard);
    expect(alert).toHaveBeenCalledTimes(alerts);
    expect([UserStore.isLoadingContact, UserStore.isBackgroundForNecessaryUtils]).toEqual([
      false,
      false,
    ]);
  },
);

test('a page saves its game when the user goes to another application, not on the way back', async () => {
  let turnTo = (_state: string) => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    const others = turnTo;
    turnTo = (state) => {
      others(state);
      (listener as typeof turnTo)(state);
    };
    return { remove: () => {} } as never;
  });
  const leave = [
    jest.spyOn(serviceBackends.KeshoBackendApis, 'recordLeftAt'),
    jest.spyOn(BackendApis, 'THrecordLeftAt'),
  ];
  for (const each of leave) each.mockResolvedValue(undefined as never);
  for (const [place, name] of ['KeshoScreen', 'TreasureHuntWeb'].entries()) {
    openService(name);
    act(() => turnTo('active'));
    act(() => turnTo('background'));
    expect(leave[place]).toHaveBeenCalledTimes(1);
    screen.unmount();
    turnTo = () => {};
  }
  const page = open('Jolvy', Jolvy);
  const saved = () => page.types().filter((type) => type === 'triggerSave').length;
  act(() => turnTo('active'));
  expect(saved()).toBe(0);
  act(() => turnTo('background'));
  expect(saved()).toBe(1);
  act(() => turnTo('active'));
  expect(saved()).toBe(1);
  // The system's own questions come and go as quickly.
  act(() => turnTo('background'));
  expect(saved()).toBe(1);
});

test.each([
  ['LokriScreen', LokriStore],
  ['NubeloScreen', NubeloStore],
])('%s learns by which link its visitor came, until it has taken it', async (name, store) => {
  store.setDynamicLink({ shareType: 'a' });
  const page = openService(name);
  await page.say({ type: 'ready' });
  expect(page.heard).toContainEqual({ type: 'dynamicLink', data: { shareType: 'a' } });
  await page.say({ type: 'removeDynamicLink' });
  page.heard.length = 0;
  await page.say({ type: 'ready' });
  expect(page.types()).not.toContain('dynamicLink');
});

test('what a link says reaches pages that are there already', async () => {
  ViralStore.setDynamicLink({ shareType: 'a' });
  const gifts = openService('ViralScreen');
  await gifts.say({ type: 'ready' });
  expect(gifts.heard).toContainEqual({ type: 'dynamicLink', data: { shareType: 'a' } });
  screen.unmount();
  const videos = openService('ShortsScreen');
  act(() => UserStore.setShortsDynamicLink({ shareType: 'b' }));
  expect(videos.heard.at(-1)).toEqual({ type: 'dynamicLink', data: { shareType: 'b' } });
});

test('the series learn what their opener says, from whatever link their visitor once came', async () => {
  UserStore.setUserIsFrom({ shareType: 'long ago' });
  const page = open('Drama', Drama, { isFrom: 'grovio', episode: 3, didLogin: true });
  await page.say({ type: 'ready' });
  expect(page.heard[0]).toMatchObject({
    data: { didLogin: true, routeParams: { isFrom: 'grovio', episode: 3 } },
  });
});

test('the word game is told nothing of its visitor', async () => {
  UserStore.setToggles([{ isFrundleQuickLinkOn: true }]);
  const eventPageMapping = { redirectUrl: `${AppConfig.webUrl}/frundle/` };
  const page = open('TreasureHuntWeb', TreasureHuntWeb, { eventPageMapping });
  await page.say({ type: 'ready' });
  expect(page.heard).toEqual([]);
});

test('a page shares by a name of its own, and to a band with its words before its link', async () => {
  jest.mocked(shorten).mockResolvedValue(`${AppConfig.shortLinkUrl}/short`);
  const data = { shareType: 'a', title: '같이 걸어요' };
  await openService('NubeloScreen').say({ type: 'shareWalk', data });
  expect(shareText).toHaveBeenCalledWith(expect.stringContaining('같이 걸어요'));
  screen.unmount();
  const band = { text: '같이 & 풀어요', link: 'https://a.example/?b=1' };
  await openService('Jolvy').say({ type: 'bandShare', data: band });
  const [address] = jest.mocked(openOutside).mock.lastCall!;
  expect(Object.fromEntries(new URL(address).searchParams)).toEqual({
    text: band.text,
    route: band.link,
  });
});

test('the phone is felt for as long as a page says', async () => {
  const vibrate = jest.spyOn(Vibration, 'vibrate');
  const page = openService('LokriScreen');
  await page.say({ type: 'vibrate', pattern: 40 });
  await page.say({ type: 'vibrate' });
  screen.unmount();
  await openService('Jolvy').say({ type: 'haptic', impactType: 'impactMedium' });
  expect(vibrate.mock.calls).toEqual([[40], [100], [20]]);
});

test('the pedometer hears of each new order', async () => {
  const page = openService('PemziScreen');
  act(() => OrderStore.setUserOrderData([{}, {}] as never));
  expect(page.heard.at(-1)).toEqual({ type: 'orderList', orderList: 2 });
});

test('who keeps the phone book closed reads why a page wants it', async () => {
  jest.mocked(checkPermission).mockResolvedValue('denied');
  jest.mocked(askPermission).mockResolvedValue('denied');
  const page = openService('ShortsScreen');
  page.goTo(`${page.uri}#uploadContacts`);
  await act(() => new Promise((done) => setTimeout(done, 600)));
  expect(alert).toHaveBeenCalledWith('', expect.stringContaining('접근 허용'), expect.anything());
});

test('a gift is opened once', async () => {
  const page = open('ViralScreen', ViralScreen);
  act(() => ViralStore.setGiftBox({ id: 'gift' } as never));
  const gifts = () => page.types().filter((type) => type === 'openGiftBox').length;
  expect(gifts()).toBe(0);
  await page.say({ type: 'ready' });
  await page.say({ type: 'ready' });
  expect(gifts()).toBe(1);
});

test('the onions grow from when their page is left', async () => {
  const leave = jest.spyOn(BackendApis, 'THrecordLeftAt').mockResolvedValue(undefined);
  const page = openService('TreasureHuntWeb');
  await page.say({ type: 'close' });
  const [, , buttons = []] = jest.mocked(alert).mock.calls[0]!;
  act(() => buttons.find(({ text }) => text === '종료')!.onPress!());
  expect(leave).toHaveBeenCalledTimes(1);
  expect(page.screens()).toEqual(home);
});

test('a service learns once from which link its visitor has signed up', async () => {
  const routeParams = async () => {
    const page = open('PemziScreen', PemziScreen, { params: { shareType: 'of this visit' } });
    await page.say({ type: 'ready' });
    const greeting = (page.heard as Heard).find(({ type }) => type === 'initWeb')!;
    return (greeting.data as { routeParams: object }).routeParams;
  };
  UserStore.setUserIsFrom({ shareType: 'before the sign-up' });
  expect(await routeParams()).toEqual({ shareType: 'before the sign-up' });
  screen.unmount();
  expect(await routeParams()).toEqual({ shareType: 'of this visit' });
});

test.each([
  [200, ['imageUploadStart', 'imageUploadDone'], undefined],
  [201, ['imageUploadStart'], '날짜가 확인이 안되는 사진이에요!'],
  [202, ['imageUploadStart'], '링크가 확인이 안되는 사진이에요!'],
])('a proof that is answered with %i tells the page %j', async (status, told, reason) => {
  jest.spyOn(serviceBackends, 'uploadTreasureHuntProof').mockResolvedValue({ status } as never);
  const page = openService('TreasureHuntWeb');
  await page.say({ type: 'uploadImage' });
  expect(page.types()).toEqual(told);
  if (!reason) return;
  const [title, message, buttons] = jest.mocked(alert).mock.calls[0]!;
  expect([title, message]).toEqual(['인증샷 사진 업로드 실패', expect.stringContaining(reason)]);
  act(() => buttons![0]!.onPress!());
  expect(page.types()).toEqual([...told, 'imageUploadFailed']);
});

test.each([
  ['/watermelon', { isWatermelonQuickLinkOn: true }, {}, false],
  ['/watermelon', { isWatermelonQuickLinkOn: true }, { watermelonOn: true }, true],
  ['/watermelon', { isTreasureHuntQuickLinkOn: true }, { watermelonOn: true }, false],
  ['/frundle', { isFrundleQuickLinkOn: true }, {}, true],
  ['/frundle', { isWatermelonQuickLinkOn: true }, {}, false],
  ['/treasureHunt', { isTreasureHuntQuickLinkOn: true }, { treasureHuntOn: true }, true],
])('%s with %j is open to whom %j marks: %p', (path, toggle, permanentMarks, isOpen) => {
  UserStore.changeUserInfo({ permanentMarks });
  UserStore.setToggles([{ ...toggle, abRatio: [100, 0] }]);
  expect(isGameOpen(`${AppConfig.webUrl}${path}?a=1`)).toBe(isOpen);
});

test('the staff may play before the others', () => {
  UserStore.changeUserInfo({ isVesmaTeam: true });
  UserStore.setToggles([]);
  expect(['/watermelon', '/treasureHunt', '/frundle'].map(isGameOpen)).toEqual([true, true, false]);
});

test.each<[string, ComponentType, object, string]>([
  ['Jolvy', Jolvy, { sendTo: 'quiz' }, `${AppConfig.jolvyUrl}/quiz`],
  ['Jolvy', Jolvy, { sendTo: '/quiz' }, `${AppConfig.jolvyUrl}/quiz`],
  ['LokriScreen', LokriScreen, { path: '/draw' }, `${AppConfig.lokriUrl}/draw`],
  ['NubeloScreen', NubeloScreen, { path: '/walk' }, `${AppConfig.nubeloUrl}/walk`],
  ['ViralScreen', ViralScreen, { path: '/gift' }, `${AppConfig.viralUrl}/gift`],
])('%s opens the page that its visitor was sent to', (name, Host, params, address) => {
  expect(open(name, Host, params).uri).toBe(address);
});

test('an ad of the lottery leads out of the shop, its own pages do not', () => {
  const { webView } = openService('LokriScreen');
  const mayLoad = (url: string) => webView().onShouldStartLoadWithRequest({ url });
  expect(mayLoad(`${AppConfig.lokriUrl}/draw`)).toBe(true);
  expect(openOutside).not.toHaveBeenCalled();
  const ad = `${AppConfig.lotteryAdPrefix}/1`;
  expect(mayLoad(ad)).toBe(false);
  expect(openOutside).toHaveBeenCalledWith(ad);
});

test('a page gets no phone book from who refuses it', async () => {
  jest.mocked(checkPermission).mockResolvedValue('denied');
  jest.mocked(askPermission).mockResolvedValue('denied');
  const page = openService('Jolvy');
  await page.say({ type: 'checkContactPermission' });
  expect(page.heard).toEqual([]);
  expect(alert).toHaveBeenCalledWith('알림', expect.stringContaining('연락처'), expect.anything());
});

test('the free store learns which option its visitor has chosen', async () => {
  const page = openService('ViralScreen');
  await page.say({ type: 'ready' });
  act(() => GameStore.setFreeStoreItem({ itemId: 'apple' } as never));
  expect(page.heard.at(-1)).toMatchObject({
    type: 'itemOptionSelected',
    payload: { itemInfo: { itemId: 'apple' } },
  });
});

test('an event names the episode with which the series begin', () => {
  const eventPageMapping = { redirectUrl: 'https://elsewhere.example/?episode=3' };
  const { uri } = open('Drama', Drama, { eventPageMapping });
  expect(uri).toMatch(`${AppConfig.dramaUrl}/?`);
  expect(uri).toContain('episode=3');
});

test.each([
  ['findTreasure', 'treasureHuntGPSData'],
  ['launchGPS', 'treadureHuntLaunchGPSUpdate'],
  ['requestAuthorization', 'THAuthorizeResult'],
])('the treasure hunt asks by %s where its visitor is', async (type, answer) => {
  const page = openService('TreasureHuntWeb');
  await page.say({ type });
  const gpsData = { latitude: 37, longitude: 127 };
  expect(page.heard).toEqual([{ type: answer, data: { gpsData } }]);
});

test.each([
  ['granted', 'physicalPermissionAgree'],
  ['denied', 'physicalPermissionNotGranted'],
] as const)('a pedometer hears that its question was %s', async (permission, answer) => {
  jest.mocked(checkPermission).mockResolvedValue(permission);
  jest.mocked(askPermission).mockResolvedValue(permission);
  const page = openService('PemziScreen');
  // Whoever has refused reads first what it is for.
  if (permission === 'denied')
    jest
      .mocked(alert)
      .mockImplementationOnce((_title, _message, buttons) =>
        buttons?.find(({ text }) => text === '확인')?.onPress?.(),
      );
  await page.say({ type: 'androidPhysicalPermission' });
  expect(page.types()).toContain(answer);
});

test('the mart learns by what its owner came, and the series whether their visitor is a member', async () => {
  const params = { shareType: 'a' };
  const mart = open('KeshoScreen', KeshoScreen, { params });
  await mart.say({ type: 'ready' });
  expect(mart.heard).toContainEqual(
    expect.objectContaining({
      data: expect.objectContaining({ routeParams: params, needsLogin: false }),
    }),
  );
  screen.unmount();
  const series = openService('Drama');
  await series.say({ type: 'ready' });
  expect(series.heard[0]).toMatchObject({ data: { needsLogin: false } });
});

test('videos pause while another screen covers them', async () => {
  const page = openService('ShortsScreen');
  await page.say({ type: 'ready' });
  act(() => navigationRef.dispatch(StackActions.push('ProductDetailScreen')));
  expect(page.heard.at(-1)).toEqual({ isFocused: false });
  act(() => navigationRef.goBack());
  expect(page.heard.at(-1)).toEqual({ isFocused: true });
});
