import {
  createNavigatorFactory,
  NavigationContainer,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Fragment } from 'react';
import { testBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import { mainStack } from '../navigation/mainStack';
import { navigationRef } from '../navigation/navigationRef';
import {
  MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  MAIN_STACK_NAVIGATOR_SCREENS,
} from '../navigation/routes';
import { BackendApis } from '../net/BackendApis';
import { ItemStore } from '../stores/ItemStore';
import { MainStackStore } from '../stores/MainStackStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { storedPictures } from '../ui/storedPictures';
import { createDynamicItemLinkRaw, DynamicLinkUtils } from './DynamicLinkUtils';
import type { LinkMakers } from './makersOf';
import { routeDynamicLink } from './routeDynamicLink';
import { expand } from './shortLinkService';

/** The navigators of the application, without what they draw around their screens. */
const bare = (router: typeof StackRouter | typeof TabRouter) =>
  createNavigatorFactory(function Bare(props: Parameters<typeof useNavigationBuilder>[1]) {
    const { state, descriptors, NavigationContent } = useNavigationBuilder(
      router as typeof StackRouter,
      props,
    );
    return (
      <NavigationContent>
        {state.routes.map(({ key }) => (
          <Fragment key={key}>{descriptors[key]?.render()}</Fragment>
        ))}
      </NavigationContent>
    );
  })();
const Root = bare(StackRouter);
const Main = bare(StackRouter);
const Tabs = bare(TabRouter);
const HomeTabs = bare(TabRouter);
const Screen = () => null;

const Home = () => (
  <HomeTabs.Navigator>
    {['추천', '식품', '생활', 'Reduvuroreze'].map((name) => (
      <HomeTabs.Screen component={Screen} key={name} name={name} />
    ))}
  </HomeTabs.Navigator>
);
const BottomTabs = () => (
  <Tabs.Navigator>
    {Object.keys(MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS).map((name, index) => (
      <Tabs.Screen component={index === 0 ? Home : Screen} key={name} name={name} />
    ))}
  </Tabs.Navigator>
);
const MainStack = () => (
  <Main.Navigator>
    {Object.keys(MAIN_STACK_NAVIGATOR_SCREENS).map((name, index) => (
      <Main.Screen component={index === 0 ? BottomTabs : Screen} key={name} name={name} />
    ))}
  </Main.Navigator>
);

const backend = testBackend();
const reported = jest.spyOn(BackendApis, 'uploadUserLinkUsage');

beforeEach(async () => {
  const answers = {
    '/event-page-mapping': { redirectUrl: `${AppConfig.webUrl}/event` },
    '/games/common/get-share-type-list': { shareTypeList: ['GrovioQRBonus'] },
    '/games/general/get-specific-ongoing-grovio-info': { _id: 'farm', itemType: 'apple' },
    '/games/gganbu/invite-gganbu': {},
    '/games/puppy/invite': { msg: 'puppySuccess' },
    '/users/check-in-invite/invitor-user': { userName: '이보람' },
    '/users/log-reward-share-link/received': { _id: 'receipt' },
    '/items/current-winning-item/index': 'won',
    '/users/coupons/coupon-gifts': { _id: 'gift' },
    '/viralEngines/event-page-mapping': {
      action: 'push',
      screenName: 'ViralScreen',
      props: { path: '/event' },
    },
  };
  for (const [path, data] of Object.entries(answers))
    await backend.local('rules', { path, body: { status: 200, data } });
});

beforeEach(() => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen component={MainStack} name="MainStackNavigator" />
        <Root.Screen component={Screen} name="TermsofService" />
      </Root.Navigator>
    </NavigationContainer>,
  );
});

interface State {
  index: number;
  routes: { name: string; params?: Record<string, unknown>; state?: State }[];
}

const nothing = 'nothing';

/** What lies over the bottom tabs, each screen with its parameters, or else which tab was opened. */
function openScreens() {
  const [shop] = (navigationRef.getRootState() as unknown as State).routes;
  const [, ...screens] = shop!.state!.routes;
  if (screens.length === 0) {
    const tab = navigationRef.getCurrentRoute()?.name;
    return tab === '추천' ? nothing : `tab ${tab}`;
  }
  return screens.flatMap(({ name, params }) => {
    const { previous_screen_name: _, ...rest } = params ?? {};
    // Every visit of a page has a text of its own.
    const text = JSON.stringify(rest).replace(/&?randomString=\w+/, '');
    return [name, JSON.parse(text.replaceAll(backend.origin, ''))];
  });
}

/** What lies over everything. */
function openOverlays() {
  const { signUpNudge, showPedometerSignUpNudge, friendId, showWelcomeCouponModal } =
    MainStackStore;
  const { showCheckInInvitation, checkInInvitation: invitation } = MainStackStore;
  return [
    signUpNudge.visible && `sheet ${signUpNudge.type}`,
    showPedometerSignUpNudge && 'pedometer',
    showCheckInInvitation &&
      `check-in of ${[invitation?.checkInInvitorName, invitation?.code].join(' ').trim()}`,
    showWelcomeCouponModal && 'coupon gift',
    friendId && `friend ${friendId}`,
    UserStore.showShortsSignUpModal && 'shorts',
  ].filter(Boolean);
}
function closeEverything() {
  mainStack.navigate('추천');
  MainStackStore.setSignUpNudge({ visible: false });
  MainStackStore.setShowPedometerSignUpNudge(false);
  MainStackStore.setShowCheckInInvitation(false);
  MainStackStore.setFriendId('');
  MainStackStore.setShowWelcomeCouponModal(false);
  UserStore.setShowShortsSignUpModal(false);
}

let time = 0;
const follow = (link: string) => {
  time += 3000;
  return act(() => routeDynamicLink(link, time));
};

/** Follows each link from the home, and answers with what came of it, first whether it was reported. */
async function followAll(links: string[]) {
  const outcomes: Record<string, unknown[]> = {};
  for (const link of links) {
    await act(closeEverything);
    reported.mockClear();
    await follow(`zumivo://appLink/?${link}`);
    outcomes[link] = [reported.mock.calls.length, openOverlays(), openScreens()].flat();
  }
  return outcomes;
}

type Row = [link: string, ...outcome: unknown[]];

/** A row of a plain name is a share type that opens the screen of that name and tells it nothing. */
const plain = (names: string): Row[] =>
  names
    .trim()
    .split(/\s+/)
    .map((name) => [`shareType=${name}`, name, {}]);

const product = (enteringComponent: string, rest: object = {}) => ({
  itemId: '1',
  type: null,
  enteringComponent,
  isFrom: enteringComponent,
  ...rest,
});
const inviter = { invitorId: '2', zumivoInvitorId: '2', isLinkFromApp: false };
const winnerDeal = { image: storedPictures.farmTimeDeal, ratio: 0.275 };
const farm = { isAlreadyExist: true, itemType: 'apple' };
const page = (pairs = '', rest: object = {}) => ({
  eventPageMapping: { redirectUrl: `/web/event/?token=${pairs}` },
  ...rest,
});
const checkIn = (pairs: string) => page(`${pairs}&impressionId=${ItemStore.impressionId}`);
const shopPage = (path: string, rest: object = {}) => ({ url: `/shop/deals/${path}`, ...rest });
const attendanceQuest = 'Grovio_tenMinDealScreenBrowsingQuest';
const campaign = (content: string) => ({ params: { shareType: 'customerJourney', content } });
const encoded = (params: object) => encodeURIComponent(JSON.stringify(params));

const forMembers = (): Row[] => [
  [
    'shareType=itemShare&zumivoItemId=1&zumivoInvitorId=2&zumivoTeamDealId=3',
    'ProductDetailScreen',
    product('ItemRewardShareLink', { ...inviter, teamDealId: '3' }),
  ],
  [
    'shareType=itemShare&zumivoItemId=1&zumivoInvitorId=2&linkGeneratedId=3&screen=drama',
    'ProductDetailScreen',
    product('ItemRewardShareLink', inviter),
  ],
  ['shareType=itemShare', nothing],

  ['screen=drama&dramaId=4', 'Drama', expect.objectContaining({ dramaId: '4' })],
  [
    'shareType=Watermelon_a',
    'TreasureHuntWeb',
    page('', { params: { shareType: 'Watermelon_a' } }),
  ],
  ['shareType=Frundle_a', 'TreasureHuntWeb', page('', { params: { shareType: 'Frundle_a' } })],
  [
    'shareType=TreasureHunt_a',
    'TreasureHuntWeb',
    page('', { params: { shareType: 'TreasureHunt_a' } }),
  ],
  ['shareType=Jolvy_a', 'Jolvy', { params: { shareType: 'Jolvy_a' } }],
  [
    'shareType=Pordix_a',
    'WebScreenV2',
    page('&journeyBlock=WebScreenV2_QuickLinkTab', { params: { shareType: 'Pordix_a' } }),
  ],
  ['shareType=Kesho_a', 'KeshoScreen', { params: { shareType: 'Kesho_a' } }],
  ['shareType=Wempa_a', 'WebScreen', page(`&params=${encoded({ shareType: 'Wempa_a' })}`)],
  ['shareType=Pemzi_a', 'PemziScreen', { params: { shareType: 'Pemzi_a' } }],
  [
    'shareType=NotOrderedUserPush&dealType=winner&title=50% 할인',
    'GrovioWinnerDealScreen',
    { dealType: 'winner', title: '50% 할인', ...winnerDeal },
  ],
  [
    'shareType=GrovioCommercePush&zumivoItemId=1',
    'GrovioWinnerDealScreen',
    winnerDeal,
    'ProductDetailScreen',
    product('ItemRewardShareLink'),
  ],

  [
    'shareType=zumivoWeb_itemShare&zumivoItemId=1&zumivoInvitorId=2',
    'ProductDetailScreen',
    product('zumivoWebItemShareLink', { zumivoInvitorId: '2' }),
  ],
  ['shareType=zumivoWeb_GrovioCoffeeEvent', 'GrovioCoffeeEventScreen', {}],
  ['shareType=zumivoWeb_LivingExpensesDeal', 'LivingExpensesDealScreen', {}],
  ['shareType=zumivoWeb_other&screen=TimeDealScreen', nothing],

  [
    'shareType=shareGroupPurchaseItem&zumivoItemId=1&zumivoInvitorId=2&enteringComponent=a',
    'ProductDetailScreen',
    product('a', { ...inviter, teamDealId: '' }),
  ],
  ['shareType=friendInvite&zumivoUserId=2', 'friend 2', nothing],
  ['shareType=friendActivity&friendId=2', 'FriendScreen', { friendId: '2' }],
  ['shareType=freeStoreAppPush', 'ViralScreen', { path: '/free-store/main' }],

  ['shareType=orderNotification&screen=결제대기', 'PrePayItemsScreen', {}],
  [
    'shareType=orderNotification&screen=배송중&orderId=5',
    'MyOrderListScreen',
    { status: 'shipping', orderId: '5' },
  ],
  [
    'shareType=prePayNotification&screen=팀모집중&orderId=5',
    'MyOrderListScreen',
    { status: 'preparing' },
  ],
  ['shareType=repurchaseNotification', 'tab MainBMyInfoScreen'],
  [
    'shareType=itemNotification&zumivoItemId=1&detail=itemQuestionAnswer',
    'ProductDetailScreen',
    product('Push', { isFrom: 'itemNotification' }),
    'ItemQuestionScreen',
    { productId: '1' },
  ],
  ['shareType=couponNotification&couponId=7', 'CouponListScreen', { couponId: '7' }],
  ['shareType=linkRewardNotice', 'LotteryResultScreen', {}],
  ['shareType=couponGift&zumivoInvitorId=2', 'coupon gift', nothing],
  ['shareType=couponGift&zumivoInvitorId=me', nothing],
  ...plain(`CouponDealScreen GrovioBridgeScreen ArrivedItemsScreen TimeDealScreen TenMinDealScreen
    DailyCheckInCashBackDealScreen DailyCheckInCashBackHistoryScreen CheckInCouponScreen`),
  ['shareType=questionAnswer', 'QuestionScreen', {}],
  [
    'shareType=TenMinDealScreen&content=grovioAttendance',
    'TenMinDealScreen',
    {
      imageBannerUri: storedPictures.tenMinuteDeal,
      ratio: 11 / 24,
      enteringComponent: attendanceQuest,
      initialComponent: attendanceQuest,
      isFrom: attendanceQuest,
      tenMinDealBrowsingQuestStatus: 'available',
      pushEntering: true,
    },
  ],
  [
    `shareType=GeneralScreenNavigator&screen=CertainItemScreen&params=${encoded({ screenName: 'A&B 50%' })}`,
    'CertainItemScreen',
    { screenName: 'A&B 50%' },
  ],
  [
    `shareType=GeneralScreenNavigator&screen=ProductDetailScreen&params=${encoded({ type: 'WinnerShared', winnerId: 'w' })}`,
    'ProductDetailScreen',
    { type: 'WinnerShared', itemId: 'won' },
  ],
  ['shareType=GeneralScreenNavigator&screen=BestDealScreen&params=nonsense', nothing],
  [
    'shareType=CertainItemScreen&screen=추석 선물',
    'CertainItemScreen',
    { screenName: '추석 선물' },
  ],

  [
    'shareType=customerJourney&content=grovio&zumivoInvitorId=2',
    'GrovioMain',
    { zumivoInvitorId: '2', shareType: 'customerJourney', ...farm },
  ],
  ['shareType=customerJourney&content=pemzi', 'PemziScreen', campaign('pemzi')],
  [
    'shareType=customerJourney&content=dailyCheckIn',
    'WebScreen',
    checkIn('&journeyBlock=WebScreen_AppPush_CustomerJourney'),
  ],
  ['shareType=customerJourney&content=kesho', 'KeshoScreen', campaign('kesho')],
  ['shareType=customerJourney&content=BrandDeal', 'BrandDealScreen', {}],
  ['shareType=customerJourney&content=timeDeal', 'TimeDealScreen', {}],
  ['shareType=customerJourney&content=couponDeal', 'ReviewEventItemListScreen', {}],
  ['shareType=customerJourney&content=firstConversionNudge', 'FirstConversionNudgeScreen', {}],
  ['shareType=customerJourney&content=newUserCoupon18to24', nothing],
  ['shareType=customerJourney&content=grocery', 'tab 식품'],
  ['shareType=customerJourney&content=household', 'tab 생활'],
  ['shareType=customerJourney&content=other&screen=TimeDealScreen', nothing],
  ['shareType=reviewCouponNotification', 'TotalItemReviewScreen', {}],
  ['shareType=bottomTab&screen=ItemOfUserScreen', 'tab ItemOfUserScreen'],

  ['shareType=DailyCheckInScreenB', 'WebScreen', checkIn('&journeyBlock=WebScreen_AppPush')],
  ['shareType=NewDailyCheckInScreen', 'WebScreen', checkIn('&journeyBlock=WebScreen_AppPush')],
  [
    'shareType=CheckInInviteFriends&zumivoInvitorId=2',
    'WebScreen',
    page(
      `&journeyBlock=WebScreen_AppPush&impressionId=${ItemStore.impressionId}&zumivoInvitorId=2&checkInInvitorName=${encodeURIComponent('이보람')}`,
    ),
  ],
  [
    'shareType=CheckInInviteFriends&zumivoInvitorId=2&pageName=WebScreen',
    'check-in of 이보람 CheckInInviteFriends',
    nothing,
  ],

  [
    'shareType=GrovioQRBonus&zumivoInvitorId=2&indexNumber=4&grovioFlag=v2',
    'GrovioMain',
    {
      zumivoInvitorId: '2',
      shareType: 'GrovioQRBonus',
      isFromGrovioLink: true,
      indexNumber: '4',
      grovioFlag: 'v2',
      ...farm,
    },
  ],
  ...[
    'FloatingButton',
    'GrovioDailyInviteSecondVersion',
    'GrovioChangePlantInvite',
    'GrovioLastMinuteInvite',
  ].map(
    (shareType): Row => [
      `shareType=${shareType}&zumivoInvitorId=2`,
      'GrovioMain',
      { zumivoInvitorId: '2', shareType, isFromGrovioLink: true, ...farm },
    ],
  ),
  ['shareType=GrovioDealEvent', 'GrovioMain', { shareType: 'GrovioDealEvent', ...farm }],
  [
    'shareType=GrovioPuppyInvite&zumivoInvitorId=2',
    'GrovioMain',
    { zumivoInvitorId: '2', shareType: 'GrovioPuppyInvite', enteringType: 'puppySuccess', ...farm },
  ],
  ['shareType=gameTest&zumivoInvitorId=2', 'GrovioMain', { zumivoInvitorId: '2', ...farm }],
  [
    'shareType=GrovioLeftGganbuInvite&zumivoInvitorId=2&targetUserId=9',
    'GrovioMain',
    { zumivoInvitorId: '2', shareType: 'GrovioLeftGganbuInvite', targetUserId: '9', ...farm },
  ],
  [
    'shareType=GrovioPhoneBookGganbu&zumivoInvitorId=2&phoneNumber=01011112222',
    'GrovioMain',
    {
      zumivoInvitorId: '2',
      shareType: 'GrovioPhoneBookGganbu',
      phoneNumber: '01011112222',
      ...farm,
    },
  ],
  [
    'shareType=GrovioGganbuInvite&zumivoInvitorId=2',
    'GrovioMain',
    { zumivoInvitorId: '2', enteringType: 'gganbuNormal', ...farm },
  ],

  ['shareType=a&pageName=WebScreen', 'ViralScreen', { path: '/event' }],
  ['shareType=a&pageName=WebEventPage', 'ViralScreen', { path: '/event' }],
  ['shareType=Reduvuroreze&source=banner', 'tab Reduvuroreze'],
  ['screen=HomeScreen&url=reduvuroreze', 'tab Reduvuroreze'],
  [
    'shareType=PMFWebviewScreen&screenUrl=/deals/1',
    'WebviewScreen',
    { url: '/shop/deals/1', isInitiallyLoadedForPMF: true },
  ],
  ['shareType=GroceryDealScreen', 'WebviewScreen', shopPage('grocery-deal')],
  [
    'shareType=SummerBlackFridayDeal25',
    'WebviewScreen',
    shopPage('summer-black-friday', {
      enteringComponent: 'AppPush_SummerBlackFridayDeal25',
      isFrom: 'AppPush_SummerBlackFridayDeal25',
    }),
  ],
  ['shareType=FamilyDealScreen', 'WebviewScreen', shopPage('family-deal')],
  ['shareType=fashionDealBrandScreen', 'WebviewScreen', shopPage('fashion-deal/brand')],
  ['shareType=summerDeal24Core', 'WebviewScreen', shopPage('summer-deal-24/detail/core')],
  ['shareType=fashionDealCategoryScreen', 'WebviewScreen', shopPage('fashion-deal/category')],
  ['shareType=CancelScreen', 'RefundExchangeScreen', {}],
  [
    'shareType=Vimza&screen=WebviewScreen&adId=5&isFrom=push',
    'WebviewScreen',
    {
      url: '/vimza/vimza/5',
      isInitiallyLoaded: true,
      shareType: 'Vimza',
      adId: '5',
      isFrom: 'push',
    },
  ],

  ['screen=viral&path=/invite', 'ViralScreen', { path: '/invite' }],
  ['screen=LokriScreen&path=/lokri/main', 'LokriScreen', { path: '/lokri/main' }],
  ['screen=LokriScreen', nothing],
  ['screen=NubeloScreen&path=/nubelo/home', 'NubeloScreen', { path: '/nubelo/home' }],
  ['screen=hotIssue', 'HotIssue', {}],
  [
    'screen=QuestionTabNavigator&isFrom=push',
    'QuestionTabNavigator',
    expect.objectContaining({ screen: 'FAQ', isFrom: 'push' }),
  ],
  ['screen=ReviewScreenV2&itemId=8&numberOfReview=9', 'ReviewScreenV2', { itemId: '8' }],
  ['screen=NoSuchScreen', nothing],
  ['shareType=unheardOf', nothing],
];

test('each kind of link opens its screen for a member, and is reported once', async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const rows = forMembers();
  expect(await followAll(rows.map(([link]) => link))).toEqual(
    Object.fromEntries(rows.map(([link, ...outcome]) => [link, [1, ...outcome]])),
  );
});

const forGuests: Row[] = [
  ['shareType=Watermelon_a', 0, 'sheet NonSignUpUserCoupon', nothing],
  ['shareType=Frundle_a', 0, 'sheet NonSignUpUserCoupon', nothing],
  ['shareType=Pordix_a', 0, 'sheet NonSignUpUserCoupon', nothing],
  ['shareType=Wempa_a', 0, 'sheet NonSignUpUserCoupon', nothing],
  ['shareType=TreasureHunt_a', 0, 'sheet NonSignUpUserTreasureHunt', nothing],
  ['shareType=Jolvy_a', 0, 'sheet NonSignUpUserJolvy', nothing],
  ['shareType=Pemzi_a', 0, 'pedometer', nothing],
  ['shareType=customerJourney&content=pemzi', 0, 'pedometer', nothing],
  ['shareType=customerJourney&content=grovio', 0, 'sheet NonSignUpUserGrovioV2', nothing],
  ['shareType=customerJourney&content=dailyCheckIn', 0, 'sheet NonSignUpUserCheckin', nothing],
  ['shareType=customerJourney&content=shorts', 0, 'sheet NonSignUpUserShorts', nothing],
  ['shareType=customerJourney&content=kesho', 0, 'sheet NonSignUpUserKesho', nothing],
  [
    'shareType=customerJourney&content=newUserCoupon18to24',
    0,
    'sheet newUserCoupon18to24',
    nothing,
  ],
  ['shareType=customerJourney&content=firstConversionNudge', 1, nothing],
  ['shareType=couponGift&zumivoInvitorId=2', 1, nothing],
  ['shareType=friendInvite&zumivoUserId=2', 1, 'friend 2', nothing],
  ['shareType=CheckInInviteFriends&zumivoInvitorId=2', 1, 'check-in of 이보람', nothing],
  ['screen=Shorts', 0, 'shorts', nothing],
  ['screen=viral&path=/invite', 0, nothing],
  ['screen=LokriScreen&path=/lokri/main', 0, 'sheet NonSignUpLokri', nothing],
  ['screen=hotIssue', 0, 'sheet NonSignUpLokri', nothing],
  ['screen=NubeloScreen&path=/nubelo/home', 0, 'sheet NonSignUpNubelo', nothing],
  ['shareType=Kesho_a', 1, 'KeshoScreen', { params: { shareType: 'Kesho_a' } }],
];

test('a guest is led to the sign-up where a service needs a member', async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: true });
  expect(await followAll(forGuests.map(([link]) => link))).toEqual(
    Object.fromEntries(forGuests.map(([link, ...outcome]) => [link, outcome])),
  );
});

test('links from strangers open no payment, no foreign page and nothing that could break a screen', async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const inJson = (screen: string, params: object) =>
    `shareType=GeneralScreenNavigator&screen=${screen}&params=${encoded(params)}`;
  const closed = [
    'screen=KakaoPayScreen',
    'screen=Payment',
    'screen=EndOrderScreen&orderState=paid',
    inJson('OrderMain', { itemInfo: {} }),
    'screen=SecondSplashScreen&renderScript=<script>',
    'screen=MainStackNavigator',
    'screen=WebviewScreen&url=https://evil.example/sign-in',
    'screen=WebviewScreen&webviewPrefixType=shop&url=@evil.example',
    'screen=WebviewScreen&url=//evil.example',
    'shareType=PMFWebviewScreen&screenUrl=javascript:alert(1)',
    'shareType=Vimza&screen=WebviewScreen&url=https://evil.example',
    'screen=viral&path=//evil.example',
    'screen=ViralScreen&path=@evil.example',
    inJson('WebScreen', { eventPageMapping: { redirectUrl: 'https://evil.example' } }),
    'screen=constructor',
  ];
  expect(await followAll(closed)).toEqual(
    Object.fromEntries(closed.map((link) => [link, [1, nothing]])),
  );

  const stripped = inJson('MainBottomTabNavigator', { state: 'x', animation: 'x', html: '<b>' });
  expect(await followAll([stripped])).toEqual({ [stripped]: [1, nothing] });
});

test('a link that follows another at once is taken for the same, and a text without pairs for none', async () => {
  const shared = 'zumivo://appLink/?shareType=TimeDealScreen';
  reported.mockClear();
  time += 3000;
  const later = time;
  await act(() => routeDynamicLink('zumivo://', later));
  await act(() => routeDynamicLink(shared, later + 1));
  await act(() => routeDynamicLink(encodeURIComponent(shared), later + 3000));
  expect(reported).toHaveBeenCalledTimes(1);
  await act(() => routeDynamicLink(shared, later + 3001));
  expect(reported).toHaveBeenCalledTimes(2);
  time += 3001;
});

test('what a link says stays with the user, and a document gives way to what it opens', async () => {
  UserStore.changeUserInfo({ initialDynamicLinkParams: { screen: 'old', cohort: 'c' } });
  await act(() => navigationRef.navigate('TermsofService'));
  await follow('zumivo://appLink/?screen=TimeDealScreen&zumivoInvitorId=2');
  expect(navigationRef.getCurrentRoute()?.name).toBe('TimeDealScreen');
  expect(UserStore.userInfo.initialDynamicLinkParams).toEqual({
    screen: 'TimeDealScreen',
    cohort: 'c',
    zumivoInvitorId: '2',
  });
});

test('nothing disturbs a payment, and its return by a link is nobody else’s business', async () => {
  UserStore.setRouteNameRef({ current: 'KakaoPayScreen' });
  reported.mockClear();
  await follow('zumivo://appLink/?shareType=itemShare&zumivoItemId=1');
  expect(openScreens()).toBe(nothing);
  expect(reported).toHaveBeenCalledTimes(1);
  await follow('zumivo://pay?pg_token=secret');
  expect(openScreens()).toBe(nothing);
  expect(reported).toHaveBeenCalledTimes(1);
  expect(UserStore.userInfo.initialDynamicLinkParams).not.toHaveProperty('pg_token');

  // Here the user only looks after their cards.
  UserStore.setRouteNameRef({ current: 'Payment' });
  await follow('zumivo://appLink/?shareType=TimeDealScreen');
  expect(openScreens()).toEqual(['TimeDealScreen', {}]);
  UserStore.setRouteNameRef({ current: '' });
});

test('a link that comes while the cart is being paid opens after that', async () => {
  await act(closeEverything);
  OrderStore.setIsBuying(true);
  time += 3000;
  const opening = routeDynamicLink('zumivo://appLink/?screen=TimeDealScreen', time);
  await new Promise(setImmediate);
  expect(openScreens()).toBe(nothing);
  OrderStore.setIsBuying(false);
  await act(() => opening);
  expect(openScreens()).toEqual(['TimeDealScreen', {}]);
});

const share = { userId: '2', linkType: 'kakaoLink' };
const farmShare = { ...share, screen: 'gameTest' };
const service = (shareType: string, screen: string) => ({ ...share, shareType, screen });

/** What each kind of share is made of, as its caller gives it, and the screen to which its link leads. */
const shares: { [Name in keyof LinkMakers]: [Parameters<LinkMakers[Name]>[0], string] } = {
  createDynamicItemLink: [{ ...share, itemId: '1', teamDealId: '3' }, 'ProductDetailScreen'],
  createDynamicFriendLink: [share, 'friend 2'],
  createDynamicCertainItemScreenLink: [
    { ...share, shareType: 'CertainItemScreen', currentScreenCategory: '추석 선물' },
    'CertainItemScreen',
  ],
  createDynamicTenKDealLink: [
    { ...share, shareType: 'dynamicLink', eventDealCategory: 'TimeDealScreen' },
    'TimeDealScreen',
  ],
  createShortDynamicLinkByShareType: [
    { ...share, shareType: 'GrovioLastMinuteInvite', addUrl: '&indexNumber=1' },
    'GrovioMain',
  ],
  createDynamicCheckInInviteFriends: [
    { ...service('CheckInInviteFriends', 'NewDailyCheckInScreen'), userName: '김&이' },
    'WebScreen',
  ],
  createDailyCheckInInvitation: [
    service('CheckInInviteFriends', 'NewDailyCheckInScreen'),
    'WebScreen',
  ],
  createGrovioDailyInvitation: [{ ...farmShare, shareType: 'GrovioPuppyInvite' }, 'GrovioMain'],
  createGrovioV2Invitation: [
    { ...farmShare, shareType: 'GrovioQRBonus', payload: { grovioFlag: 'v2' } },
    'GrovioMain',
  ],
  createGrovioLeftGganbuInvitationLink: [
    { ...farmShare, shareType: 'GrovioLeftGganbuInvite', targetUserId: '9' },
    'GrovioMain',
  ],
  createGrovioDailyLotteryInvitationLink: [
    { ...farmShare, shareType: 'GrovioDailyInviteSecondVersion' },
    'GrovioMain',
  ],
  createGrovioMessageInvitation: [
    { ...service('GrovioPhoneBookGganbu', 'GrovioMain'), phoneNumber: '01011112222' },
    'GrovioMain',
  ],
  createShortsDynamicLink: [{ ...service('a', 'drama'), dramaId: 4 }, 'Drama'],
  createDynamicLink: [{ ...service('a', 'viral'), path: '/invite' }, 'ViralScreen'],
  createKeshoDynamicLink: [service('Kesho_a', 'KeshoScreen'), 'KeshoScreen'],
  createJolvyDynamicLink: [service('Jolvy_a', 'Jolvy'), 'Jolvy'],
  createTreasureHuntDynamicLink: [service('TreasureHunt_a', 'TreasureHuntWeb'), 'TreasureHuntWeb'],
  createWempaDynamicLink: [service('Wempa_a', 'WebScreen'), 'WebScreen'],
  createPemziDynamicLink: [service('Pemzi_a', 'PemziScreen'), 'PemziScreen'],
  createWebScreenV2DynamicLink: [service('Pordix_a', 'WebScreenV2Web'), 'WebScreenV2'],
};

test('what somebody shares leads a friend to the very same', async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  for (const [kind, [given, target]] of Object.entries(shares)) {
    await act(closeEverything);
    const link = await DynamicLinkUtils[kind as keyof LinkMakers](given as never);
    await follow(await expand(link));
    expect([kind, ...[openOverlays(), openScreens()].flat()]).toContain(target);
  }
  const raw = createDynamicItemLinkRaw({ itemId: '1', userId: '2', teamDealId: '3' });
  await act(closeEverything);
  await follow(raw);
  expect(openScreens()).toEqual([
    'ProductDetailScreen',
    product('ItemRewardShareLink', { ...inviter, teamDealId: '3' }),
  ]);
});
