/*
 * Opens the ad sheet and the news sheet of the home against a test backend and checks when they
 * appear, where a tap leads and what hiding them records. The helpers prepare the responses, sign
 * in and set the current screen name before they open the sheet, because the sheet acts on what it
 * finds then. Tests and sheets meet in the shared stores: a test changes the screen name or the
 * popup queue there and reads `AutoPopupStore.shown` or the screen for the outcome.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import * as launchLink from '../links/launchLink';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { readServerClock } from '../stores/serverClock';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { AdBottomSheet } from './AdBottomSheet';
import { GreetingBannerSheet } from './imageSheet/GreetingBannerSheet';

const backend = testBackend();
// Takes back the spy on `getLaunchLink`, so that the link of one test can't hide the news in the
// next.
afterEach(() => jest.restoreAllMocks());

/** Sends a request only to give the app time to handle the previous response. */
const reloadUser = () => act(() => UserStore.loadUserInfo());

const offer = (landingUrl: string) => ({
  adType: 'PMF_BOTTOM_SHEET',
  mainText: '오늘의 순위',
  landingUrl,
});
/**
 * The rule has to exist before the sheet opens, or the request for the offer could get another
 * answer. The possible targets are registered as routes too, since a tap can only navigate to a
 * route that exists.
 */
async function openHome(landingUrl: string) {
  const path = '/assistant/bottomsheet';
  await backend.callLocalApi('rules', { path, body: { status: 200, data: offer(landingUrl) } });
  await signInForTest(backend);
  UserStore.setCurrentScreenName('추천');
  const targets = { BestDealScreen: null, GrovioMain: null, WebviewScreen: null };
  await openScreen({ Home: AdBottomSheet, ...targets });
}

// Each row holds the landing URL, the route it must open and the expected params. A web address
// leads to `WebviewScreen`, while the other values are themselves names of routes.
test.each([
  [
    'https://shop.example/sale',
    'WebviewScreen',
    { url: 'https://shop.example/sale', isInitiallyLoadedForPMF: true },
  ],
  ['GrovioMain', 'GrovioMain', { isAlreadyExist: false }],
  ['BestDealScreen', 'BestDealScreen', {}],
])('the daily offer opens %s', async (landingUrl, name, params) => {
  await openHome(landingUrl);
  await press('바로가기');
  await waitForScreen(name, params);
});

test("doesn't show an offer that arrives after the user has opened another tab", async () => {
  const path = '/assistant/bottomsheet';
  const body = { status: 200, data: offer('BestDealScreen') };
  // `hold` keeps the response back. The tab has to change after the request has reached the
  // backend and before the rules are cleared, otherwise the offer wouldn't arrive late.
  await backend.callLocalApi('rules', { path, body, hold: true });
  await signInForTest(backend);
  UserStore.setCurrentScreenName('추천');
  await openScreen({ Home: AdBottomSheet });
  await backend.waitUntilHeld(path);
  act(() => UserStore.setCurrentScreenName('식품'));
  await backend.clearRules();
  await act(() => backend.waitForRequests(path));
  // The popup is absent from the start, so the check below would pass too early without this extra
  // round trip.
  await reloadUser();
  expect(AutoPopupStore.shown).toBeUndefined();
});

test('shows no more offers after the user has hidden them for today', async () => {
  await openHome('BestDealScreen');
  await press('오늘 하루 그만 보기');
  await waitFor(() => expect(AutoPopupStore.shown).toBeUndefined());
  // Opening the sheet a second time stands for another visit on the same day. The single request
  // counted below comes from the first visit, so the second one didn't even ask for an offer.
  screen.unmount();

  await openScreen({ Home: AdBottomSheet });
  await reloadUser();
  expect(await backend.requests('/assistant/bottomsheet')).toHaveLength(1);
});

/**
 * Two entries, hence the counter `1 / 2 +` that the tests below look for.
 */
const news = [
  { screen: 'BestDealScreen', title: '순위' },
  { screen: 'CertainItemScreen', screenName: 'cozyHome', title: '집 꾸미기', vectorWeight: -1 },
];
/**
 * `userFields` become part of the signed-in user, for example `needsLogin` or `permanentMarks`.
 * Toggles and banners are loaded to the end before the sheet opens, so a missing sheet is due to
 * the user's state and not to data still on its way.
 */
async function openHomeWithNews(userFields: object) {
  const toggles = [{ MainRawBottomSheet: true }];
  await backend.simulate('toggles', { toggles });
  const data = news.map((each) => ({
    ...each,
    imageType: 'mainRBSheet',
    isRBSheetAvailable: true,
  }));
  await backend.callLocalApi('rules', {
    path: '/users/imagebanners/all',
    body: { status: 200, data },
  });
  await signInForTest(backend, userFields);
  await Promise.all([UserStore.loadToggles(), UserStore.loadImageBannersAll()]);
  act(() => {
    UserStore.setLoadedIsLeftUser(true);
    UserStore.setCurrentScreenName('추천');
  });
  await openScreen({ Home: GreetingBannerSheet, CertainItemScreen: null });
}

// Members and guests have separate marks. That is why a mark set as a guest doesn't hide the news
// from a member in a later test.
test.each([
  ['a member', false, 'mainRBSheetBlockedForToday'],
  ['a guest', true, 'mainRBSheetForNBBlocked'],
])('remembers that %s has hidden the news for today', async (_label, needsLogin, markName) => {
  await openHomeWithNews({ needsLogin });
  await press('오늘 그만보기');
  const body = expect.objectContaining({ permanentMarkType: markName });
  expect(await backend.waitForRequests('/users/log-permanent-marks')).toMatchObject([{ body }]);
});

test('a tap on a news banner marks the news as seen for today', async () => {
  await openHomeWithNews({});
  await screen.findByText('1 / 2 +');
  // The sheet is on page 1 of 2, so the banner of page 2 may count as hidden, and the query would
  // then skip it without this option.
  const [second] = screen.getAllByLabelText('집 꾸미기', { includeHiddenElements: true });
  await act(async () => fireEvent.press(second!));
  await waitForScreen('CertainItemScreen', { screenName: 'cozyHome' });
  expect(UserStore.userInfo.permanentMarks).toHaveProperty('mainRBSheetBlockedForToday');
});

test('keeps showing the news if the list of news becomes empty', async () => {
  await openHomeWithNews({});
  await screen.findByText('1 / 2 +');
  // Empties the list while the sheet is open. The counter must stay, so the open sheet can't
  // depend on the current list alone.
  act(() => UserStore.setImageRBSheets([]));
  expect(screen.getByText('1 / 2 +')).toBeTruthy();
});

const toProduct = () => UserStore.setCurrentScreenName('ProductDetailScreen');
const toHome = () => UserStore.setCurrentScreenName('추천');
// The columns are the popup, the label, how to open the home, what interrupts the visit and what
// starts the next one.
test.each([
  ['adSheet', 'left the home screen', () => openHome('BestDealScreen'), toProduct, toHome],
  ['imageSheet', 'left the home screen', () => openHomeWithNews({}), toProduct, toHome],
  [
    'adSheet',
    'scrolled',
    () => openHome('BestDealScreen'),
    AutoPopupStore.markInteraction,
    AutoPopupStore.resetInteraction,
  ],
  [
    'imageSheet',
    'scrolled',
    () => openHomeWithNews({}),
    AutoPopupStore.markInteraction,
    AutoPopupStore.resetInteraction,
  ],
] as const)(
  'postpones the popup `%s` to the next visit if the user has %s',
  async (greeting, _label, open, continueFrom, comeBack) => {
    toHome();
    // `quests` gets its turn first, so the sheet has to wait in the queue. Closing `quests` during
    // the interruption would make the sheet next, yet nothing may be shown until `comeBack` runs.
    AutoPopupStore.enqueue('quests');
    await open();
    await waitFor(() => expect(AutoPopupStore.waiting).toEqual([greeting]));
    act(continueFrom);
    act(() => AutoPopupStore.close('quests'));
    expect(AutoPopupStore.shown).toBeUndefined();
    act(comeBack);
    await waitFor(() => expect(AutoPopupStore.shown).toBe(greeting));
  },
);

/**
 * A day has 86,400,000 ms, so `daysAgo(1)` is the time 24 hours ago.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();
test.each<[string, boolean, object, string | undefined]>([
  [
    'hides the news sheet from a member who has hidden the sheet today',
    false,
    { mainRBSheetBlockedForToday: daysAgo(0) },
    undefined,
  ],
  [
    'shows the news sheet to a member who hid the sheet yesterday',
    true,
    { mainRBSheetBlockedForToday: daysAgo(1) },
    undefined,
  ],
  [
    'shows the news sheet to a member who has hidden the sheet today as a guest',
    true,
    { mainRBSheetForNBBlocked: daysAgo(0) },
    undefined,
  ],
  [
    'hides the news sheet from a member who has opened the app by a link',
    false,
    {},
    'zumivo://appLink/?itemId=apple',
  ],
])('%s', async (_label, areShown, permanentMarks, link) => {
  // The spy must be in place before the sheet opens and asks for the link. In the first three rows
  // the link is undefined, so the marks alone decide. The last row has no marks, so the link
  // decides.
  const launchLinkRequest = jest.spyOn(launchLink, 'getLaunchLink').mockResolvedValue(link);
  await openHomeWithNews({ permanentMarks });
  await waitFor(() => expect(launchLinkRequest).toHaveBeenCalled());
  // Rows that expect the sheet end here, because `findByText` waits for it. The others first let
  // two more requests finish, so that a sheet about to appear would be found.
  if (areShown) return void (await screen.findByText('오늘 그만보기'));
  await act(() => readServerClock());
  await reloadUser();
  expect(screen.queryByText('오늘 그만보기')).toBeNull();
});

test('logs one impression of an ad that is shown twice', async () => {
  // The text contains a backslash and an `n` as two characters. The sheet must show them as a line
  // break, as the queries below expect.
  const ad = { adId: 7, mainText: '햇사과\\n축제', landingUrl: 'https://apples.example/' };
  await backend.callLocalApi('rules', {
    path: '/api/v3/ads/events/targeting',
    body: { data: { results: [{ ads: [ad] }] } },
  });
  await signInForTest(backend);
  UserStore.setCurrentScreenName('추천');
  await openScreen({ Home: AdBottomSheet, WebviewScreen: null });
  await screen.findByText('햇사과\n축제');
  // Leaving and coming back shows the same ad a second time without opening the sheet anew.
  act(toProduct);
  await waitFor(() => expect(screen.queryByText('햇사과\n축제')).toBeNull());
  act(toHome);
  await screen.findByText('햇사과\n축제');
  await press('바로가기');
  await waitFor(() =>
    expect(navigationRef.getCurrentRoute()!.params).toEqual({
      url: ad.landingUrl,
      enteringComponent: 'AdBottomSheet',
      isFrom: 'AdBottomSheet',
      previous_screen_name: 'Home',
    }),
  );
  // A second impression would be sent before the click and take its place in this list, so the
  // comparison would fail.
  const events = await backend.waitForRequests('/api/v2/ads/events', 2);
  expect(events.map(({ body }) => body)).toMatchObject([
    { eventType: 'IMPRESSION', adId: 7, placement: 'MAIN_SCREEN' },
    { eventType: 'CLICK', adId: 7, placement: 'MAIN_SCREEN' },
  ]);
});
