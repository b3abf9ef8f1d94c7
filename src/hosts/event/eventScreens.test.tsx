/*
 * Runs the three event hosts inside a test navigator and plays the part of the web page. The
 * function `open` renders a host and returns helpers; a test then sends a message or a URL command
 * and checks the replies to the page, the stack of screens, the stores or the stubbed platform
 * calls. Timers are faked, so time passes only where a test advances it. Stubs and stores are
 * shared by the tests, which is why `beforeEach` sets their usual values before each one.
 */
import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { StatusBar } from 'react-native';
import { AdMobAdManager } from '../../ads/AdMobAdManager';
import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { OfferwallAdManager } from '../../ads/OfferwallAdManager';
import * as kakaoSignIn from '../../auth/useKakaoSignIn';
import { AppConfig } from '../../config/AppConfig';
import { navigationRef } from '../../navigation/navigationRef';
import { BackendApis } from '../../net/BackendApis';
import { writeClipboard } from '../../platform/clipboard';
import { alert } from '../../platform/dialogs';
import { shareKakaoMessage } from '../../platform/kakaoShare';
import { openAppSettings, openOutside } from '../../platform/links';
import { currentPosition } from '../../platform/location';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import { checkPermission } from '../../platform/permissions';
import { answerDialog, press } from '../../platform/pressInTest';
import { shareText } from '../../platform/shareSheet';
import { AuthStore } from '../../stores/AuthStore';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import { ToastStore } from '../../stores/ToastStore';
import { UserStore } from '../../stores/UserStore';
import { renderHostInTest } from '../../webview/renderHostInTest';
import { WebEventPage } from './WebEventPage';
import { WebScreen } from './WebScreen';
import { WebScreenV2 } from './WebScreenV2';

// Jest moves these calls above the imports, so the hosts already receive the stubs when they load.
jest.mock('../../platform/clipboard', () => ({ writeClipboard: jest.fn(async () => true) }));
// Accepts each confirmation at once. Tests that need to see a dialog use the `alert` stub and
// `answerDialog` instead.
jest.mock('../../platform/confirm', () => ({ confirm: async () => true }));
jest.mock('../../platform/contacts', () => ({ readContacts: async () => [] }));
jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
jest.mock('../../platform/kakaoShare', () => ({ shareKakaoMessage: jest.fn(async () => {}) }));
jest.mock('../../platform/links', () => ({
  openAppSettings: jest.fn(async () => {}),
  openOutside: jest.fn(async () => {}),
}));
jest.mock('../../platform/shareSheet', () => ({ shareText: jest.fn(async () => true) }));
jest.mock('../../platform/permissions', () => ({
  // A request for a permission succeeds at once, whereas each test can choose the result of
  // `checkPermission`. With "denied" there, a test takes the path that asks the user first.
  requestPermission: async () => 'granted',
  checkPermission: jest.fn(),
}));
jest.mock('../../platform/location', () => ({ currentPosition: jest.fn() }));

/**
 * Carries an outdated token and a second parameter, so that a test can see the token replaced
 * while `isFrom=b` survives.
 */
const address = `${AppConfig.webUrl}/events/a/?token=old&isFrom=b`;
const foreign = 'https://elsewhere.example/';
/**
 * The keys serve as route names, as arguments of `open` and as titles of the parameterized tests.
 */
const hosts: Record<string, ComponentType> = { WebScreen, WebScreenV2, WebEventPage };
const product = { screen: 'ProductDetailScreen', prop: { itemId: 'a' } };
/**
 * Builds a command that the page gives by changing its URL: a marker, then the argument as encoded
 * JSON. An empty object still counts as an argument, so `command('#pop.', {})` yields
 * `#pop.%7B%7D`.
 */
const command = (marker: string, argument?: object) =>
  marker + (argument ? encodeURIComponent(JSON.stringify(argument)) : '');

beforeEach(() => {
  // Forgets the recorded calls but keeps the implementations. The results that an earlier test
  // chose for the two stubs below would therefore remain without the new defaults.
  jest.clearAllMocks();
  jest.mocked(checkPermission).mockResolvedValue('granted');
  jest.mocked(currentPosition).mockResolvedValue({ latitude: 37, longitude: 127 } as never);
  // Has to come before a host is rendered, because timers started with the real clock wouldn't
  // react to `advanceTimersByTimeAsync`.
  jest.useFakeTimers();
  AuthStore.setToken('secret');
  UserStore.changeUserInfo({ _id: 'user', needsLogin: false });
  ItemStore.setIsLoadingItemScreen(false);
});
afterEach(() => jest.useRealTimers());

/**
 * Renders a host on top of `Home` and `List`, lets it settle and reports its first page as loaded.
 * The two extra names are further screens that a host may open. `extraParams` are merged into the
 * route's params beside `eventPageMapping`.
 */
async function open(name: string, redirectUrl = address, extraParams: object = {}) {
  const params = { eventPageMapping: { redirectUrl }, ...extraParams };
  const page = renderHostInTest(name, hosts[name]!, params, [
    'OrderMain',
    'SelfAuthenticationScreen',
  ]);
  // The async variant also lets promise callbacks run between the timers, which the hosts'
  // asynchronous steps need.
  await act(() => jest.advanceTimersByTimeAsync(600));
  page.goTo(page.webView().source.uri);
  // Empties the array in place. Tests hold a reference to this same array, so a new array would
  // leave them with the old one.
  page.messages.length = 0;
  // An object travels as a message of the page, while a string is appended to the page's address
  // and arrives as a navigation. Both then get 100 ms to take effect, so a test can check the
  // result directly after awaiting this.
  const sendMessage = async (message: object | string) => {
    if (typeof message === 'object') await page.sendMessage(message);
    else page.goTo(page.webView().source.uri + message);
    await act(() => jest.advanceTimersByTimeAsync(100));
  };
  // The later property replaces the `sendMessage` of the rendered page by the one that waits.
  return { ...page, sendMessage };
}

const home = ['Home'];
const list = [...home, 'List'];
/**
 * The stack after a host has opened a product: `opened('WebScreen')` is `Home`, `List`,
 * `WebScreen`, `ProductDetailScreen`.
 */
const opened = (name: string) => [...list, name, 'ProductDetailScreen'];

// Each row holds a label, the host, what the page sends and the stack expected afterwards. The
// starting stack is `Home`, `List` and the host, so closing one screen leaves `list` and closing
// two leaves `home`. A `pop` message without a number closes one screen, but the `#pop.` command
// closes two. `WebEventPage` reacts to a `#push.` command yet ignores a `push` message, so the two
// channels aren't interchangeable.
test.each<[string, string, object | string, string[]]>([
  [
    'a push message opens a screen',
    'WebScreen',
    { type: 'push', data: product },
    opened('WebScreen'),
  ],
  [
    'a replace message replaces the page',
    'WebScreen',
    { type: 'replace', data: product },
    [...list, 'ProductDetailScreen'],
  ],
  ['a pop message closes the page', 'WebScreen', { type: 'pop', data: {} }, list],
  [
    'a pop message can close several screens',
    'WebScreen',
    { type: 'pop', data: { number: 2 } },
    home,
  ],
  ['a pop command closes two screens', 'WebScreen', command('#pop.', {}), home],
  ['a push command opens a screen', 'WebScreen', command('#push.', product), opened('WebScreen')],
  [
    'a pushToItemScreen command opens a product',
    'WebScreen',
    command('#pushToItemScreen.', product),
    opened('WebScreen'),
  ],
  [
    'a navigate command to the home screen closes the page',
    'WebScreen',
    command('#navigate.', { screen: 'MainALargeCategoryTabNavigator' }),
    list,
  ],
  [
    'a pushToItemScreen message opens a product',
    'WebScreenV2',
    { type: 'pushToItemScreen', data: product },
    opened('WebScreenV2'),
  ],
  ['a goBack command closes the page', 'WebScreenV2', '#goBack', list],
  [
    'a push command opens a screen',
    'WebEventPage',
    command('#push.', product),
    opened('WebEventPage'),
  ],
  [
    'a pushToItemScreen command opens a product',
    'WebEventPage',
    command('#pushToItemScreen.', product),
    opened('WebEventPage'),
  ],
  [
    'a push message is ignored',
    'WebEventPage',
    { type: 'push', data: product },
    [...list, 'WebEventPage'],
  ],
  [
    'a replace command is ignored',
    'WebEventPage',
    command('#replace.', product),
    [...list, 'WebEventPage'],
  ],
])('%s (%s)', async (_label, name, message, screens) => {
  const { sendMessage, ...page } = await open(name);
  await sendMessage(message);
  expect(page.screens()).toEqual(screens);
});

test.each(Object.keys(hosts))('%s sends the session only to our own pages', async (name) => {
  const { sendMessage, ...page } = await open(name);
  // The address started with `token=old`. The current token has taken its place and the other
  // parameter is unchanged.
  expect(page.webView().source.uri).toContain('token=secret&isFrom=b');
  await sendMessage({ type: 'ready' });
  expect(page.messages).toContainEqual({
    type: 'userInitialSetting',
    data: expect.objectContaining({ _id: 'user', token: 'secret' }),
  });
  // From here on, the host shows a page of another website. The list is emptied because the
  // `ready` above was answered, and the final check must count only replies to the foreign page.
  page.goTo(foreign);
  page.messages.length = 0;
  await sendMessage({ type: 'ready' });
  await sendMessage({ type: 'push', data: product });
  page.goTo(`${foreign}#gpsPermission.`);
  page.goTo(foreign + command('#push.', product));
  // The two direct calls of `goTo` don't wait as `sendMessage` does. Without this pause, the
  // checks could pass before a forbidden reaction had time to happen.
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(page.messages).toEqual([]);
  expect(page.screens()).toEqual([...list, name]);
});

test("a reloaded page doesn't repeat its last command", async () => {
  const { sendMessage, ...page } = await open('WebScreen');
  await sendMessage(command('#push.', product));
  // Returns from the product to the event page, whose address still ends with the `#push.`
  // command.
  act(() => navigationRef.goBack());
  await act(() => jest.advanceTimersByTimeAsync(600));
  // Simulates the loss of the web view's render process, after which the page loads again. If the
  // command were run a second time, the product screen would be back on the stack.
  act(() => page.webView().onRenderProcessGone({ nativeEvent: {} }));
  page.goTo(page.webView().source.uri);
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(page.screens()).toEqual([...list, 'WebScreen']);
});

test("sends the user's data to an event page once for each user", async () => {
  const { sendMessage, messages, ...page } = await open('WebScreen');
  // Reads the shared array anew at each call, so the result includes messages that arrived since
  // the last check.
  const users = () =>
    (messages as { type: string; data: { _id: string } }[])
      .filter(({ type }) => type === 'userInitialSetting')
      .map(({ data }) => data._id);
  await sendMessage({ type: 'ready' });
  // A page may report `ready` repeatedly. The list still holds a single entry for `user`
  // afterwards.
  await sendMessage({ type: 'ready' });
  expect(users()).toEqual(['user']);
  // Changes the token and the user together, as a sign-in does. The page is then loaded again and
  // reports `ready`, which brings one more message, for `member`.
  act(() => {
    AuthStore.setToken('of a member');
    UserStore.changeUserInfo({ _id: 'member' });
  });
  page.goTo(page.webView().source.uri);
  await sendMessage({ type: 'ready' });
  expect(users()).toEqual(['user', 'member']);
});

test('sends no session to an event page of another website', async () => {
  const { source } = (await open('WebScreen', `${foreign}?token=old&isFrom=b`)).webView();
  // The old token is removed and no new one is added, while the harmless parameter stays. The
  // header is checked separately because it could carry the session even if the address didn't.
  expect(source.uri).toBe(`${foreign}?isFrom=b`);
  expect(source.headers.Authorization).toBeUndefined();
});

test("asks for consent before sending the user's location if the permission isn't granted yet", async () => {
  jest.mocked(checkPermission).mockResolvedValue('denied');
  const { sendMessage, messages } = await open('WebScreen');
  await sendMessage('#gpsPermission.');
  // Nothing may reach the page while the dialog is open. The position follows after the consent,
  // since the stub of `requestPermission` then grants the access.
  expect(messages).toEqual([]);
  await answerDialog('동의');
  expect(messages.at(-1)).toMatchObject({ data: { latitude: 37 } });
});

test("sends the user's location without a dialog if the permission is granted", async () => {
  const { sendMessage, messages } = await open('WebScreen');
  await sendMessage('#gpsPermission.');
  expect(messages.at(-1)).toEqual({
    type: 'gpsDataSetting',
    data: { latitude: 37, longitude: 127 },
  });
  expect(alert).not.toHaveBeenCalled();
});

test('passes the back key to a page that wants to handle it', async () => {
  const { sendMessage, ...page } = await open('WebScreen');
  await sendMessage({
    type: 'ready',
    data: { webscreenOptions: { hardwareBackPressEnabled: true } },
  });
  // A second `ready` message without options changes nothing.
  await sendMessage({ type: 'ready' });
  // The option from the first `ready` is still in force, so the key becomes a message and the
  // three screens `Home`, `List` and the host remain.
  page.pressBack();
  expect(page.messages.at(-1)).toEqual({ type: 'hardwareBackPress', data: {} });
  expect(page.screens()).toHaveLength(3);
});

test('shares the link that the page provides, or a new link if the page provides none', async () => {
  const share = { shareType: 'Wempa_a', title: '웹툰', description: '재밌어요' };
  const first = await open('WebScreen');
  await first.sendMessage({ type: 'linkShare', data: share });
  // The data has no `payload.link`, so the text ends with a link made by the app. The pattern
  // checks just its beginning, because the rest isn't fixed here.
  expect(shareText).toHaveBeenLastCalledWith(expect.stringMatching(/^웹툰\n재밌어요 \nhttp/));
  const second = await open('WebScreenV2');
  await second.sendMessage({
    type: 'share',
    data: { ...share, payload: { link: 'https://a.example' } },
  });
  // With a link in the payload, the whole text is known and compared exactly, including its line
  // breaks.
  expect(shareText).toHaveBeenLastCalledWith('웹툰\n재밌어요 \n\n링크: https://a.example\n');
});

// Each row holds the button's text, the method requested from the backend, the stub that must
// receive the result and the expected first argument.
test.each<[string, string, jest.Mock, unknown]>([
  ['링크 복사', 'copyLink', jest.mocked(writeClipboard), `${AppConfig.shortLinkUrl}/copyLink`],
  ['더보기', 'moreView', jest.mocked(shareText), `같이 해요 ${AppConfig.shortLinkUrl}/moreView`],
  [
    '카카오톡',
    'kakao',
    jest.mocked(shareKakaoMessage),
    expect.objectContaining({
      templateId: 'invitation',
      templateArgs: { userName: '김주미', path: 'kakao' },
      serverCallbackArgs: { userId: 'user', shareType: 'event' },
    }),
  ],
])('the button "%s" shares the link of an event', async (button, method, send, sent) => {
  UserStore.changeUserInfo({ userName: '김주미' });
  const shareLink = { message: '같이 해요', templateId: 'invitation', shareType: 'event' };
  const shareLinkSpy = jest
    .spyOn(BackendApis, 'getViralDynamicLink')
    .mockImplementation(async (_code, type) => ({
      status: 200,
      data: { ...shareLink, link: `${AppConfig.shortLinkUrl}/${type}` },
    }));
  const { sendMessage } = await open('WebScreen');
  await sendMessage(command('#openBottomShareSheet.', { code: 'summer' }));
  await press(button);
  // Compares the code and the method and leaves out any further arguments.
  expect(shareLinkSpy.mock.lastCall!.slice(0, 2)).toEqual(['summer', method]);
  expect(send.mock.lastCall![0]).toEqual(sent);
  if (method === 'copyLink') expect(ToastStore.toasts[0]!.content).toContain('같이 해요');
  // Repeats the press with a failing backend. The count of one below belongs to the first press,
  // so it proves that the failure sent nothing more.
  shareLinkSpy.mockResolvedValue({ status: 500 });
  await press(button);
  expect(send).toHaveBeenCalledTimes(1);
  expect(alert).toHaveBeenCalledWith('', '공유에 실패했어요. 잠시 후 다시 시도해주세요.');
});

test('shows an alert if the search for friends fails', async () => {
  jest.spyOn(UserStore, 'uploadLuckyBoxEventContacts').mockResolvedValue({ status: 500 });
  const { sendMessage } = await open('WebEventPage');
  await sendMessage('#uploadContacs');
  // The answer to the upload isn't shown within the 100 ms that `sendMessage` waits, so the test
  // allows another second.
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(alert).toHaveBeenCalledWith('', expect.stringContaining('친구를 찾지 못했어요'));
});

test.each([
  ['puts a product into the cart if the user stays on the page', 'waits', 1],
  ['leaves the cart empty if the user opens another screen while the product loads', 'goes on', 0],
])('%s', async (_label, does, inCart) => {
  // Lets the test decide when the product arrives. The promise runs its callback immediately, so
  // `arrive` already holds `resolve` when the request is made; the empty function is just a
  // starting value.
  let arrive = (_item: object) => {};
  const item = new Promise<object>((resolve) => {
    arrive = resolve;
  });
  jest.spyOn(BackendApis, 'getItemInfoV2').mockReturnValue(item as never);
  OrderStore.setCurrentUserOrdersList([]);
  // A ratio of 0 gives practically all orders to the shared sellers, since `Math.random() <= 0`
  // holds only for exactly 0. The list has one entry, so index 0 is drawn and the expected seller
  // is `neighbour`, not `farm`.
  const sellerInfo = { sellerId: 'farm', sharedSellerIds: ['neighbour'], orderRatio: 0 };
  const { sendMessage } = await open('WebEventPage');
  const props = { itemId: 'a', eventPageMapping: 'event', invitorId: 'friend' };
  await sendMessage(command('#toOrderMain.', { props }));
  // Covers the event page while the request is still pending. `fillCartFromPage` then finds the
  // page no longer in front and returns before it touches the cart.
  if (does === 'goes on') await sendMessage(command('#push.', product));
  // Delivers the product inside `act`, so that the waiting code fills the cart and navigates
  // before the checks.
  await act(async () =>
    arrive({
      _id: 'a',
      itemTitle: '사과',
      purchaseLimits: { max: 2 },
      shippingInfo: { shippingFee: 3000 },
      sellerInfo,
      optionsInfo: {
        optionNames: ['색'],
        optionPrices: [{ teamPurchasePrice: 7000, individualPurchasePrice: 9000 }],
      },
    }),
  );
  const cart = OrderStore.currentUserOrdersList;
  // `inCart` is the expected number of rows: 1 gives a single row with quantity 1, and 0 gives an
  // empty array.
  expect(
    cart.map(({ quantity, itemInfo }) => [quantity, itemInfo.itemTitle, itemInfo.sellerId]),
  ).toEqual(Array(inCart).fill([1, '사과', 'neighbour']));
  if (inCart)
    expect(cart[0]!.itemInfo).toMatchObject({
      invitorId: 'friend',
      purchaseLimits: { max: 2 },
      shippingInfo: { shippingFee: 3000 },
      characteristicItem: { viralEngineType: 'event' },
    });
  // One piece at the individual price of 9000. Neither the team price of 7000 nor the shipping fee
  // of 3000 enters this total.
  if (inCart) expect(cart[0]!.totalPrice).toBe(9000);
  const last = inCart ? 'OrderMain' : 'ProductDetailScreen';
  expect(navigationRef.getCurrentRoute()!.name).toBe(last);
});

test('invites a friend by a text message that lists the five best gifts', async () => {
  UserStore.changeUserInfo({ userName: '김주미' });
  const link = `${AppConfig.shortLinkUrl}/gift`;
  const shareLinkSpy = jest.spyOn(BackendApis, 'getViralDynamicLink');
  shareLinkSpy.mockResolvedValue({ status: 200, data: { link } });
  // Six gifts in mixed order, one more than the message may list. A higher tier is better, so tier
  // 1 must be dropped.
  const selectedItemList = [3, 1, 6, 2, 5, 4].map((tier) => ({ tier, itemTitle: `선물 ${tier}` }));
  const note = jest.spyOn(BackendApis, 'showedAndroidGiftEventModal');
  note.mockResolvedValue(undefined as never);
  const { sendMessage } = await open('WebEventPage');
  const box = command('#sendLuckyBox.', {
    docId: 'box',
    receiverName: '이웃',
    receiverPhoneNumber: '0109',
    selectedItemList,
  });
  await sendMessage(box);
  // The text message app may open only after the user has confirmed the dialog.
  expect(openOutside).not.toHaveBeenCalled();
  await answerDialog('메시지 앱 누르기');
  expect(shareLinkSpy).toHaveBeenCalledWith('luckyBoxEvent', 'copyLink', 'box');
  const [address] = jest.mocked(openOutside).mock.calls[0]!;
  // The body must be fully encoded. A raw space, `&`, `#`, `?` or `+` could cut the text short or
  // change it when the messaging app reads the address.
  expect(address).toMatch(/^sms:0109\?body=[^\s&#?+]+$/);
  const decodedAddress = decodeURIComponent(address);
  expect(decodedAddress).toContain('김주미님이 따뜻한 마음을 담아 이웃님께');
  expect(decodedAddress).toContain(link);
  // The gifts appear in ascending order of their tiers, 2 to 6, although they were sent as 3, 1,
  // 6, 2, 5, 4.
  expect(decodedAddress.match(/- 선물 \d/g)).toEqual(
    [2, 3, 4, 5, 6].map((tier) => `- 선물 ${tier}`),
  );

  // For further invitations, no alert appears.
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // The same command now opens the messaging app without a dialog. Both the alert and
  // `showedAndroidGiftEventModal` therefore stay at one call, while `openOutside` reaches two.
  await sendMessage(box);
  expect(openOutside).toHaveBeenCalledTimes(2);
  expect(note).toHaveBeenCalledTimes(1);
  expect(alert).toHaveBeenCalledTimes(1);
});

test('opens the event page after the phone book was uploaded', async () => {
  const answered = { status: 200, data: {} } as never;
  const upload = jest.spyOn(UserStore, 'uploadLuckyBoxEventContacts').mockResolvedValue(answered);
  jest.spyOn(BackendApis, 'createLuckyBoxTeamInfo').mockResolvedValue(answered);
  const shareLinkSpy = jest.spyOn(BackendApis, 'getEventPageMapping');
  shareLinkSpy.mockResolvedValue({ status: 200, data: { redirectUrl: `${AppConfig.webUrl}/box` } });
  const { sendMessage, ...page } = await open('WebEventPage');
  await sendMessage('#uploadContacs');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(alert).not.toHaveBeenCalled();
  expect(upload).toHaveBeenCalledTimes(1);
  expect(shareLinkSpy).toHaveBeenCalledWith('luckyBoxEvent');
  // The new event page is pushed above the old one, hence the same name twice.
  expect(page.screens()).toEqual([...list, 'WebEventPage', 'WebEventPage']);
});

test('tells the page that the permission to count steps was granted', async () => {
  const { sendMessage, messages } = await open('WebScreen');
  await sendMessage({ type: 'physicalPermission' });
  // The page asks for the permission and the stub of `requestPermission` answers "granted".
  expect(messages.at(-1)).toMatchObject({ type: 'permissionGranted' });
});

test('sends the advertising id, unless the user limits ad tracking', async () => {
  const { sendMessage, messages } = await open('WebScreen');
  await sendMessage({ type: 'getIFA' });
  expect(messages.at(-1)).toEqual({ type: 'ifa', data: { ifa: expect.any(String) } });
  messages.length = 0;
  // Overrides a single call, so the limit applies to the next request alone. The list was emptied
  // before, which makes an empty list mean that the page got no reply at all.
  jest
    .spyOn(OfferwallAdManager, 'getAdId')
    .mockResolvedValueOnce({ isAdTrackingLimited: true, ifa: 'id' } as never);
  await sendMessage({ type: 'getIFA' });
  expect(messages).toEqual([]);
});

test('stores the `journeyBlock` that the page sends when it opens a product', async () => {
  const { sendMessage } = await open('WebScreen');
  const data = { ...product, payload: { journeyBlock: 'CheckIn_event' } };
  await sendMessage({ type: 'navigate', data });
  // The value travels in the `payload` beside the target screen and ends up in the store, where
  // code outside the event page can read it.
  expect(ItemStore.journeyBlock).toBe('CheckIn_event');
});

test('opens the system settings if access to the contacts is blocked', async () => {
  jest.mocked(checkPermission).mockResolvedValue('blocked');
  jest.spyOn(PermissionsUtils, 'checkContactsPermission').mockResolvedValueOnce('blocked');
  // Resolves to nothing, so no further event page can open. The test checks only that the page was
  // requested despite the blocked contacts.
  const shareLinkSpy = jest.spyOn(BackendApis, 'getEventPageMapping').mockResolvedValue(undefined);
  const { sendMessage } = await open('WebEventPage');
  await sendMessage('#uploadContacs');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // The first argument of `alert` is the title, so index 1 is the text.
  expect(jest.mocked(alert).mock.lastCall![1]).toContain('접근 허용이 필요');
  await answerDialog('확인');
  expect(openAppSettings).toHaveBeenCalledTimes(1);
  expect(shareLinkSpy).toHaveBeenCalledWith('luckyBoxEvent');
});

test("tells the page why the user's location is unavailable", async () => {
  // The permission is granted by default, so the failure comes from the position itself. Its
  // `code` and `message` reach the page as `errorCode` and `errorMessage`.
  jest.mocked(currentPosition).mockRejectedValue({ code: 3, message: 'too slow' });
  const { sendMessage, messages } = await open('WebScreen');
  await sendMessage('#gpsPermission.');
  expect(messages.at(-1)).toMatchObject({ data: { errorCode: 3, errorMessage: 'too slow' } });
});

/**
 * Opens the share sheet on `WebEventPage` and leaves the choice of a button to the test. The link
 * is stubbed first, because the sheet may need it as soon as a button is pressed.
 */
async function openGiftSharing() {
  const link = `${AppConfig.shortLinkUrl}/gift`;
  jest
    .spyOn(BackendApis, 'getViralDynamicLink')
    .mockResolvedValue({ status: 200, data: { link, templateId: 'gift' } });
  const { sendMessage } = await open('WebEventPage');
  await sendMessage(command('#openBottomShareSheet.', { code: 'gift' }));
}

test('sends no `serverCallbackArgs` when `WebEventPage` shares a link through KakaoTalk', async () => {
  await openGiftSharing();
  await press('카카오톡');
  const [message] = jest.mocked(shareKakaoMessage).mock.calls[0]!;
  expect(message).toMatchObject({ templateId: 'gift' });
  // `WebScreen` does send these arguments in the table of share buttons above, so the two hosts
  // must be kept apart here.
  expect(message.serverCallbackArgs).toBeUndefined();
});

test("shares nothing through KakaoTalk once Kakao's quota is used up", async () => {
  await openGiftSharing();
  // The toggle changes while the sheet is already open. The quota must therefore also be respected
  // when it runs out after the sheet appeared.
  act(() => UserStore.setToggles([{ kakaoLinkQuotaLimit: true }]));
  await press('카카오톡');
  expect(shareKakaoMessage).not.toHaveBeenCalled();
});

test.each([
  ['signs in is asked to verify their identity', true, 'SelfAuthenticationScreen'],
  ['fails to sign in stays on the event page', false, 'WebScreen'],
])('a guest who %s', async (_label, isSignedIn, name) => {
  jest.spyOn(kakaoSignIn, 'useKakaoSignIn').mockReturnValue({
    isSigningIn: false,
    // Ends the sign-in at once with the result from the row. The check inside fails the test if
    // the host passes another `logLocation`.
    signIn: async ({ logLocation, onEnd }) => {
      expect(logLocation).toBe('quickLinkDailyCheckInLogIn');
      onEnd?.(isSignedIn, false);
    },
  });
  // `WebScreen` also opens for guests, so the page itself can ask for the sign-in.
  UserStore.changeUserInfo({ needsLogin: true });
  UserStore.setToggles([{ onSelfAuthenticationScreen: true }]);
  const { sendMessage } = await open('WebScreen');
  await sendMessage('#openLoginModal.');
  await press('카카오톡으로 3초만에 계속하기');
  expect(navigationRef.getCurrentRoute()!.name).toBe(name);
  // Gives the sign-in dialog time to disappear, which it must do after a failure as well.
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.queryByText('카카오톡으로 3초만에 계속하기')).toBeNull();
});

test.each([
  ['that were stored before the sign-up', { shareType: 'before the sign-up' }],
  ['of the current visit', undefined],
])('sends the event page the link params %s', async (_label, before) => {
  // In the second row this stores `undefined`, which also removes anything left over from another
  // test.
  UserStore.setUserIsFrom(before);
  const params = { shareType: 'of this visit' };
  // The link params sit under the key `params` within the route's params, since that is where
  // `WebScreenV2` reads them.
  const { sendMessage, messages } = await open('WebScreenV2', address, { params });
  await sendMessage({ type: 'ready' });
  const routeParams = before ?? params;
  expect(messages).toContainEqual(
    expect.objectContaining({ data: expect.objectContaining({ routeParams }) }),
  );
  // Sending the params consumes the stored ones, so they can't be sent again with a later event.
  expect(UserStore.userIsFrom).toBeUndefined();
});

test('opens the identity verification and returns to the event afterwards', async () => {
  const { sendMessage, ...page } = await open('WebScreen');
  await sendMessage('#openAuthenticationModal.');
  await press('간편 본인인증 하러가기');
  const { name, params } = navigationRef.getCurrentRoute()!;
  expect(name).toBe('SelfAuthenticationScreen');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // The event page now lies beneath another screen and may count as hidden. Without the option,
  // the query could miss a dialog that is still open there.
  expect(screen.queryByText('간편 본인인증 하러가기', { includeHiddenElements: true })).toBeNull();
  // Plays the part of the verification screen by calling the callback that the host passed to it
  // in the route's params.
  act((params as { onSuccess: () => void }).onSuccess);
  expect(page.screens()).toEqual([...list, 'WebScreen']);

  // Closing the dialog keeps the event page open.
  await sendMessage('#openAuthenticationModal.');
  await press('닫기');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.queryByText('간편 본인인증 하러가기')).toBeNull();
  expect(page.screens()).toEqual([...list, 'WebScreen']);
});

// In the second row the page must hear of the missing permission, even though the stub of
// `requestPermission` would answer "granted".
test.each([
  ['granted', 'initCompleted'],
  ['denied', 'inSufficientPermission'],
] as const)(
  'when the permission to count steps is "%s", the web page gets the message "%s"',
  async (permission, type) => {
    jest.mocked(checkPermission).mockResolvedValue(permission);
    const { sendMessage, messages } = await open('WebScreen');
    await sendMessage({ type: 'initStepCounter' });
    expect(messages.at(-1)).toMatchObject({ type });
  },
);

test('an event for members closes if the user is a guest', async () => {
  UserStore.changeUserInfo({ needsLogin: true });
  const params = { eventPageMapping: { redirectUrl: address } };
  // Can't use `open`, which reads the web view's address: a guest isn't admitted, so `WebScreenV2`
  // renders no web view.
  const page = renderHostInTest('WebScreenV2', WebScreenV2, params);
  await act(() => jest.advanceTimersByTimeAsync(600));
  expect(alert).toHaveBeenCalledTimes(1);
  expect(page.screens()).toEqual(list);
});

test('tells the page when its screen closes', async () => {
  const { sendMessage, messages } = await open('WebScreenV2');
  await sendMessage('#goBack');
  // The message must still reach the page although the command closes its screen.
  expect(messages).toContainEqual({ type: 'exit', data: {} });
});

test('a page can store link params for the pedometer, which opens after the sign-up', async () => {
  const { sendMessage } = await open('WebScreen');
  await sendMessage(command('#pemziLoginModal.', { prop: { shareType: 'walk' } }));
  // `getByText` throws if the text is missing, so this line is itself a check that the dialog is
  // shown.
  screen.getByText('돈버는 만보기 토브카!');
  expect(UserStore.userIsFrom).toEqual({ shareType: 'walk' });
});

test('in the test group, AdMob shows webtoon ads and AppLovin shows all other ads', async () => {
  const appLovinSpy = jest.spyOn(AppLovinAdManager, 'showAd').mockResolvedValue();
  const adMobSpy = jest.spyOn(AdMobAdManager, 'showAd').mockResolvedValue(undefined as never);
  // Sets the toggles that put the user into the test group. Both ad managers are replaced by
  // spies, so no ad is loaded.
  UserStore.setToggles([{ admobWempa0624: true, abRatio: [0, 100] }]);
  const { sendMessage } = await open('WebScreen');
  const ad = { adType: 'rewarded', placement: 'EGG' };
  await sendMessage({ type: 'showRewardedAd', data: { ...ad, product: 'WEMPA' } });
  // Only `product` differs between the two messages. With `WEMPA` the ad goes to AdMob, and
  // AppLovin isn't called.
  expect([adMobSpy, appLovinSpy].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  await sendMessage({ type: 'showRewardedAd', data: ad });
  expect(appLovinSpy.mock.calls).toEqual([['rewarded', 'EGG']]);
});

test('shows the hidden status bar again when the page closes', async () => {
  const hide = jest.spyOn(StatusBar, 'setHidden');
  const { sendMessage } = await open('WebScreen');
  await sendMessage({ type: 'statusBarStatus', data: { hidden: true } });
  // Exactly one call so far, so the later call with `false` must come from the unmounting.
  expect(hide.mock.calls).toEqual([[true]]);
  screen.unmount();
  expect(hide).toHaveBeenLastCalledWith(false);
});
