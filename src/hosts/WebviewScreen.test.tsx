import { StackActions } from '@react-navigation/native';
import { act, screen as drawn, fireEvent, waitFor } from '@testing-library/react-native';
import { AppConfig } from '../config/AppConfig';
import { navigationRef } from '../navigation/navigationRef';
import { TabBarStore } from '../navigation/TabBarStore';
import { appStateInTest } from '../platform/appStateInTest';
import { alert } from '../platform/dialogs';
import { openInAppBrowser } from '../platform/inAppBrowser';
import { openAppSettings, openOutside } from '../platform/links';
import { shareText } from '../platform/shareSheet';
import { readStored, storedKeys, writeStored } from '../platform/storage';
import { vibrate } from '../platform/vibration';
import { AuthStore } from '../stores/AuthStore';
import { GameStore } from '../stores/GameStore';
import { ItemStore } from '../stores/ItemStore';
import { ModalStore } from '../stores/ModalStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { getProfilePhotoUri } from '../stores/user/profilePhoto';
import { bridgeMethods } from '../webview/bridgeMethods';
import { GlobalBottomSheetStore } from '../webview/GlobalBottomSheetStore';
import { outsideShopEvents } from '../webview/outsideShopEvents';
import { renderHostInTest } from '../webview/renderHostInTest';
import { getAnalyticsRouteWithWebview } from './bridge/useWebAnalytics';
import { WebviewScreen } from './WebviewScreen';

jest.mock('../platform/dialogs', () => ({
  alert: jest.fn((_title, _message, buttons) => buttons?.at(-1).onPress?.()),
}));
jest.mock('../platform/inAppBrowser', () => ({ openInAppBrowser: jest.fn(async () => {}) }));
jest.mock('../platform/links', () => ({
  openAppSettings: jest.fn(async () => {}),
  openOutside: jest.fn(async () => {}),
}));
jest.mock('../platform/shareSheet', () => ({ shareText: jest.fn(async () => true) }));
jest.mock('../platform/vibration', () => ({ vibrate: jest.fn() }));
jest.mock('../platform/permissions', () => ({
  requestPermission: async () => 'limited',
  checkPermission: async () => 'denied',
}));
jest.mock('../platform/photoPicker', () => ({
  pickPhotos: async () => [{ mime: 'image/png', sourceUri: 'file://me.png', filename: 'me.png' }],
  preparePhoto: async (photo: object) => photo,
}));

const ours = `${AppConfig.shopUrl}/home`;
const theirs = 'https://advertiser.example/offer';
const calls = { alert, openAppSettings, openInAppBrowser, openOutside, shareText, vibrate };

const order = (status: string) => ({
  status,
  teamDealInfo: { membersInfo: [{ _id: 'm', userName: '김하나', phone: '010' }] },
  itemInfo: { itemTitle: '사과' },
});

beforeEach(async () => {
  jest.clearAllMocks();
  AuthStore.setToken('secret');
  UserStore.changeUserInfo({ _id: 'user', userImageUri: undefined });
  UserStore.setAccumulatedPoints(700);
  UserStore.setUserProperties({ size: 'S' });
  UserStore.setGrovioKey('');
  UserStore.setIsLoadingBlocked(false);
  UserStore.setIsBackgroundForNecessaryUtils(false);
  const statuses = [
    'pre-pay',
    'pre-pay',
    'team-gathering',
    'shipping',
    'canceling-shipping',
    'pre-shipping',
    'refunding',
    'shipped',
  ];
  OrderStore.setLoadedUserOrdersList(statuses.map(order) as never);
  OrderStore.setCurrentUserOrdersList([]);
  ItemStore.setJourneyBlock('journey');
  ItemStore.setItemPayload({ farm: 1 });
  ItemStore.setVisitLeftType('left');
  ItemStore.setVisitId(null);
  ItemStore.setPreviousIsFrom(null);
  ItemStore.setPreviousIsFromSettingBlockFlag(false);
  ItemStore.setTenMinDealState('before');
  ItemStore.setDebuggingAlertInfo(false, '');
  ItemStore.setImpressionItems([]);
  ModalStore.setLoginModalState({ visible: false, type: '', clickRoute: '' });
  ModalStore.setOnboardingQuestModalState({ visible: false, clickRoute: '' });
  GameStore.setGrovioItemType('apple');
  TabBarStore.setVisible(true);
  GlobalBottomSheetStore.setSheet({ visible: false });
  for (const key of await storedKeys()) await writeStored(key, '');
  await writeStored('kept', 'value');
});

/** All that a page might change. */
const world = async ({ screens, logged }: ReturnType<typeof renderHostInTest>) => ({
  // Of the page that is in front, if one is.
  url: (navigationRef.getCurrentRoute()?.params as { url?: string } | undefined)?.url ?? ours,
  screens: screens().slice(1).join(' '),
  logged: logged.join(),
  journeyBlock: ItemStore.journeyBlock,
  cart: OrderStore.currentUserOrdersList.length,
  visit: [ItemStore.visitId, ItemStore.visitLeftType].join(),
  previousIsFrom: [ItemStore.previousIsFrom, ItemStore.previousIsFromSettingBlockFlag].join(),
  deal: ItemStore.tenMinDealState,
  debugging: ItemStore.debuggingAlertInfo.alertMessage,
  seen: ItemStore.impressionItems.length,
  properties: JSON.stringify(UserStore.userProperties),
  grovioKey: UserStore.grovioKey,
  away: [UserStore.isBackgroundForNecessaryUtils, UserStore.isLoadingBlocked].join(),
  picture: getProfilePhotoUri(),
  login: ModalStore.loginModalState.type,
  quest: ModalStore.onboardingQuestModalState.clickRoute,
  tabBar: TabBarStore.isVisible,
  sheet: GlobalBottomSheetStore.sheet.visible && GlobalBottomSheetStore.sheet.url,
  sheetTitles:
    GlobalBottomSheetStore.sheet.titleArray?.map(({ title }) => title).join() || undefined,
  script: GlobalBottomSheetStore.sheet.injectedJavaScript,
  kept: await readStored('kept'),
  added: await readStored('added'),
  ...Object.fromEntries(
    Object.entries(calls).map(([name, call]) => [
      name,
      JSON.stringify(jest.mocked(call).mock.calls),
    ]),
  ),
});
const done = { success: true };
const found = (data: unknown) => ({ success: true, data });
const nothing = {};
const screen = { key: 'k', name: 'home' };
const closed = { screens: 'List', journeyBlock: null };

/** The method, what the page sends along, what it gets, and what changes in the application. */
const requests: [method: string, payload: unknown, answer: unknown, changes: object][] = [
  [
    'getUserInfo',
    undefined,
    found({ token: 'secret', userId: 'user', sessionId: 'session' }),
    nothing,
  ],
  ['getAppInfo', undefined, found({ osName: 'android' }), nothing],
  ['logEvent', { eventType: 'press', screen }, nothing, { logged: 'press WV_home' }],
  ['pageView', { screen, url: ours }, nothing, { logged: 'pageview WV_home' }],
  ['logProductImpression', { screen, isFrom: 'list', product: {} }, nothing, nothing],
  ['router_Back', undefined, nothing, closed],
  [
    'router_Push',
    { screenName: 'WV_home', to: { screenName: 'WebviewScreen', params: { url: ours } } },
    nothing,
    { screens: 'List WebviewScreen WebviewScreen' },
  ],
  ['router_Pop', { count: 2 }, nothing, { ...closed, screens: '' }],
  ['setNavigateStyle', {}, nothing, nothing],
  ['setUserProperties', { properties: { size: 'L' } }, nothing, { properties: '{"size":"L"}' }],
  ['showLoginModal', { type: 'wish', clickRoute: 'home' }, nothing, { login: 'wish' }],
  [
    'navigateToWarrantyScreen',
    { isFrom: 'page', screenName: 'warranty' },
    nothing,
    { previousIsFrom: 'page,true' },
  ],
  ['showOnboardingQuestModal', { clickRoute: 'home' }, nothing, { quest: 'home' }],
  ['setCurrentUserOrdersList', { orderList: [{}, {}] }, nothing, { cart: 2 }],
  ['setTenMinDealState', { state: 'now' }, nothing, { deal: 'now' }],
  ['storage_getItem', { key: 'kept' }, found('value'), nothing],
  ['storage_multiGet', { keys: ['kept', 'none'] }, found({ kept: 'value', none: null }), nothing],
  ['storage_setItem', { key: 'added', value: '1' }, done, { added: '1' }],
  ['storage_removeItem', { key: 'kept' }, done, { kept: null }],
  [
    'getOfferwallAdIdInfo',
    undefined,
    found({
      isAdTrackingLimited: false,
      ifa: expect.any(String),
      ifv: expect.any(String),
    }),
    nothing,
  ],
  [
    'openInAppBrowser',
    { url: theirs },
    nothing,
    { openInAppBrowser: expect.stringContaining(theirs) },
  ],
  ['setTabBarVisible', { visible: false }, done, { tabBar: false }],
  [
    'getPrePayAndInDeliveryOrderCounts',
    undefined,
    found({ prePayOrderCounts: 2, inDeliveryOrderCounts: 5 }),
    nothing,
  ],
  [
    'getTeamGatheringOrders',
    undefined,
    found({
      teamDealInfo: {
        _id: 0,
        createdAt: '',
        restartedAt: '',
        membersInfo: [{ _id: 'm', userName: '김하나' }],
        teamDealThreshold: 0,
        membersNum: 0,
      },
      itemInfo: { itemImageUri: '', itemTitle: '사과' },
    }),
    nothing,
  ],
  ['uploadUserUsage', { screen: 'home' }, nothing, nothing],
  [
    'alert',
    { title: '지울까요?', confirmText: '네', cancelText: '아니요' },
    found(true),
    { alert: '[["지울까요?",null,[{"text":"아니요"},{"text":"네"}]]]' },
  ],
  ['openSettings', undefined, done, { openAppSettings: '[[null]]' }],
  ['startProfileImageProcess', undefined, done, { away: 'true,true' }],
  ['endProfileImageProcess', undefined, done, nothing],
  ['checkAndroidImageLibraryPermission', undefined, found('denied'), nothing],
  ['requestImageLibraryPermission', undefined, found('limited'), nothing],
  [
    'selectSingleImage',
    undefined,
    found({ mime: 'image/png', sourceUri: 'file://me.png', filename: 'me.png' }),
    { picture: 'file://me.png' },
  ],
  ['setItemVisitLeftType', { leftType: 'back' }, nothing, { visit: ',back' }],
  ['getItemVisitLeftType', undefined, found({ leftType: 'left' }), nothing],
  ['getGrovioItemType', undefined, found('apple'), nothing],
  ['setGrovioKey', { key: 'farm' }, nothing, { grovioKey: 'farm' }],
  [
    'createShareLink',
    { params: { shareType: 'a&b' }, title: '사과' },
    found({ link: expect.stringContaining('shareType=a%26b') }),
    nothing,
  ],
  [
    'share',
    { content: { title: '사과', message: '맛있어요', url: ours } },
    found({ action: 'sharedAction' }),
    { shareText: JSON.stringify([[`맛있어요\n${ours}`, '사과']]) },
  ],
  ['toggleProductWish', { productId: 'p' }, done, nothing],
  ['setVisitId', { visitId: 'v' }, nothing, { visit: 'v,left' }],
  ['getIsBackgroundForNecessaryUtils', undefined, found({ isBackground: false }), nothing],
  ['setDebuggingAlertInfo', { isOn: true, alertMessage: 'gap' }, nothing, { debugging: 'gap' }],
  ['getJourneyBlock', undefined, found({ journeyBlock: 'journey' }), nothing],
  ['getItemPayload', undefined, found({ itemPayload: { farm: 1 } }), nothing],
  ['setPreviousIsFromSettingBlockFlag', { flag: true }, nothing, { previousIsFrom: ',true' }],
  ['setPreviousIsFrom', { previousIsFrom: 'page' }, nothing, { previousIsFrom: 'page,false' }],
  ['getAccumulatedPoints', undefined, found({ accumulatedPoints: 700 }), nothing],
  ['updateVisitedProductInfo', { productId: 'p' }, nothing, nothing],
];

const init = { token: 'secret', userId: 'user', codePushVersion: AppConfig.codePushVersion };

/** A message without a name of its own, the answer that the page gets if any, and what changes. */
const messages: [message: object, answer: object | undefined, changes: object][] = [
  [{ type: 'ready' }, { type: 'init', payload: init }, nothing],
  [{ type: 'goBack' }, undefined, closed],
  [{ type: 'pop' }, undefined, closed],
  [{ type: 'pop', payload: { count: 2 } }, undefined, { ...closed, screens: '' }],
  [
    { type: 'externalBrowser', data: { url: theirs } },
    undefined,
    { openOutside: `[["${theirs}"]]` },
  ],
  [
    { type: 'openInAppBrowser', data: { url: theirs } },
    undefined,
    { openInAppBrowser: expect.stringContaining(theirs) },
  ],
  [
    { type: 'visitedItems' },
    undefined,
    { url: `${AppConfig.shopUrl}/deals/price-lab/visited-items` },
  ],
  [{ type: 'aiSearch' }, undefined, { url: `${AppConfig.shopUrl}/deals/price-lab/home` }],
  [{ type: 'openCrawlSearch' }, undefined, { url: `${AppConfig.crawlSearchUrl}/search` }],
  [{ type: 'pmf_vibrate' }, undefined, { vibrate: '[[100]]' }],
  [{ type: 'setTabBarVisible', payload: { visible: false } }, undefined, { tabBar: false }],
  [
    { type: 'navigateToItemDetail', payload: { journeyBlock: 'deal', itemDetailParams: {} } },
    undefined,
    { journeyBlock: 'deal', screens: 'List WebviewScreen ProductDetailScreen' },
  ],
  [
    { type: 'navigateToSearch', payload: { journeyBlock: 'deal' } },
    undefined,
    { journeyBlock: 'deal', screens: 'List WebviewScreen SearchScreen' },
  ],
  [
    { type: 'navigateToMainBannerItemDetail', payload: {} },
    undefined,
    { screens: 'List WebviewScreen BrandDealProductItemListScreen' },
  ],
  [
    { type: 'logImpressionItem', payload: { isFrom: 'a', itemId: 'b', itemTitle: 'c' } },
    undefined,
    { seen: 1 },
  ],
  [{ type: 'reqLogEvent', data: { type: 'press' } }, undefined, { logged: 'press WebviewScreen' }],
  [
    { type: 'shareDynamicLink', payload: { title: '사과', url: ours } },
    undefined,
    { shareText: JSON.stringify([[ours, '사과']]) },
  ],
  [
    { type: 'openBottomSheet', data: { url: theirs, injectedJavaScript: 'read()' } },
    undefined,
    { sheet: theirs, script: 'read()' },
  ],
  [{ method: 'openBottomSheet', params: { url: theirs } }, undefined, { sheet: theirs }],
  [
    {
      type: 'openCartBottomSheet',
      data: { urls: [theirs, ours], title: [{ title: '로그인' }, { title: '장바구니' }] },
    },
    undefined,
    { sheet: theirs, sheetTitles: '로그인,장바구니' },
  ],
  [
    { type: 'openBottomSheetForNaverSearch', data: { url: theirs, injectedJavascript: 'pick()' } },
    undefined,
    { sheet: theirs, script: 'pick()' },
  ],
];

const stored = (type: string, payload: unknown, answer: object, changes: object, refusal: object) =>
  [{ type: `storage_${type}`, id: 7, payload }, answer, changes, refusal] as const;

/** The older way to the device's store, with what a foreign page gets beside the reason. */
const storeMessages = [
  stored('setItem', { key: 'added', value: '1' }, done, { added: '1' }, { success: false }),
  stored('getItem', { key: 'kept' }, { value: 'value' }, nothing, { value: null }),
  stored('removeItem', { key: 'kept' }, done, { kept: null }, { success: false }),
  stored('clear', undefined, done, { kept: null }, { success: false }),
  stored('getAllKeys', undefined, { keys: expect.arrayContaining(['kept']) }, nothing, {
    keys: [],
  }),
  stored('multiGet', { keys: ['kept'] }, { values: { kept: 'value' } }, nothing, { values: {} }),
  stored('multiSet', { items: { added: '2' } }, done, { added: '2' }, { success: false }),
];

async function whatHappens(address: string, message: object) {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: ours });
  page.goTo(address);
  page.heard.length = 0;
  const before = await world(page);
  await page.say(message);
  const after = await world(page);
  const changes = Object.entries(after).filter(
    ([name, value]) => value !== before[name as keyof typeof before],
  );
  return { heard: page.heard, changes: Object.fromEntries(changes) };
}

const refused = { success: false, error: expect.any(String) };

/** A foreign page can only close itself. */
const closing = ['REQ_router_Back', 'REQ_router_Pop', 'goBack', 'pop'];

const cases: [name: string, message: object, ours: object, theirs: object][] = [
  ...requests.map(([method, payload, answer, changes]) => {
    const answerOf = (result: unknown) => ({ type: `RES_${method}`, payload: result, id: 7 });
    return [
      method,
      { id: 7, type: `REQ_${method}`, payload },
      { changes, heard: answer ? [answerOf(answer)] : [] },
      { changes: {}, heard: [answerOf(refused)] },
    ] as never;
  }),
  ...messages.map(
    ([message, answer, changes]) =>
      [
        JSON.stringify(message),
        message,
        { changes, heard: answer ? [answer] : [] },
        { changes: {}, heard: [] },
      ] as never,
  ),
  ...storeMessages.map(
    ([message, payload, changes, refusal]) =>
      [
        message.type,
        message,
        { changes, heard: [{ id: 7, payload }] },
        { changes: {}, heard: [{ id: 7, payload: { ...refusal, error: refused.error } }] },
      ] as never,
  ),
];

describe.each(cases)('%s', (_name, message, fromOurs, fromTheirs) => {
  test('from a page of ours', async () => {
    expect(await whatHappens(ours, message)).toEqual(fromOurs);
  });
  test('from a foreign page', async () => {
    const { type = '' } = message as { type?: string };
    expect(await whatHappens(theirs, message)).toEqual(
      closing.includes(type) ? { changes: closed, heard: [] } : fromTheirs,
    );
  });
});

test('the cases hold every method, and the page learns their names', async () => {
  expect(requests.map(([method]) => method).sort()).toEqual([...bridgeMethods].sort());
  const { heard } = await whatHappens(ours, { id: 'a', type: 'REQ_getAllowedMethods' });
  const payload = { methods: bridgeMethods };
  expect(heard).toEqual([{ type: 'RES_getAllowedMethods', payload, id: 'a' }]);
});

test('a page that has opened a screen reports that, and changes nothing below it', async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: ours });
  page.goTo(ours);
  act(() => navigationRef.dispatch(StackActions.push('SearchScreen')));
  page.heard.length = 0;
  for (const method of ['uploadUserUsage', 'updateVisitedProductInfo', 'setVisitId'])
    await page.say({ id: 7, type: `REQ_${method}`, payload: { screen: 'a', visitId: 'v' } });
  expect(page.heard.map((answer) => (answer as { payload: object }).payload)).toEqual([
    nothing,
    nothing,
    refused,
  ]);
  expect(ItemStore.visitId).toBeNull();
});

test('a page learns who has signed in, although their record comes later than their token', () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: ours });
  page.goTo(ours);
  act(() => AuthStore.setToken('of a member'));
  act(() => UserStore.changeUserInfo({ _id: 'member' }));
  const data = { token: 'of a member', userId: 'member' };
  expect(page.heard.at(-1)).toEqual({ type: 'updateUserCredentials', data });
});

test('a page hears what its visitor has answered', async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: ours });
  page.goTo(ours);
  page.heard.length = 0;
  const ask = async (method: string, payload: object) => {
    await page.say({ id: 7, type: `REQ_${method}`, payload });
    return (page.heard.at(-1) as { payload: object }).payload;
  };
  jest.mocked(alert).mockImplementationOnce((_title, _message, buttons) => buttons![0]!.onPress!());
  const question = { title: '지울까요?', confirmText: '네', cancelText: '아니요' };
  expect(await ask('alert', question)).toEqual(found(false));
  jest.mocked(shareText).mockResolvedValueOnce(false as never);
  const content = { message: '사과' };
  expect(await ask('share', { content })).toEqual(found({ action: 'dismissedAction' }));
  OrderStore.setLoadedUserOrdersList([{ status: 'team-gathering' }] as never);
  expect(await ask('getTeamGatheringOrders', {})).toEqual(refused);
});

test('where the phone cannot show a page or share it, there is another way or a word', async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: ours });
  page.goTo(ours);
  jest.mocked(openInAppBrowser).mockRejectedValueOnce(new Error('no browser'));
  await page.say({ type: 'openInAppBrowser', data: { url: theirs } });
  expect(openOutside).toHaveBeenCalledWith(theirs);
  jest.mocked(alert).mockImplementationOnce(() => {});
  jest.mocked(shareText).mockRejectedValueOnce(new Error('no sheet'));
  await page.say({ type: 'shareDynamicLink', payload: { url: ours } });
  expect(alert).toHaveBeenCalledWith('오류', '공유에 실패하였습니다.');
});

test('a step back to the page that was logged last is no new visit', async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: ours });
  page.goTo(ours);
  page.logged.length = 0;
  const view = (key: string, behavior?: string) =>
    page.say({
      id: 7,
      type: 'REQ_pageView',
      payload: { screen: { key, name: key }, url: ours, behavior },
    });
  await view('list');
  await view('list', 'history');
  await view('deal');
  await view('list', 'history');
  expect(page.logged).toEqual(['list', 'deal', 'list'].map((name) => `pageview WV_${name}`));
});

test.each([
  [{ previousScreenName: 'list' }, 'WV_list', 'home'],
  [{ previousScreenComponent: 'card' }, 'Home', 'card'],
])('the log knows from where a page with %j was opened', (said, name, component) => {
  const params = { previous_screen_name: 'Home', previous_screen_component: 'home' };
  const route = getAnalyticsRouteWithWebview({ key: 'k', name: 'deal', ...said }, { params });
  expect(route.params).toMatchObject({
    previous_screen_name: name,
    previous_screen_component: component,
  });
});

test('the way through a page and on from it is known to the screens behind', async () => {
  const params = { url: ours, enteringComponent: 'Home_banner' };
  const page = renderHostInTest('WebviewScreen', WebviewScreen, params);
  page.goTo(ours);
  expect(ItemStore.journeyBlock).toBe('Home_banner');
  act(() => outsideShopEvents.publish({ type: 'naverProductMerged' }));
  expect(page.heard.at(-1)).toEqual({ type: 'naverProductMerged' });
  const to = { screenName: 'SearchScreen', params: { query: '배' } };
  await page.say({ id: 7, type: 'REQ_router_Push', payload: { screenName: 'WV_home', to } });
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    params: { query: '배', previous_screen_name: 'WV_home' },
  });
});

test('a page hears when its visitor goes to another application', () => {
  const turnTo = appStateInTest();
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: ours });
  page.goTo(ours);
  act(() => turnTo('background'));
  const data = { appState: 'background', isBackgroundForNecessaryUtils: false };
  expect(page.heard).toContainEqual({ type: 'appStateChange', data });
});

test('the address of a page counts only while the page is in front', async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: ours });
  page.goTo(ours);
  await page.say({ type: 'navigateToItemDetail', payload: { itemDetailParams: {} } });
  expect(UserStore.currentWebViewScreenUrl).toBe('');
  page.goTo(`${ours}#1`);
  expect(UserStore.currentWebViewScreenUrl).toBe('');
  act(() => navigationRef.goBack());
  expect(UserStore.currentWebViewScreenUrl).toBe(`${ours}#1`);
});

test.each([
  ['navigateToItemDetail', { itemDetailParams: { itemId: 'apple' } }, { itemId: 'apple' }],
  ['navigateToSearch', { query: '사과' }, { query: '사과' }],
  ['navigateToMainBannerItemDetail', { bannerId: 'b' }, { bannerId: 'b' }],
  ['navigateToScreen', { screen: 'SearchScreen', params: { query: '배' } }, { query: '배' }],
])('a page says by %s what the next screen shows', async (type, payload, params) => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: ours });
  page.goTo(ours);
  await page.say({ type, payload });
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params });
});

test('what an outside shop sells is seen in a sheet, until that is closed', async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: ours });
  page.goTo(ours);
  expect(drawn.queryByText('닫기')).toBeNull();
  await page.say({ type: 'openCoupangBottomSheet', url: theirs });
  const shown = () =>
    drawn.UNSAFE_getAllByType('WebView' as never).map(({ props }) => props.source.uri);
  expect(shown()).toEqual([ours, theirs]);
  // Nothing in it can be pressed.
  const [, preview] = drawn.UNSAFE_getAllByType('WebView' as never);
  expect(preview!.props.injectedJavaScript).toContain('preventDefault');
  fireEvent.press(drawn.getByText('닫기'));
  await waitFor(() => expect(shown()).toEqual([ours]));
});
