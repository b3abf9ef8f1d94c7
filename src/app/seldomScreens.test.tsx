/*
 * Opens single screens and modals in a small navigator and checks the texts they show, the routes
 * they lead to and some of the calls they make. `open` registers the screen under test beside its
 * possible destinations, and `waitForScreen` then confirms where a press has led. Tables repeat
 * the same steps for similar screens. Sign-in, backend rules and store flags have to be set before
 * a screen opens if it depends on them from the start.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useState } from 'react';
import { legalTexts } from '../../backend/seeds/legalTexts';
import { testBackend } from '../../backend/startTestBackend';
import { CheckInSignUpNudgeModal } from '../auth/CheckInSignUpNudgeModal';
import { FarmSignUpNudgeModal } from '../auth/FarmSignUpNudgeModal';
import { KakaoLoginFlow } from '../auth/KakaoLoginFlow';
import { PedometerSignUpNudgeModal } from '../auth/PedometerSignUpNudgeModal';
import { SignUpCouponPackModal } from '../auth/SignUpCouponPackModal';
import type { SignUpNudgeModalProps } from '../auth/SignUpNudgeModal';
import { LargeCategoryScreen } from '../categories/LargeCategoryScreen';
import { CashbackExplainScreen } from '../checkin/CashbackExplainScreen';
import { BrandDealScreenV1 } from '../deals/brand/BrandDealScreenV1';
import { LowestPriceDealScreen } from '../deals/lists/LowestPriceDealScreen';
import { ShortsPurchaseScreen } from '../deals/lists/ShortsPurchaseScreen';
import { GrovioBrandDealBannerListScreen } from '../farm/lists/GrovioBrandDealBannerListScreen';
import { GrovioPurchaseScreen } from '../farm/lists/GrovioPurchaseScreen';
import { GrovioPurchaseScreenNew } from '../farm/lists/GrovioPurchaseScreenNew';
import { GrovioV2TimeDealScreen } from '../farm/lists/GrovioV2TimeDealScreen';
import { PriceSortDealScreen } from '../farm/lists/PriceSortDealScreen';
import * as legalDocuments from '../myinfo/legalDocuments';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen, waitForScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import * as kakao from '../platform/kakao';
import { ReviewExperienceExplainScreen } from '../reviews/programme/ReviewExperienceExplainScreen';
import { SearchScreenRouter } from '../search/SearchScreenRouter';
import { ItemStore } from '../stores/ItemStore';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { NewUserBridgeScreen } from '../welcome/NewUserBridgeScreen';
import { ShortsSignUpModal } from '../welcome/ShortsSignUpModal';

const backend = testBackend();

/**
 * Possible destinations, registered without a component of their own, since the tests look at the
 * route and not at its content. A screen that leads to another route needs that name added here.
 */
const targets = Object.fromEntries(
  [
    'BrandDealProductItemListScreen',
    'GrovioMain',
    'LoginPhoneAndAuthScreen',
    'MediumCategoryTabNavigator',
    'PemziScreen',
    'ProductDetailScreen',
    'ShortsScreen',
    'WebScreen',
  ].map((name) => [name, null]),
);
/**
 * The tab navigator comes first, so that a screen that closes has a route to return to. `targets`
 * is spread last: a screen under test with one of those names would be replaced by null.
 */
const open = (name: string, Screen: ComponentType, params?: object) =>
  openScreen({ MainBottomTabNavigator: null, [name]: Screen, ...targets }, name, params);
/**
 * Presses the first match, because a product list shows many prices. The asynchronous `act` lets
 * the resulting updates finish before the test goes on.
 */
const pressText = async (text: string | RegExp) => {
  const [element] = await screen.findAllByText(text);
  await act(async () => fireEvent.press(element!));
};

/**
 * The anchors accept a text that is nothing but a price, such as '29,900원', and refuse a sentence
 * that contains one.
 */
const aPrice = /^[\d,]+원$/;
const personalShop = {
  text: '맞춤 상점',
  enteringComponent: 'Grovio_personalizedShop',
  rewardText: '상품을 사면 물을 드려요',
};
/**
 * The banner list passes these fields on to the next route, which is why the test spreads the same
 * object into the parameters it expects.
 */
const brands = {
  enteringComponent: 'Grovio_brandAdShop',
  missionText: '초간 구경하면 물을 드려요',
};
/**
 * The text to press, followed by the arguments for `waitForScreen`.
 */
type Target = [pressed: string | RegExp, name: string, params: object];
test.each<[string, ComponentType, object, string[], Target]>([
  [
    'ShortsPurchaseScreen',
    ShortsPurchaseScreen,
    { screenInfo: { title: '비디오 상점', enteringComponent: 'Shorts_shop' } },
    ['비디오 상점', '식품'],
    [aPrice, 'ProductDetailScreen', { enteringComponent: 'Shorts_shop' }],
  ],
  [
    'GrovioPurchaseScreenNew',
    GrovioPurchaseScreenNew,
    { data: personalShop },
    ['맞춤 상점', '상품을 사면 물을 드려요', '식품'],
    [aPrice, 'ProductDetailScreen', { enteringComponent: 'Grovio_personalizedShop' }],
  ],
  [
    'LargeCategoryScreen',
    LargeCategoryScreen,
    { largeCategoryId: 6, categoryName: '건강' },
    ['건강', '실시간 베스트 상품'],
    [
      '홍삼/즙',
      'MediumCategoryTabNavigator',
      { mediumCategoryName: '홍삼/즙', largeCategoryName: '건강' },
    ],
  ],
])(
  '%s shows its title, and a tap opens a product page or a category',
  async (name, Screen, params, texts, target) => {
    await signInForTest(backend);
    await ItemStore.initialLoadDataAssets();
    await open(name, Screen, params);
    // `findByText` waits for late content but throws if a text occurs more than once, so the
    // listed texts have to be unique on the screen.
    for (const text of texts) await screen.findByText(text);
    const [buttonText, ...expectedRoute] = target;
    await pressText(buttonText);
    await waitForScreen(...expectedRoute);
  },
);

test("a banner in the farming game opens the brand's products", async () => {
  await signInForTest(backend);
  await open('GrovioBrandDealBannerListScreen', GrovioBrandDealBannerListScreen, { data: brands });
  screen.getByText('그로비오 브랜드 초특가');
  await screen.findByText('초간 구경하면 물을 드려요');
  // Asks for the banners directly, so that the expected id and image come from the backend's data
  // and aren't repeated here. The last banner is found by its title, which is its accessibility
  // label.
  const { data } = (await BackendApis.getDealInfoByAdType('mainBannerAdData'))!;
  const { _id, title, bannerImageUri } = data!.at(-1)!;
  fireEvent.press(await screen.findByLabelText(title!));
  await waitForScreen('BrandDealProductItemListScreen', {
    ...brands,
    bannerId: _id,
    bannerImageUri,
  });
});

test("browsing the time deals completes the farming game's mission", async () => {
  // Replaces the request, so that its arguments can be checked and the mission is not booked on
  // the backend.
  const book = jest
    .spyOn(BackendApis, 'patchGrovioV2MissionComplete')
    .mockResolvedValue({ status: 200 } as never);
  // 0.01 minutes are 0.6 seconds, so the timer runs out while `waitFor` is still trying.
  await open('GrovioV2TimeDealScreen', GrovioV2TimeDealScreen, {
    isTimerOn: true,
    referenceId: 'mission',
    timerMinutes: 0.01,
    timerText: '초간 구경하면 씨앗을 받아요',
  });
  screen.getByText('그로비오 타임특가');
  await waitFor(() =>
    expect(book).toHaveBeenCalledWith({ referenceId: 'mission', source: 'MISSION' }),
  );
});

/**
 * Three of the screens below get this parameter. `GrovioPurchaseScreen` gets none and has to close
 * all the same.
 */
const guarded = { enteringComponent: 'Grovio_timeDealBrowsing' };
test.each<[string, ComponentType, object]>([
  ['BrandDealScreen', BrandDealScreenV1, guarded],
  ['LowestPriceDealScreen', LowestPriceDealScreen, guarded],
  ['PriceSortDealScreen', PriceSortDealScreen, guarded],
  ['GrovioPurchaseScreen', GrovioPurchaseScreen, {}],
  ['GrovioPurchaseScreenNew', GrovioPurchaseScreenNew, { data: personalShop }],
  ['SearchScreen', SearchScreenRouter, { grovioEnteringComponent: 'farm' }],
])(
  "%s closes if the farming game's backend returns `purchasePop`",
  async (name, Screen, params) => {
    const path = '/games/general/get-specific-ongoing-grovio-info';
    const body = { status: 200, data: { purchasePop: true } };
    // The rule has to exist before the screen opens, or the screen could receive the ordinary
    // answer.
    await backend.callLocalApi('rules', { path, body });
    await signInForTest(backend);
    await open(name, Screen, params);
    // The screen must leave the stack without a press, so that the route beneath it is the only
    // one left.
    await waitFor(() => expect(getScreenNames()).toEqual(['MainBottomTabNavigator']));
  },
);

test.each([
  ['그로비오', 'GrovioMain'],
  ['출석체크', 'WebScreen'],
  ['토브카', 'PemziScreen'],
  ['비디오', 'ShortsScreen'],
  ['주미보에서 쇼핑하기', 'MainBottomTabNavigator'],
])('greets a new user by name, and "%s" opens %s', async (card, name) => {
  await signInForTest(backend, { userName: '김주미' });
  await open('NewUserBridgeScreen', NewUserBridgeScreen);
  screen.getByText('김주미님, 환영해요!');
  await pressText(card);
  await waitForScreen(name);
});

/**
 * This modal depends on a flag in `UserStore` and gets no props. The observer shows and hides it
 * as the flag changes, so that it fits into the table beside modals that are controlled by
 * `showModal`.
 */
const ShortsModal = observer(() => UserStore.showShortsSignUpModal && <ShortsSignUpModal />);
// The columns are the title, the origin expected after choosing the phone number, the one expected
// after choosing Kakao, and the modal. The two origins differ for the pedometer: 'PemziLogin' and
// 'Pemzi'.
test.each<[string, string, string, ComponentType<SignUpNudgeModalProps>]>([
  [
    '출석만 하면 포인트가!',
    'DailyCheckinQuickLink',
    'DailyCheckinQuickLink',
    CheckInSignUpNudgeModal,
  ],
  ['농작물이 집으로 배송돼요!', 'GrovioQuickLink', 'GrovioQuickLink', FarmSignUpNudgeModal],
  ['돈버는 만보기 토브카!', 'PemziLogin', 'Pemzi', PedometerSignUpNudgeModal],
  ['재밌는 비디오 보고 현금도 얻고!', 'Shorts', 'Shorts', ShortsModal],
])(
  'the modal "%s" tells the sign-in screen where the user came from',
  async (title, byPhone, byKakao, Modal) => {
    // Needed for `ShortsModal`. The other modals are shown because `isShown` starts as true.
    UserStore.setShowShortsSignUpModal(true);
    jest.spyOn(kakao, 'signInWithKakao').mockResolvedValue({ accessToken: 'kakao' } as never);
    // Stops the sign-in at this call, whose third argument is the origin that the test compares.
    const signIn = jest.spyOn(KakaoLoginFlow, 'pressKakaoLogin').mockResolvedValue(undefined);
    // `Page` puts its state setter here when it renders, so that the test can show the modal again
    // from outside.
    let show = (_isShown: boolean) => {};
    const Page = () => {
      const [isShown, setIsShown] = useState(true);
      show = setIsShown;
      return <Modal setShowModal={setIsShown} showModal={isShown} />;
    };
    await open('Page', Page);
    screen.getByText(title);
    await pressText(/^카카오톡?으로/);
    await waitFor(() => expect(signIn.mock.lastCall?.[2]).toBe(byKakao));
    // The first choice must close the modal, because the second button is tried after opening it
    // anew.
    await waitFor(() => expect(Boolean(screen.queryByText(title))).toBe(false));

    // Covers both kinds of modal, one shown by the state of `Page` and one by the store.
    await act(async () => {
      show(true);
      UserStore.setShowShortsSignUpModal(true);
    });
    await pressText('휴대폰 번호로 계속하기');
    await waitForScreen('LoginPhoneAndAuthScreen', { origin: byPhone });
  },
);

// The modal gets the same `origin` in both rows, but only a press on the image is expected to pass
// it on.
test.each([
  ['the image', () => screen.findByLabelText('신규회원 쿠폰팩 받기'), 'GrovioMain'],
  ['"확인"', () => screen.findByText('확인'), undefined],
])(
  'in the modal with coupons for new members, %s opens the sign-in',
  async (_label, find, origin) => {
    UserStore.setShowSignUpModal(true);
    await open('Page', () => <SignUpCouponPackModal origin="GrovioMain" showModal />);
    fireEvent.press(await find());
    await waitForScreen('MainBottomTabNavigator', { screen: 'MainBMyInfoScreen' });
    // The sign-in belongs to a tab, so the origin lies one level deeper, in the `params` meant for
    // that tab's screen.
    const { params } = navigationRef.getCurrentRoute()!.params as { params: { origin?: string } };
    expect(params.origin).toBe(origin);
    expect(UserStore.showSignUpModal).toBe(false);
  },
);

test.each([
  ['뮤렌 캐시백 소개', CashbackExplainScreen, /배송이 끝난 뒤 .* 뮤렌이 쌓이고/],
  ['주미보 체험단 소개', ReviewExperienceExplainScreen, /글 300자 이상, 사진 2장 이상/],
])('the image in "%s" has an accessibility label', async (title, Screen, words) => {
  await open('Page', Screen);
  screen.getByText(title);
  screen.getByLabelText(words);
});

// Turns each export of `legalDocuments` into a row, so a new document is covered without a change
// here. It also means that the module can't export anything but screens.
test.each(Object.entries(legalDocuments))(
  '%s shows the document that matches its title',
  async (name, Screen) => {
    await open(name, Screen);
    // The page's content isn't rendered in the test. The last part of its address is the key in
    // `legalTexts`, whose title must also appear on the screen.
    const { uri } = screen.UNSAFE_getByType('WebView' as never).props.source;
    screen.getByText(legalTexts[uri.split('/').at(-1)]!.title);
  },
);
