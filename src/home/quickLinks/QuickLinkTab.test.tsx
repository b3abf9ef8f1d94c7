/*
 * Draws `QuickLinkTab` against a test backend and checks where taps lead, what guests see instead,
 * and how notifications and toggles change the links. Tests that need special toggles or responses
 * set them up before `open`, which signs in and loads the toggles before drawing. One test calls
 * `openPMFLink` directly, without drawing anything.
 */
import { act, screen, waitFor, within } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { AppConfig } from '../../config/AppConfig';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen, waitForScreen } from '../../navigation/screensInTest';
import * as dialogs from '../../platform/dialogs';
import { press } from '../../platform/pressInTest';
import { AuthStore } from '../../stores/AuthStore';
import { MainStackStore } from '../../stores/MainStackStore';
import { ModalStore } from '../../stores/ModalStore';
import { signInForTest } from '../../stores/signInForTest';
import { UserStore } from '../../stores/UserStore';
import { Badge } from '../../ui/pictures/Badge';
import { openPMFLink } from './pmfLinks';
import { QuickLinkTab } from './QuickLinkTab';

const backend = testBackend();
// Puts back spied functions such as `dialogs.alert`, so that a mock doesn't reach the next test.
afterEach(() => jest.restoreAllMocks());

/**
 * Navigation works only to registered routes, so a test that follows a link to another screen
 * needs its name here.
 */
const targets = [
  'BestDealScreen',
  'Drama',
  'GrovioMain',
  'Jolvy',
  'KeshoScreen',
  'LokriScreen',
  'MainBottomTabNavigator',
  'PemziScreen',
  'ReviewGatherScreen',
  'TreasureHuntWeb',
  'WebScreen',
  'WebviewScreen',
];
/**
 * `prepare` runs after the sign-in and the toggles but before drawing, which lets a test wait for
 * store values the first render should see.
 */
async function open(userFields: object, prepare = async () => {}) {
  await signInForTest(backend, userFields);
  await UserStore.loadToggles();
  await prepare();
  const otherScreens = Object.fromEntries(targets.map((name) => [name, null]));
  await openScreen({ Home: QuickLinkTab, ...otherScreens });
}
/**
 * Ignores whatever precedes the given end, so the expectations don't depend on the base URL.
 */
const endingWith = (address: string) => ({ url: expect.stringMatching(`${address}$`) });
const eventPage = (eventPageName: string, urlSuffix = '') => ({
  eventPageMapping: { eventPageName, redirectUrl: expect.stringContaining(urlSuffix) },
});

test('quick links open their services for a member', async () => {
  await open({});
  // Each row holds the label, the route it should open and the parameters to expect.
  for (const [text, name, params] of [
    ['타임특가', 'WebviewScreen', endingWith('/deals/time-deal')],
    ['출석체크', 'WebScreen', eventPage('dailyCheckIn', 'journeyBlock=WebScreen_QuickLinkTab')],
    ['그로비오', 'GrovioMain', { isAlreadyExist: false }],
    ['양파게임', 'TreasureHuntWeb', eventPage('watermelon')],
    ['토브카', 'PemziScreen', {}],
    ['케쇼', 'KeshoScreen', {}],
    ['웸파', 'WebScreen', eventPage('wempa', 'journeyBlock=Wempa_QuickLinkTab')],
    ['두뇌훈련', 'Jolvy', {}],
    ['로크리', 'LokriScreen', { path: '/lokri/main' }],
    ['빔자', 'WebviewScreen', endingWith('/vimza')],
    ['숏드라마', 'Drama', {}],
    ['팀구매', 'MainBottomTabNavigator', { screen: 'MainCImminentScreen' }],
    ['구매후기', 'ReviewGatherScreen', {}],
    ['최저가', 'WebviewScreen', endingWith('/deals/price-lab/home')],
  ] as const) {
    await press(text);
    await waitForScreen(name, params);
    // Returns to the quick links, where the next row's label has to be pressed.
    await act(async () => navigationRef.goBack());
  }
});

test('asks guests to sign up for services that are for members only', async () => {
  await open({ needsLogin: true });
  const invitations = () => [
    MainStackStore.showCheckInSignUpNudge,
    MainStackStore.showPedometerSignUpNudge,
    ModalStore.loginModalState.visible && ModalStore.loginModalState.type,
  ];
  // The rows build on each other: nudges set by earlier taps stay set, so the second row still
  // expects the first one. Changing the order would change the expected values.
  for (const [text, expected] of [
    ['출석체크', [true, false, false]],
    ['토브카', [true, true, false]],
    ['양파게임', [true, true, 'NonSignUpUserCoupon']],
    ['로크리', [true, true, 'NonSignUpLokri']],
    ['웸파', [true, true, 'NonSignUpUserCoupon']],
  ] as const) {
    await press(text);
    expect(invitations()).toEqual(expected);
  }
  expect(navigationRef.getCurrentRoute()!.name).toBe('Home');
  // Its offer isn't among the three values above, so the test looks for text on the screen.
  await press('그로비오');
  await screen.findByText('농작물이 집으로 배송돼요!');
});

test('shows a badge on links with news', async () => {
  const news = [{ type: 'grovio', value: 'ping' }];
  const path = '/users/quicklink-notification-info';
  await backend.callLocalApi('rules', { path, body: { status: 200, data: news } });
  UserStore.setNeedToLoadQuickLinkNotificationInfo(true);
  await open({});
  // Runs in `act` so that the links are drawn again with the news before they are examined.
  await act(() => UserStore.loadQuickLinkNotificationInfo());
  await screen.findByRole('button', { name: '그로비오' });
  // Counts only badges inside the link's own button, so one on a neighbour can't satisfy the
  // check.
  const marked = (name: string) =>
    within(screen.getByRole('button', { name })).UNSAFE_queryAllByType(Badge).length;
  expect(['그로비오', '출석체크', '타임특가'].map(marked)).toEqual([1, 0, 0]);
});

test('logs which link was tapped', async () => {
  await open({});
  await press('케쇼');
  // The tap doesn't wait for its log request, so the test has to.
  const [pressed] = await backend.waitForRequests('/users/quick-link-click-log');
  expect(pressed!.body).toEqual({ text: '케쇼' });
});

test('shows a notice instead of the farming game while the game is closed', async () => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  const closed = { grovioGateOn: true, abRatio: [0, 100], alertTitle: '점검 중' };
  // Has to come before `open`, which loads the toggles.
  await backend.simulate('toggles', { toggles: [closed] });
  await open({});
  await press('그로비오');
  expect(alert.mock.lastCall?.[0]).toBe('점검 중');
  expect(navigationRef.getCurrentRoute()!.name).toBe('Home');
});

test('passes the session token only to our own services', () => {
  // The user id and the token contain characters with a meaning in query strings: unescaped, `&`
  // would start a new parameter and `+` could be read as a space.
  UserStore.changeUserInfo({ _id: 'me & you' });
  AuthStore.setToken('a+b');
  const navigation = { navigate: jest.fn() };
  // Returns the arguments of the latest `navigate` call, so each row is judged by its own address.
  const expectOpened = (url: string, flags: object) => {
    const toggle = { screen: 'WebviewScreen', props: { url, timer: 0 }, ...flags };
    openPMFLink(navigation as never, toggle as never, '&isFrom=here');
    return navigation.navigate.mock.lastCall;
  };
  const allFlags = { addUserId: true, addUserToken: true };
  const ownUrl = `${AppConfig.shopUrl}/assistant`;
  const foreignUrl = 'https://elsewhere.example/assistant';
  const id = 'userId=me%20%26%20you';
  // The own address gets the token only with `addUserToken`; the foreign one gets just the user
  // id, although both flags are set.
  for (const [url, flags, address] of [
    [ownUrl, allFlags, `${ownUrl}?${id}&userToken=a%2Bb&isFrom=here`],
    [ownUrl, { addUserId: true }, `${ownUrl}?${id}&isFrom=here`],
    [foreignUrl, allFlags, `${foreignUrl}?${id}&isFrom=here`],
  ] as const)
    expect(expectOpened(url, flags)).toEqual(['WebviewScreen', { url: address, timer: 0 }]);
});

test('sorts the services by priority if the toggle `alternativeAI` is on', async () => {
  const service = (text: string, priority: number) => ({
    isPMFToggle: true,
    toggleName: text,
    testName: text,
    isActive: true,
    abRatio: [0, 100],
    priority,
    text,
    screen: 'WebviewScreen',
    props: { url: `https://shop.example/${priority}` },
  });
  // Switches the sorting on but isn't a service itself, hence `isPMFToggle: false`.
  const alternatives = { ...service('alternativeAI', 0), isPMFToggle: false };
  const games = {
    isJolvyBrainTeaserQuickLinkOn: true,
    quickLinkTitle: '오늘의 퍼즐',
    abRatio: [0, 100],
  };
  // The services are listed against their priority, so links left in this order would fail the
  // test.
  const toggles = [alternatives, games, service('가전비서', 2), service('뷰티비서', 1)];
  await backend.simulate('toggles', { toggles });
  await open({});
  // Matches the two services by their shared ending and leaves out the game's title.
  const links = await screen.findAllByText(/비서$/);
  const names = links.map(({ props }) => props.children);
  expect(names).toEqual(['뷰티비서', '가전비서']);
  screen.getByText('오늘의 퍼즐');
  await press('가전비서');
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject(endingWith('/2'));
});

test('opens the beauty and fashion assistants if they are enabled for the user', async () => {
  const body = { status: 200, data: true };
  // Both answers must be in place before `open`, whose `prepare` step waits for the resulting
  // flags.
  for (const path of ['/pricelab/is-ai-beauty-user', '/pricelab/is-ai-fashion-user'])
    await backend.callLocalApi('rules', { path, body });
  await open({}, () =>
    waitFor(() => {
      expect(UserStore.isBeautyRecommendationCondition).toBe(true);
      expect(UserStore.isFashionRecommendationCondition).toBe(true);
    }),
  );
  for (const [text, page] of [
    ['뷰티비서', '/beauty'],
    ['패션비서', '/fashion'],
  ] as const) {
    await press(text);
    await waitFor(() =>
      expect(navigationRef.getCurrentRoute()!.params).toMatchObject(endingWith(page)),
    );
    await act(async () => navigationRef.goBack());
  }
});
