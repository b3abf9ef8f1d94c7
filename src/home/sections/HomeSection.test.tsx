/*
 * Renders home sections against a test backend and checks what a user would find by label or text
 * and reach by a tap. The tests that use `open` sign in first and prepare flags, toggles or rules
 * before they open the section, because it starts to load as soon as it renders. The last test
 * passes slides straight to `MainBanner` and needs no backend data.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen, waitForScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { queryClient } from '../../stores/queryClient';
import { signInForTest } from '../../stores/signInForTest';
import { UserStore } from '../../stores/UserStore';
import { retryFailedQueries } from '../../ui/loading/useSharedRetry';
import type { HomeSectionName } from '../homeSections';
import { HomeSection } from './HomeSection';
import { MainBanner } from './MainBanner';

const backend = testBackend();

/**
 * Besides the section under test, this registers the screens that taps lead to.
 */
const open = (name: HomeSectionName) =>
  openScreen({
    Home: () => <HomeSection height={100} name={name} />,
    BrandDealProductItemListScreen: null,
    WebviewScreen: null,
  });
const tap = async (words: string) => {
  // Finds a banner even if the carousel doesn't show it at the moment.
  const [element] = await screen.findAllByLabelText(words, { includeHiddenElements: true });
  // `findAllByLabelText` rejects if nothing matches, so there is a first element. `act` applies
  // the updates that the press causes before the test goes on.
  await act(async () => fireEvent.press(element!));
};

test.each([
  ['REST', false],
  ['GraphQL', true],
])('a main banner that is loaded by %s opens its deal', async (_label, isV3) => {
  await signInForTest(backend);
  // `HomeSection` picks the banner component by this flag, so it must be set before the section
  // opens.
  await backend.simulate('flags', { flags: { 'main-banner-deal-v3': isV3 } });
  await open('mainBannerAd');
  // The expected values come from REST in both runs, so the GraphQL run also checks that the two
  // sources agree on the deal.
  const { data } = (await BackendApis.getDealInfoByAdType('mainBannerAdData'))!;
  const { _id: bannerId, title, bannerImageUri } = data!.at(-1)!;
  await tap(title!);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'BrandDealProductItemListScreen',
    params: { bannerId, bannerImageUri, dealType: 'mainBanner' },
  });
});

test('`retryFailedQueries` reloads a failed main banner', async () => {
  // Keeps the expected error out of the output, and the spy also tells the test when the failure
  // has happened.
  const complaints = jest.spyOn(console, 'error').mockImplementation(() => {});
  await signInForTest(backend);
  // Slides cached by an earlier test could be shown without a request, as their `staleTime` is
  // infinite, and nothing would fail.
  queryClient.clear();
  // The rule covers one request, so the reload gets a normal response.
  await backend.callLocalApi('rules', {
    path: '/games/ad-deal-info-by-type',
    times: 1,
    status: 500,
  });
  await open('mainBannerAd');
  // A retry before the failure would have nothing to reload.
  await waitFor(() => expect(complaints).toHaveBeenCalled());
  await act(async () => retryFailedQueries());
  await screen.findAllByRole('button', { includeHiddenElements: true });
});

// The first banner opens the farm modal and the second the bottom sheet, so both branches of the
// handler run.
test.each([
  ['키우면 집으로 보내드려요, 무료 농장 그로비오', '농작물이 집으로 배송돼요!'],
  ['새로 오셨다면 3만원 쿠폰팩', '쿠폰받고 더 싸게 사자!'],
])('a guest can tap the banner "%s" to read about the offer', async (banner, title) => {
  await signInForTest(backend, { needsLogin: true });
  await open('nonSignUpUserBanner');
  await tap(banner);
  await screen.findByText(title);
});

test('offers free shipping for the first purchase', async () => {
  // Nine days ago, at 86,400,000 ms per day. A relative date keeps the account equally old
  // whenever the test runs.
  const registeredAt = new Date(Date.now() - 9 * 86_400_000).toISOString();
  await signInForTest(backend, { registeredAt });
  await open('preShippingBanner');
  screen.getByLabelText(/^첫 구매는 배송비 무료/);
});

test('a tap on `CheaperAlternativeCard` opens the URL from a feature toggle', async () => {
  const service = (text: string, priority: number) => ({
    isPMFToggle: true,
    toggleName: text,
    testName: text,
    isActive: true,
    abRatio: [0, 100],
    priority,
    screen: 'WebviewScreen',
    props: { url: `https://shop.example/${text}` },
    addUserId: true,
  });
  // The toggles are listed against their priority. Since -2 sorts before -1, the tap reaches
  // `first` only if the card sorts them.
  const toggles = [service('second', -1), service('first', -2)];
  await backend.simulate('toggles', { toggles });
  await signInForTest(backend);
  await UserStore.loadToggles();
  // Without a name, a picture or a discount other than 0, the card would render nothing.
  const data = {
    title: '김주미님,',
    itemName: '꿀사과 3kg',
    itemImageUri: 'https://shop.example/apple.png',
    discountRate: 12,
  };
  await backend.callLocalApi('rules', {
    path: '/pricelab/alternative-items',
    body: { status: 200, data },
  });
  await open('cheaperAlternativeCard');
  await screen.findByText('12%');
  await act(async () => fireEvent.press(screen.getByText('꿀사과 3kg')));
  // `addUserId` adds the part after `?`, and the card's own suffix follows it.
  const url = `https://shop.example/first?userId=${UserStore.userInfo._id}&isFrom=RecommendationsScreen`;
  await waitForScreen('WebviewScreen', { url });
  // The first request loads the card. The second reports the tap.
  await backend.waitForRequests('/pricelab/alternative-items', 2);
});

test('skips banners without an image', async () => {
  const bannerImageUri = 'https://pictures.example/week.png';
  const slides = [{ bannerId: 'bare' }, { bannerId: 'week', bannerImageUri, title: '가을 축제' }];
  await openScreen({ Home: () => <MainBanner slides={slides} /> });
  screen.getAllByLabelText('가을 축제', { includeHiddenElements: true });
  // The slide `bare` has no title either, so it would carry this default label if it were shown.
  expect(screen.queryAllByLabelText('오늘의 기획전', { includeHiddenElements: true })).toEqual([]);
});
