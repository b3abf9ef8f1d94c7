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

const shopUrl = `${AppConfig.shopUrl}/home`;
const foreignUrl = 'https://advertiser.example/offer';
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

/** The parts of the app's state that messages from a page can change. */
const world = async ({ screens, loggedEvents }: ReturnType<typeof renderHostInTest>) => ({
  url: (navigationRef.getCurrentRoute()?.params as { url?: string } | undefined)?.url ?? shopUrl,
  screens: screens().slice(1).join(' '),
  logged: loggedEvents.join(),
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
const successResult = { success: true };
const successWith = (data: unknown) => ({ success: true, data });
const nothing = {};
const screen = { key: 'k', name: 'home' };
const closed = { screens: 'List', journeyBlock: null };

const requests: [method: string, payload: unknown, answer: unknown, changes: object][] = [
  [
    'getUserInfo',
    undefined,
    successWith({ token: 'secret', userId: 'user', sessionId: 'session' }),
    nothing,
  ],
  ['getAppInfo', undefined, successWith({ osName: 'android' }), nothing],
  ['logEvent', { eventType: 'press', screen }, nothing, { logged: 'press WV_home' }],
  ['pageView', { screen, url: shopUrl }, nothing, { logged: 'pageview WV_home' }],
  ['logProductImpression', { screen, isFrom: 'list', product: {} }, nothing, nothing],
  ['router_Back', undefined, nothing, closed],
  [
    'router_Push',
    { screenName: 'WV_home', to: { screenName: 'WebviewScreen', params: { url: shopUrl } } },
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
  ['storage_getItem', { key: 'kept' }, successWith('value'), nothing],
  [
    'storage_multiGet',
    { keys: ['kept', 'none'] },
    successWith({ kept: 'value', none: null }),
    nothing,
  ],
  ['storage_setItem', { key: 'added', value: '1' }, successResult, { added: '1' }],
  ['storage_removeItem', { key: 'kept' }, successResult, { kept: null }],
  [
    'getOfferwallAdIdInfo',
    undefined,
    successWith({
      isAdTrackingLimited: false,
      ifa: expect.any(String),
      ifv: expect.any(String),
    }),
    nothing,
  ],
  [
    'openInAppBrowser',
    { url: foreignUrl },
    nothing,
    { openInAppBrowser: expect.stringContaining(foreignUrl) },
  ],
  ['setTabBarVisible', { visible: false }, successResult, { tabBar: false }],
  [
    'getPrePayAndInDeliveryOrderCounts',
    undefined,
    successWith({ prePayOrderCounts: 2, inDeliveryOrderCounts: 5 }),
    nothing,
  ],
  [
    'getTeamGatheringOrders',
    undefined,
    successWith({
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
    successWith(true),
    { alert: '[["지울까요?",null,[{"text":"아니요"},{"text":"네"}]]]' },
  ],
  ['openSettings', undefined, successResult, { openAppSettings: '[[null]]' }],
  ['startProfileImageProcess', undefined, successResult, { away: 'true,true' }],
  ['endProfileImageProcess', undefined, successResult, nothing],
  ['checkAndroidImageLibraryPermission', undefined, successWith('denied'), nothing],
  ['requestImageLibraryPermission', undefined, successWith('limited'), nothing],
  [
    'selectSingleImage',
    undefined,
    successWith({ mime: 'image/png', sourceUri: 'file://me.png', filename: 'me.png' }),
    { picture: 'file://me.png' },
  ],
  ['setItemVisitLeftType', { leftType: 'back' }, nothing, { visit: ',back' }],
  ['getItemVisitLeftType', undefined, successWith({ leftType: 'left' }), nothing],
  ['getGrovioItemType', undefined, successWith('apple'), nothing],
  ['setGrovioKey', { key: 'farm' }, nothing, { grovioKey: 'farm' }],
  [
    'createShareLink',
    { params: { shareType: 'a&b' }, title: '사과' },
    successWith({ link: expect.stringContaining('shareType=a%26b') }),
    nothing,
  ],
  [
    'share',
    { content: { title: '사과', message: '맛있어요', url: shopUrl } },
    successWith({ action: 'sharedAction' }),
    { shareText: JSON.stringify([[`맛있어요\n${shopUrl}`, '사과']]) },
  ],
  ['toggleProductWish', { productId: 'p' }, successResult, nothing],
  ['setVisitId', { visitId: 'v' }, nothing, { visit: 'v,left' }],
  ['getIsBackgroundForNecessaryUtils', undefined, successWith({ isBackground: false }), nothing],
  ['setDebuggingAlertInfo', { isOn: true, alertMessage: 'gap' }, nothing, { debugging: 'gap' }],
  ['getJourneyBlock', undefined, successWith({ journeyBlock: 'journey' }), nothing],
  ['getItemPayload', undefined, successWith({ itemPayload: { farm: 1 } }), nothing],
  ['setPreviousIsFromSettingBlockFlag', { flag: true }, nothing, { previousIsFrom: ',true' }],
  ['setPreviousIsFrom', { previousIsFrom: 'page' }, nothing, { previousIsFrom: 'page,false' }],
  ['getAccumulatedPoints', undefined, successWith({ accumulatedPoints: 700 }), nothing],
  ['updateVisitedProductInfo', { productId: 'p' }, nothing, nothing],
];

const init = { token: 'secret', userId: 'user', codePushVersion: AppConfig.codePushVersion };

const messages: [message: object, answer: object | undefined, changes: object][] = [
  [{ type: 'ready' }, { type: 'init', payload: init }, nothing],
  [{ type: 'goBack' }, undefined, closed],
  [{ type: 'pop' }, undefined, closed],
  [{ type: 'pop', payload: { count: 2 } }, undefined, { ...closed, screens: '' }],
  [
    { type: 'externalBrowser', data: { url: foreignUrl } },
    undefined,
    { openOutside: `[["${foreignUrl}"]]` },
  ],
  [
    { type: 'openInAppBrowser', data: { url: foreignUrl } },
    undefined,
    { openInAppBrowser: expect.stringContaining(foreignUrl) },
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
    { type: 'shareDynamicLink', payload: { title: '사과', url: shopUrl } },
    undefined,
    { shareText: JSON.stringify([[shopUrl, '사과']]) },
  ],
  [
    { type: 'openBottomSheet', data: { url: foreignUrl, injectedJavaScript: 'read()' } },
    undefined,
    { sheet: foreignUrl, script: 'read()' },
  ],
  [{ method: 'openBottomSheet', params: { url: foreignUrl } }, undefined, { sheet: foreignUrl }],
  [
    {
      type: 'openCartBottomSheet',
      data: { urls: [foreignUrl, shopUrl], title: [{ title: '로그인' }, { title: '장바구니' }] },
    },
    undefined,
    { sheet: foreignUrl, sheetTitles: '로그인,장바구니' },
  ],
  [
    {
      type: 'openBottomSheetForNaverSearch',
      data: { url: foreignUrl, injectedJavascript: 'pick()' },
    },
    undefined,
    { sheet: foreignUrl, script: 'pick()' },
  ],
];

const stored = (
  type: string,
  payload: unknown,
  response: object,
  changes: object,
  refusal: object,
) => [{ type: `storage_${type}`, id: 7, payload }, response, changes, refusal] as const;

const storeMessages = [
  stored(
    'setItem',
    { key: 'added', value: '1' },
    successResult,
    { added: '1' },
    { success: false },
  ),
  stored('getItem', { key: 'kept' }, { value: 'value' }, nothing, { value: null }),
  stored('removeItem', { key: 'kept' }, successResult, { kept: null }, { success: false }),
  stored('clear', undefined, successResult, { kept: null }, { success: false }),
  stored('getAllKeys', undefined, { keys: expect.arrayContaining(['kept']) }, nothing, {
    keys: [],
  }),
  stored('multiGet', { keys: ['kept'] }, { values: { kept: 'value' } }, nothing, { values: {} }),
  stored('multiSet', { items: { added: '2' } }, successResult, { added: '2' }, { success: false }),
];

async function whatHappens(address: string, message: object) {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(address);
  page.messages.length = 0;
  const before = await world(page);
  await page.sendMessage(message);
  const after = await world(page);
  const changes = Object.entries(after).filter(
    ([name, value]) => value !== before[name as keyof typeof before],
  );
  return { heard: page.messages, changes: Object.fromEntries(changes) };
}

const refused = { success: false, error: expect.any(String) };

/** Any website may send these messages, because they only go back or close the page. */
const closing = ['REQ_router_Back', 'REQ_router_Pop', 'goBack', 'pop'];

const cases: [name: string, message: object, ours: object, theirs: object][] = [
  ...requests.map(([method, payload, response, changes]) => {
    const createResponse = (result: unknown) => ({ type: `RES_${method}`, payload: result, id: 7 });
    return [
      method,
      { id: 7, type: `REQ_${method}`, payload },
      { changes, heard: response ? [createResponse(response)] : [] },
      { changes: {}, heard: [createResponse(refused)] },
    ] as never;
  }),
  ...messages.map(
    ([message, response, changes]) =>
      [
        'type' in message ? message.type : (message as { method?: string }).method,
        message,
        { changes, heard: response ? [response] : [] },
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

describe.each(cases)('the message %s', (_label, message, ownResult, foreignResult) => {
  test('the app accepts the message from our own page', async () => {
    expect(await whatHappens(shopUrl, message)).toEqual(ownResult);
  });
  test('a message from another website has no effect, unless it closes the page', async () => {
    const { type = '' } = message as { type?: string };
    expect(await whatHappens(foreignUrl, message)).toEqual(
      closing.includes(type) ? { changes: closed, heard: [] } : foreignResult,
    );
  });
});

test('tells the page the names of all bridge methods', async () => {
  expect(requests.map(([method]) => method).sort()).toEqual([...bridgeMethods].sort());
  const { heard } = await whatHappens(shopUrl, { id: 'a', type: 'REQ_getAllowedMethods' });
  const payload = { methods: bridgeMethods };
  expect(heard).toEqual([{ type: 'RES_getAllowedMethods', payload, id: 'a' }]);
});

test("while another screen covers the page, the page can report the user's activity, but can't change `visitId`", async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  act(() => navigationRef.dispatch(StackActions.push('SearchScreen')));
  page.messages.length = 0;
  for (const method of ['uploadUserUsage', 'updateVisitedProductInfo', 'setVisitId'])
    await page.sendMessage({
      id: 7,
      type: `REQ_${method}`,
      payload: { screen: 'a', visitId: 'v' },
    });
  expect(page.messages.map((response) => (response as { payload: object }).payload)).toEqual([
    nothing,
    nothing,
    refused,
  ]);
  expect(ItemStore.visitId).toBeNull();
});

test('sends both the token and the id of a new user to the page', () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  act(() => AuthStore.setToken('of a member'));
  act(() => UserStore.changeUserInfo({ _id: 'member' }));
  const data = { token: 'of a member', userId: 'member' };
  expect(page.messages.at(-1)).toEqual({ type: 'updateUserCredentials', data });
});

function openRequestingPage() {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  page.messages.length = 0;
  return async (method: string, payload: object) => {
    await page.sendMessage({ id: 7, type: `REQ_${method}`, payload });
    return (page.messages.at(-1) as { payload: object }).payload;
  };
}

test('tells the page that the user has canceled a dialog or the share sheet', async () => {
  const sendRequest = openRequestingPage();
  jest.mocked(alert).mockImplementationOnce((_title, _message, buttons) => buttons![0]!.onPress!());
  const question = { title: '지울까요?', confirmText: '네', cancelText: '아니요' };
  expect(await sendRequest('alert', question)).toEqual(successWith(false));
  jest.mocked(shareText).mockResolvedValueOnce(false as never);
  const content = { message: '사과' };
  expect(await sendRequest('share', { content })).toEqual(
    successWith({ action: 'dismissedAction' }),
  );
});

test('returns an error to the page if the data of an order is incomplete', async () => {
  const sendRequest = openRequestingPage();
  OrderStore.setLoadedUserOrdersList([{ status: 'team-gathering' }] as never);
  expect(await sendRequest('getTeamGatheringOrders', {})).toEqual(refused);
});

test("opens the phone's browser if the in-app browser fails", async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  jest.mocked(openInAppBrowser).mockRejectedValueOnce(new Error('no browser'));
  await page.sendMessage({ type: 'openInAppBrowser', data: { url: foreignUrl } });
  expect(openOutside).toHaveBeenCalledWith(foreignUrl);
});

test('shows an alert if sharing fails', async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  jest.mocked(alert).mockImplementationOnce(() => {});
  jest.mocked(shareText).mockRejectedValueOnce(new Error('no sheet'));
  await page.sendMessage({ type: 'shareDynamicLink', payload: { url: shopUrl } });
  expect(alert).toHaveBeenCalledWith('오류', '공유에 실패하였습니다.');
});

test("going back doesn't log the same page twice in a row", async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  page.loggedEvents.length = 0;
  const view = (key: string, behavior?: string) =>
    page.sendMessage({
      id: 7,
      type: 'REQ_pageView',
      payload: { screen: { key, name: key }, url: shopUrl, behavior },
    });
  await view('list');
  await view('list', 'history');
  await view('deal');
  await view('list', 'history');
  expect(page.loggedEvents).toEqual(['list', 'deal', 'list'].map((name) => `pageview WV_${name}`));
});

test.each([
  ['previous_screen_name', { previousScreenName: 'list' }, 'WV_list', 'home'],
  ['previous_screen_component', { previousScreenComponent: 'card' }, 'Home', 'card'],
])('a web page can override `%s` in the log', (_label, pageParams, name, component) => {
  const params = { previous_screen_name: 'Home', previous_screen_component: 'home' };
  const route = getAnalyticsRouteWithWebview({ key: 'k', name: 'deal', ...pageParams }, { params });
  expect(route.params).toMatchObject({
    previous_screen_name: name,
    previous_screen_component: component,
  });
});

test('copies the `enteringComponent` param to `ItemStore.journeyBlock`', () => {
  const params = { url: shopUrl, enteringComponent: 'Home_banner' };
  renderHostInTest('WebviewScreen', WebviewScreen, params).goTo(shopUrl);
  expect(ItemStore.journeyBlock).toBe('Home_banner');
});

test("tells the page when the user has selected a product in another company's shop", () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  act(() => outsideShopEvents.publish({ type: 'naverProductMerged' }));
  expect(page.messages.at(-1)).toEqual({ type: 'naverProductMerged' });
});

test("passes the page's name to the next screen as `previous_screen_name`", async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  const to = { screenName: 'SearchScreen', params: { query: '배' } };
  await page.sendMessage({
    id: 7,
    type: 'REQ_router_Push',
    payload: { screenName: 'WV_home', to },
  });
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    params: { query: '배', previous_screen_name: 'WV_home' },
  });
});

test('tells the page when the app goes to the background', () => {
  const changeAppState = appStateInTest();
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  act(() => changeAppState('background'));
  const data = { appState: 'background', isBackgroundForNecessaryUtils: false };
  expect(page.messages).toContainEqual({ type: 'appStateChange', data });
});

test('stores the URL of a page only while its screen is focused', async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  await page.sendMessage({ type: 'navigateToItemDetail', payload: { itemDetailParams: {} } });
  expect(UserStore.currentWebViewScreenUrl).toBe('');
  page.goTo(`${shopUrl}#1`);
  expect(UserStore.currentWebViewScreenUrl).toBe('');
  act(() => navigationRef.goBack());
  expect(UserStore.currentWebViewScreenUrl).toBe(`${shopUrl}#1`);
});

test.each([
  ['navigateToItemDetail', { itemDetailParams: { itemId: 'apple' } }, { itemId: 'apple' }],
  ['navigateToSearch', { query: '사과' }, { query: '사과' }],
  ['navigateToMainBannerItemDetail', { bannerId: 'b' }, { bannerId: 'b' }],
  ['navigateToScreen', { screen: 'SearchScreen', params: { query: '배' } }, { query: '배' }],
])('%s opens a screen with the params that the page sends', async (type, payload, params) => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  await page.sendMessage({ type, payload });
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params });
});

test('previews a product of another shop in a sheet that can be closed', async () => {
  const page = renderHostInTest('WebviewScreen', WebviewScreen, { url: shopUrl });
  page.goTo(shopUrl);
  expect(drawn.queryByText('닫기')).toBeNull();
  await page.sendMessage({ type: 'openCoupangBottomSheet', url: foreignUrl });
  const getVisibleTexts = () =>
    drawn.UNSAFE_getAllByType('WebView' as never).map(({ props }) => props.source.uri);
  expect(getVisibleTexts()).toEqual([shopUrl, foreignUrl]);
  // This script disables taps on the page.
  const [, preview] = drawn.UNSAFE_getAllByType('WebView' as never);
  expect(preview!.props.injectedJavaScript).toContain('preventDefault');
  fireEvent.press(drawn.getByText('닫기'));
  await waitFor(() => expect(getVisibleTexts()).toEqual([shopUrl]));
});
