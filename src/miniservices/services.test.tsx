import { StackActions } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import { reaction } from 'mobx';
import type { ComponentType } from 'react';
import { Vibration } from 'react-native';
import { AdMobAdManager } from '../ads/AdMobAdManager';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { AppConfig } from '../config/AppConfig';
import { shorten } from '../links/shortLinkService';
import { navigationRef } from '../navigation/navigationRef';
import { BackendApis } from '../net/BackendApis';
import * as serviceBackends from '../net/miniServiceBackends';
import { appStateInTest } from '../platform/appStateInTest';
import { alert } from '../platform/dialogs';
import { shareKakaoMessage } from '../platform/kakaoShare';
import { openOutside } from '../platform/links';
import { answerDialog } from '../platform/pressInTest';
import { shareText } from '../platform/shareSheet';
import { AuthStore } from '../stores/AuthStore';
import { ItemStore } from '../stores/ItemStore';
import { LokriStore } from '../stores/LokriStore';
import { NubeloStore } from '../stores/NubeloStore';
import { skipResumeRefreshAfterSystemDialogs } from '../stores/skipResumeRefreshAfterSystemDialogs';
import { UserStore } from '../stores/UserStore';
import { ViralStore } from '../stores/ViralStore';
import { renderHostInTest } from '../webview/renderHostInTest';
import { Drama } from './Drama';
import { Jolvy } from './Jolvy';
import { KeshoScreen } from './KeshoScreen';
import { LokriScreen } from './LokriScreen';
import { NubeloScreen } from './NubeloScreen';
import { PemziScreen } from './PemziScreen';
import { ShortsScreen } from './ShortsScreen';
import { createCommandFragment, openService, watermelonGameParams } from './serviceInTest';
import { TreasureHuntWeb } from './TreasureHuntWeb';
import { ViralScreen } from './ViralScreen';

const otherSiteUrl = 'https://elsewhere.example/';

/** Columns: name, screen, route params, place of the session token, types of the first messages to the page. */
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
    watermelonGameParams,
    'both',
    ['THuserInitialSetting', 'userInitialSetting'],
  ],
];

const open = (name: string) => {
  const [, Host, params] = services.find(([each]) => each === name)!;
  return openService(name, Host, params);
};

test.each(services)('%s passes the session only to its own page', async (...service) => {
  const ads = [
    jest.spyOn(AppLovinAdManager, 'initialize').mockResolvedValue(undefined as never),
    jest.spyOn(AdMobAdManager, 'prepareAd').mockResolvedValue(undefined as never),
  ];
  const [name, , , sessionIn, expectedTypes] = service;
  const page = open(name);
  const hasSessionIn = (sessionPlace: string) => sessionIn === sessionPlace || sessionIn === 'both';
  expect(page.uri.includes('token=secret')).toBe(hasSessionIn('address'));
  expect(page.headers?.Authorization).toBe(hasSessionIn('headers') ? 'secret' : undefined);
  await page.sendMessage({ type: 'ready' });
  // Ignores messages about steps and ads, because they can arrive at any time.
  const types = page.types().filter((type) => !/^steps$|AdReady$/.test(type ?? ''));
  expect(types).toEqual(expectedTypes);
  expect(ads.map(({ mock }) => mock.calls.length).sort()).toEqual([0, 1]);
  expect(JSON.stringify(page.receivedMessages)).toContain('"token":"secret"');

  page.goTo(otherSiteUrl);
  page.receivedMessages.length = 0;
  for (const type of ['ready', 'checkContactPermission', 'requestSteps', 'findTreasure'])
    await page.sendMessage({ type });
  await page.sendMessage({ type: 'share', data: { shareType: 'a' } });
  expect(page.receivedMessages).toEqual([]);
  expect(shareText).not.toHaveBeenCalled();
});

test.each([
  ['PemziScreen', 'backPress'],
  ['TreasureHuntWeb', 'backPressTH'],
])('%s forwards the back key to its page only after the page is ready', async (name, type) => {
  const page = open(name);
  await page.sendMessage({ type: 'ready' });
  page.pressBack();
  expect(page.types().at(-1)).toBe(type);
  expect(page.screens()).toHaveLength(3);

  page.goTo(`${AppConfig.webUrl}/silent`, true);
  const { length } = page.receivedMessages;
  page.pressBack();
  await act(async () => {});
  expect(page.receivedMessages).toHaveLength(length);
  expect(page.view.goBack).toHaveBeenCalledTimes(1);
  page.goTo(otherSiteUrl);
  page.pressBack();
  expect(page.screens()).toHaveLength(2);
});

test.each(['Jolvy', 'Drama'])(
  '%s reloads its page when the session token changes',
  async (name) => {
    const page = open(name);
    await page.sendMessage({ type: 'ready' });
    const { length } = page.receivedMessages;
    const { source } = page.webView();
    act(() => AuthStore.setToken('another'));
    expect(page.webView().source).not.toBe(source);
    page.pressBack();
    expect(page.receivedMessages).toHaveLength(length);
    expect(page.view.goBack).not.toHaveBeenCalled();
  },
);

test.each([
  ['PemziScreen', 'goBack'],
  ['KeshoScreen', 'close'],
  ['Jolvy', 'closeJolvy'],
  ['TreasureHuntWeb', 'close'],
])('%s shows a single confirmation before it closes', async (name, type) => {
  const page = open(name);
  const leavePage = () => page.sendMessage({ type });
  await leavePage();
  await leavePage();
  expect(alert).toHaveBeenCalledTimes(1);
  await answerDialog('취소');
  expect(page.screens()).toContain(name);
  await leavePage();
  expect(alert).toHaveBeenCalledTimes(2);
  const [, , buttons] = jest.mocked(alert).mock.lastCall!;
  await answerDialog(buttons!.find(({ text }) => text !== '취소')!.text!);
  expect(page.screens()).not.toContain(name);
});

test('a covered page can neither open nor close screens', async () => {
  const page = open('Drama');
  const product = { type: 'push', data: { screen: 'ProductDetailScreen', prop: {} } };
  await page.sendMessage(product);
  await page.sendMessage(product);
  await page.sendMessage({ type: 'share', data: { shareType: 'a' } });
  page.goTo(`${page.uri}#shareLink.${encodeURIComponent('{"shareType":"a"}')}`);
  await act(async () => {});
  expect(shareText).not.toHaveBeenCalled();
  expect(page.screens().slice(2)).toEqual(['Drama', 'ProductDetailScreen']);
  await page.sendMessage({ type: 'goBack' });
  page.goTo(`${page.uri}#goBack`);
  expect(page.screens().slice(2)).toEqual(['Drama', 'ProductDetailScreen']);
});

test('shows no share sheet if the user has moved on to another screen', async () => {
  const page = open('Drama');
  jest.mocked(shorten).mockImplementationOnce(async () => {
    navigationRef.dispatch(StackActions.push('ProductDetailScreen'));
    return `${AppConfig.shortLinkUrl}/late`;
  });
  await page.sendMessage({ type: 'share', data: { shareType: 'a' } });
  expect(page.screens().at(-1)).toBe('ProductDetailScreen');
  expect(shareText).not.toHaveBeenCalled();
});

test('shares by share sheet, Kakao and text message, and shows an alert if sharing fails', async () => {
  const page = open('KeshoScreen');
  const data = { shareType: 'Kesho_a', title: '사과', description: '맛있어요' };
  jest.mocked(shorten).mockResolvedValueOnce(undefined);
  await page.sendMessage({ type: 'kakaoShare', data });
  expect(shareKakaoMessage).not.toHaveBeenCalled();
  expect(alert).toHaveBeenCalledWith('', expect.stringContaining('공유에 실패했어요.'));

  await page.sendMessage({ type: 'share', data });
  expect(shareText).toHaveBeenCalledWith(expect.stringMatching(/^사과\n맛있어요 \n\n링크: http/));

  await page.sendMessage({ type: 'kakaoShare', data });
  expect(shareKakaoMessage).toHaveBeenCalledWith(
    expect.objectContaining({ serverCallbackArgs: { userId: 'user', shareType: 'Kesho_a' } }),
  );
  act(() => UserStore.setToggles([...UserStore.toggles, { kakaoLinkQuotaLimit: true }]));
  await page.sendMessage({ type: 'kakaoShare', data });
  expect(shareKakaoMessage).toHaveBeenCalledTimes(1);
  expect(page.types()).toEqual(['kakaoQuotaLimit']);

  await page.sendMessage({
    type: 'sendTextMessage',
    data: { ...data, message: { phoneNumber: '0109' } },
  });
  expect(openOutside).toHaveBeenCalledWith(expect.stringMatching(/^sms:0109\?body=[^ &]+$/));
});

test.each([
  ['Jolvy', "without the user's own number", ['김하나']],
  ['TreasureHuntWeb', "including the user's own number", ['김하나', '나']],
])("the page of %s gets the phone's contacts %s", async (name, _label, names) => {
  const page = open(name);
  await page.sendMessage({ type: 'checkContactPermission' });
  const [{ type, data }] = page.receivedMessages as [
    { type: string; data: Record<string, unknown> },
  ];
  expect([type, data.permissionResult]).toEqual(['contactPermissionResult', 'granted']);
  expect(data.processedContacts).toEqual(
    names.map((each, index) => ({ name: each, phoneNumber: `010${index + 1}` })),
  );
});

test('the page gets no contacts permission until the user agrees to share contacts', async () => {
  const page = open('TreasureHuntWeb');
  for (const type of ['requestContactPermissionOnly', 'checkContactPermission'])
    await page.sendMessage({ type });
  await page.sendMessage({ type: 'requestContactPermissionOnly' });
  const heard = page.receivedMessages as { data: { permissionResult: string } }[];
  expect(heard.map(({ data }) => data.permissionResult)).toEqual(['denied', 'granted', 'granted']);
});

test.each([
  ['TreasureHuntWeb', 'requestContactPermissionOnly'],
  ['TreasureHuntWeb', 'checkContactPermission'],
  ['PemziScreen', 'androidPhysicalPermission'],
])(
  "while %s handles `%s`, returning to the app doesn't refresh the user's data",
  async (name, type) => {
    skipResumeRefreshAfterSystemDialogs();
    const page = open(name);
    const changes: boolean[] = [];
    const stop = reaction(
      () => UserStore.isBackgroundForNecessaryUtils,
      (isAway) => changes.push(isAway),
    );
    await page.sendMessage({ type });
    stop();
    expect(changes).toEqual([true, false]);
  },
);
const home = ['Home', 'List'];
const shopParams = { enteringComponent: 'a_shop', text: '상점' };
const winners = { ...shopParams, screen: 'PemziWinnerDealScreen' };
const inJourney = { itemId: 'a', journeyBlock: 'Jolvy_shop' };
const login = { origin: 'drama', loginImage: 'a' };

test.each<[string, string, string | object, string[], object]>([
  [
    'PemziScreen opens the coupons',
    'PemziScreen',
    { type: 'moveToCoupon' },
    ['PemziScreen', 'CouponListScreen'],
    {},
  ],
  [
    'PemziScreen opens NubeloScreen',
    'PemziScreen',
    { type: 'moveToNubelo' },
    ['PemziScreen', 'NubeloScreen'],
    { path: '/nubelo/home' },
  ],
  [
    'PemziScreen opens its shop',
    'PemziScreen',
    createCommandFragment('#purchase.', shopParams),
    ['PemziScreen', 'PemziPurchaseScreen'],
    { commonPurchaseReward: shopParams },
  ],
  [
    'PemziScreen opens the shop that its page names',
    'PemziScreen',
    createCommandFragment('#specialPurchase.', winners),
    ['PemziScreen', 'PemziWinnerDealScreen'],
    { commonPurchaseReward: winners },
  ],
  [
    'NubeloScreen opens the coupons',
    'NubeloScreen',
    '#redirectCouponBox',
    ['NubeloScreen', 'CouponListScreen'],
    {},
  ],
  [
    'ShortsScreen returns to the tabs',
    'ShortsScreen',
    '#closeShorts',
    ['MainBottomTabNavigator'],
    {},
  ],
  ['Drama returns to the tabs', 'Drama', '#closeGame', ['MainBottomTabNavigator'], {}],
  [
    'ShortsScreen opens its shop',
    'ShortsScreen',
    createCommandFragment('#purchase.', shopParams),
    ['ShortsScreen', 'ShortsPurchaseScreen'],
    { screenInfo: shopParams },
  ],
  [
    'ViralScreen opens a free product in its place',
    'ViralScreen',
    { type: 'freeStoreNavigateToItemDetail', payload: { itemId: 'a' } },
    ['ProductDetailScreen'],
    { itemId: 'a' },
  ],
  [
    'Drama asks guests to sign in',
    'Drama',
    { type: 'needsLogin', data: login },
    ['Drama', 'MainBottomTabNavigator'],
    { screen: 'MainBMyInfoScreen', params: login },
  ],
  [
    'KeshoScreen opens the search',
    'KeshoScreen',
    { type: 'navigate', data: { screen: 'SearchScreen', payload: shopParams } },
    ['KeshoScreen', 'SearchScreen'],
    { payload: shopParams },
  ],
  [
    'Jolvy opens a product that earns its reward',
    'Jolvy',
    { type: 'navigate', data: { screen: 'ProductDetailScreen', payload: inJourney } },
    ['Jolvy', 'ProductDetailScreen'],
    inJourney,
  ],
  [
    'Jolvy opens a product in its place',
    'Jolvy',
    { type: 'navigateReplace', data: { screen: 'ProductDetailScreen', payload: { itemId: 'a' } } },
    ['ProductDetailScreen'],
    { itemId: 'a' },
  ],
])('%s', async (_label, name, message, screens, params) => {
  const page = open(name);
  if (typeof message === 'object') await page.sendMessage(message);
  else page.goTo(`${page.uri}${message}`);
  await act(async () => {});
  expect(page.screens()).toEqual([...home, ...screens]);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params });
  if (params === inJourney) expect(ItemStore.journeyBlock).toBe('Jolvy_shop');
});

test.each([
  ['the message `pop` closes Drama', 'Drama', { type: 'pop' }, home],
  [
    'the message `pop` with `number: 2` also closes the screen below Drama',
    'Drama',
    { type: 'pop', data: { number: 2 } },
    ['Home'],
  ],
  [
    'NubeloScreen closes without a question if its page has no history',
    'NubeloScreen',
    { type: 'goBack' },
    home,
  ],
])('%s', async (_label, name, message, screens) => {
  const page = open(name);
  await page.sendMessage(message);
  expect(page.screens()).toEqual(screens);
  expect(alert).not.toHaveBeenCalled();
});

test.each([
  ['LokriScreen', 'showRewardedAd', ['rewarded', 'EGG']],
  ['PemziScreen', 'showAppLovinAd', ['rewarded', 'EGG']],
  ['Drama', 'showAppLovinAd', ['rewarded', 'EGG', 'series']],
])('%s shows the ad that its page requests', async (name, type, expected) => {
  const showAd = jest.spyOn(AppLovinAdManager, 'showAd').mockResolvedValue();
  const data = { adType: 'rewarded', placement: 'EGG', dramaData: 'series' };
  await open(name).sendMessage({ type, data });
  expect(showAd.mock.calls).toEqual([expected]);
});

test('loads no page before there is a session', () => {
  AuthStore.setToken('');
  renderHostInTest('PemziScreen', PemziScreen, {});
  expect(screen.UNSAFE_queryByType('WebView' as never)).toBeNull();
  act(() => AuthStore.setToken('secret'));
  expect(screen.UNSAFE_getByType('WebView' as never).props.source.uri).toContain('token=secret');
});

test.each(['Jolvy', 'ShortsScreen'])('%s invites a friend by text message', async (name) => {
  UserStore.changeUserInfo({ userName: '김주미' });
  const page = open(name);
  const friend = { phoneNumber: '0109', text: '같이 해요', shareType: 'a' };
  page.goTo(page.uri + createCommandFragment('#sendMessage.', friend));
  await act(async () => {});
  const [address] = jest.mocked(openOutside).mock.calls[0]!;
  expect(address).toMatch(/^sms:0109\?/);
  const sharedText = decodeURIComponent(address);
  for (const words of ['같이 해요', `${AppConfig.shortLinkUrl}/short`, '김주미님이'])
    expect(sharedText).toContain(words);
});

test('informs the services when the user leaves the app', async () => {
  const changeAppState = appStateInTest();
  const recordLeftAtSpies = [
    jest.spyOn(serviceBackends.KeshoBackendApis, 'recordLeftAt'),
    jest.spyOn(BackendApis, 'THrecordLeftAt'),
  ];
  for (const each of recordLeftAtSpies) each.mockResolvedValue(undefined as never);
  for (const [index, name] of ['KeshoScreen', 'TreasureHuntWeb'].entries()) {
    open(name);
    act(() => changeAppState('active'));
    act(() => changeAppState('background'));
    expect(recordLeftAtSpies[index]).toHaveBeenCalledTimes(1);
    screen.unmount();
  }
  const page = open('Jolvy');
  const saved = () => page.types().filter((type) => type === 'triggerSave').length;
  act(() => changeAppState('active'));
  expect(saved()).toBe(0);
  act(() => changeAppState('background'));
  expect(saved()).toBe(1);
  act(() => changeAppState('active'));
  expect(saved()).toBe(1);
  // The app sends `triggerSave` at most once a second.
  act(() => changeAppState('background'));
  expect(saved()).toBe(1);
});

test.each([
  ['LokriScreen', LokriStore],
  ['NubeloScreen', NubeloStore],
])('%s keeps the opened link until its page sends `removeDynamicLink`', async (name, store) => {
  store.setDynamicLink({ shareType: 'a' });
  const page = open(name);
  for (let load = 0; load < 2; load++) {
    page.receivedMessages.length = 0;
    await page.sendMessage({ type: 'ready' });
    expect(page.receivedMessages).toContainEqual({ type: 'dynamicLink', data: { shareType: 'a' } });
  }
  await page.sendMessage({ type: 'removeDynamicLink' });
  page.receivedMessages.length = 0;
  await page.sendMessage({ type: 'ready' });
  expect(page.types()).not.toContain('dynamicLink');
});

test('sends a stored link when the page is ready, and a link that arrives later immediately', async () => {
  ViralStore.setDynamicLink({ shareType: 'a' });
  const gifts = open('ViralScreen');
  await gifts.sendMessage({ type: 'ready' });
  expect(gifts.receivedMessages).toContainEqual({ type: 'dynamicLink', data: { shareType: 'a' } });
  screen.unmount();
  const videos = open('ShortsScreen');
  act(() => UserStore.setShortsDynamicLink({ shareType: 'b' }));
  expect(videos.receivedMessages.at(-1)).toEqual({ type: 'dynamicLink', data: { shareType: 'b' } });
});

test('the text that `shareWalk` shares contains the title from the page', async () => {
  const data = { shareType: 'a', title: '같이 걸어요' };
  await open('NubeloScreen').sendMessage({ type: 'shareWalk', data });
  expect(shareText).toHaveBeenCalledWith(expect.stringContaining('같이 걸어요'));
});

test('`bandShare` opens Naver Band with text and link', async () => {
  const band = { text: '같이 & 풀어요', link: 'https://a.example/?b=1' };
  await open('Jolvy').sendMessage({ type: 'bandShare', data: band });
  const [address] = jest.mocked(openOutside).mock.lastCall!;
  expect(address).toMatch(/^bandapp:/);
  expect(Object.fromEntries(new URL(address).searchParams)).toEqual({
    text: band.text,
    route: band.link,
  });
});

test('vibrates when the page sends `vibrate` or `haptic`', async () => {
  const vibrate = jest.spyOn(Vibration, 'vibrate');
  const page = open('LokriScreen');
  await page.sendMessage({ type: 'vibrate', pattern: 40 });
  await page.sendMessage({ type: 'vibrate' });
  screen.unmount();
  await open('Jolvy').sendMessage({ type: 'haptic', impactType: 'impactMedium' });
  expect(vibrate.mock.calls).toEqual([[40], [100], [20]]);
});

test.each<[string, ComponentType, object, string]>([
  ['Jolvy', Jolvy, { sendTo: 'quiz' }, `${AppConfig.jolvyUrl}/quiz`],
  ['Jolvy', Jolvy, { sendTo: '/quiz' }, `${AppConfig.jolvyUrl}/quiz`],
  ['LokriScreen', LokriScreen, { path: '/draw' }, `${AppConfig.lokriUrl}/draw`],
  ['NubeloScreen', NubeloScreen, { path: '/walk' }, `${AppConfig.nubeloUrl}/walk`],
  ['ViralScreen', ViralScreen, { path: '/gift' }, `${AppConfig.viralUrl}/gift`],
])('the route params of %s select the page', (name, Host, params, address) => {
  expect(openService(name, Host, params).uri).toBe(address);
});

test('tells the page which link the user followed, and whether they still have to sign in', async () => {
  const params = { shareType: 'a' };
  const mart = openService('KeshoScreen', KeshoScreen, { params });
  await mart.sendMessage({ type: 'ready' });
  expect(mart.receivedMessages).toContainEqual(
    expect.objectContaining({
      data: expect.objectContaining({ routeParams: params, needsLogin: false }),
    }),
  );
  screen.unmount();
  UserStore.changeUserInfo({ needsLogin: true });
  const series = open('Drama');
  await series.sendMessage({ type: 'ready' });
  expect(series.receivedMessages[0]).toMatchObject({ data: { needsLogin: true } });
});
