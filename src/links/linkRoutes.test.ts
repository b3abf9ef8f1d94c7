/*
 * Follows links through the rendered shop against a test backend, and compares their effects with
 * two tables, one for members and one for guests. A row holds the link's query and the expected
 * outcome, such as a screen name followed by its params. `followLinks` yields outcomes keyed by
 * link, so the tests turn the tables into objects of that shape, in which the number of reports
 * comes first. Separate tests cover page views and gift coupons, where the order of the requests
 * matters.
 */
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { pause } from '../platform/pause';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { followLink, followLinks, noOpenScreens, renderShopInTest } from './renderShopInTest';

/**
 * The tests share this backend. Besides answering the app, it can hold a request back and list the
 * requests that it has received.
 */
const backend = testBackend();
// The shop is rendered before the test body runs, so the bodies change the stores of an app that
// is already on screen.
beforeEach(() => renderShopInTest(backend));

/**
 * A screen takes up two values in the outcome, its name and its params, so a link that opens two
 * screens has four. Other effects are single strings, such as `friend 2` or `tab 식품`. Member rows
 * leave out the number of reports, while guest rows start their outcome with it.
 */
type Row = [link: string, ...outcome: unknown[]];

/** Creates test cases for links whose `shareType` is the name of the screen to open. */
const plain = (names: string): Row[] =>
  names
    .trim()
    .split(/\s+/)
    .map((name) => [`shareType=${name}`, name, {}]);

/**
 * Expected params of the product screen. The item is `1`, because the rows that use this helper
 * link to `zumivoItemId=1`. `isFrom` repeats `enteringComponent` unless `rest` replaces it, as in
 * the `itemNotification` row, where the two are `itemNotification` and `Push`.
 */
const product = (enteringComponent: string, rest: object = {}) => ({
  itemId: '1',
  type: null,
  enteringComponent,
  isFrom: enteringComponent,
  isLinked: true,
  ...rest,
});
/**
 * The link's single `zumivoInvitorId=2` is expected under two names. The `zumivoWeb_itemShare` row
 * expects just one of them, so it doesn't use this object.
 */
const inviter = { invitorId: '2', zumivoInvitorId: '2', isLinkFromApp: false };
/**
 * No link contains these values. The route adds them, so they are expected even when the link has
 * no deal type or title.
 */
const winnerDeal = { image: pictureUrls.farmTimeDeal, ratio: 0.275 };
/**
 * Expected in all rows that open `GrovioMain`, although the links don't contain these params.
 */
const farm = { isAlreadyExist: true, itemType: 'apple' };
/**
 * `pairs` is appended directly after `token=`, so it has to begin with `&`. For example,
 * `&journeyBlock=a` gives `/web/event/?token=&journeyBlock=a`. `rest` holds params that the screen
 * gets next to `eventPageMapping`, such as the nested link.
 */
const page = (pairs = '', rest: object = {}) => ({
  eventPageMapping: { redirectUrl: `/web/event/?token=${pairs}` },
  ...rest,
});
/**
 * The impression ID comes after the other pairs, and the comparison is by text, so the order
 * counts. The row for `CheckInInviteFriends` builds its page by hand, because there the inviter's
 * pairs follow the ID.
 */
const checkIn = (pairs: string) => page(`${pairs}&impressionId=${ItemStore.impressionId}`);
/**
 * Web pages of the shop start with `/shop` in tests, so `grocery-deal` becomes
 * `/shop/deals/grocery-deal`.
 */
const shopPage = (path: string, rest: object = {}) => ({ url: `/shop/deals/${path}`, ...rest });
/**
 * Repeats the literal from the routes, so a changed value there makes the test fail. The screen
 * gets it in three params.
 */
const attendanceQuest = 'Grovio_tenMinDealScreenBrowsingQuest';
/**
 * These screens get the whole link nested under `params`. For `pemzi`, that is the share type
 * `customerJourney` together with the content `pemzi`.
 */
const campaign = (content: string) => ({ params: { shareType: 'customerJourney', content } });
/**
 * Encoding keeps characters of the JSON from being read as part of the link. In `A&B 50%`, the
 * ampersand would otherwise start a new pair. Encoded, the name becomes `A%26B%2050%25`.
 */
const encoded = (params: object) => encodeURIComponent(JSON.stringify(params));

/**
 * A function rather than a constant, because the rows read `ItemStore.impressionId`, which should
 * happen once the shop is rendered. Several rows pin down the order of the routes: `itemShare`
 * with `screen=drama` opens the product, and `zumivoWeb_other` with `screen=TimeDealScreen` opens
 * nothing. Links have to be unique within the table, because a repeated link would replace the
 * earlier outcome when the rows become an object.
 */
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
  ['shareType=itemShare', noOpenScreens],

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
  ['shareType=zumivoWeb_other&screen=TimeDealScreen', noOpenScreens],

  [
    'shareType=shareGroupPurchaseItem&zumivoItemId=1&zumivoInvitorId=2&enteringComponent=a',
    'ProductDetailScreen',
    product('a', { ...inviter, teamDealId: '' }),
  ],
  ['shareType=friendInvite&zumivoUserId=2', 'friend 2', noOpenScreens],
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
  ['shareType=couponGift&zumivoInvitorId=2', 'coupon gift', noOpenScreens],
  ['shareType=couponGift&zumivoInvitorId=me', noOpenScreens],
  ...plain(`CouponDealScreen GrovioBridgeScreen ArrivedItemsScreen TimeDealScreen TenMinDealScreen
    DailyCheckInCashBackDealScreen DailyCheckInCashBackHistoryScreen CheckInCouponScreen`),
  ['shareType=questionAnswer', 'QuestionScreen', {}],
  [
    'shareType=TenMinDealScreen&content=grovioAttendance',
    'TenMinDealScreen',
    {
      imageBannerUri: pictureUrls.tenMinuteDeal,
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
  ['shareType=GeneralScreenNavigator&screen=BestDealScreen&params=nonsense', noOpenScreens],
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
  ['shareType=customerJourney&content=newUserCoupon18to24', noOpenScreens],
  ['shareType=customerJourney&content=grocery', 'tab 식품'],
  ['shareType=customerJourney&content=household', 'tab 생활'],
  ['shareType=customerJourney&content=other&screen=TimeDealScreen', noOpenScreens],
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
    noOpenScreens,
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
  ['screen=LokriScreen', noOpenScreens],
  ['screen=NubeloScreen&path=/nubelo/home', 'NubeloScreen', { path: '/nubelo/home' }],
  ['screen=hotIssue', 'HotIssue', {}],
  [
    'screen=QuestionTabNavigator&isFrom=push',
    'QuestionTabNavigator',
    expect.objectContaining({ screen: 'FAQ', isFrom: 'push' }),
  ],
  ['screen=ReviewScreenV2&itemId=8&numberOfReview=9', 'ReviewScreenV2', { itemId: '8' }],
  ['screen=NoSuchScreen', noOpenScreens],
  ['shareType=unheardOf', noOpenScreens],
];

// Covers links without a matching route too. `shareType=unheardOf` opens nothing, yet one report
// is expected.
test('for members, each link has the expected effect and is reported once', async () => {
  // The ID matters for the row with `zumivoInvitorId=me`, in which users follow their own gift
  // link and must not get a coupon.
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  // Built once, so that the links that are followed and the expected outcomes come from the same
  // rows.
  const rows = forMembers();
  // The `1` in front of the outcome is the number of reports. The row for `friendActivity` thus
  // expects `[1, 'FriendScreen', { friendId: '2' }]`.
  expect(await followLinks(rows.map(([link]) => link))).toEqual(
    Object.fromEntries(rows.map(([link, ...outcome]) => [link, [1, ...outcome]])),
  );
});

// The last column is the expected `previous_screen_name`. For a product, the param must be missing
// or undefined.
test.each([
  ['a product', 'shareType=itemShare&zumivoItemId=1', undefined],
  ['another screen', 'screen=FAQScreen', 'MainStackNavigator'],
])('the page view of %s from a link has the agreed previous screen', async (_label, link, name) => {
  // `followLink` takes a complete link, unlike `followLinks`, which gets bare queries from the
  // tables.
  await followLink(`zumivo://appLink/?${link}`);
  // If there is no current route, `params` is undefined and the next line throws. The product
  // case, which expects `undefined`, therefore can't pass merely because nothing has opened.
  const params = navigationRef.getCurrentRoute()?.params as { previous_screen_name?: string };
  expect(params.previous_screen_name).toBe(name);
});

// Guards against a gift that replaces the coupon list instead of extending it.
test("adds a gift coupon to the user's other coupons", async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  // The cast allows a coupon that has just an ID, which is all that this test compares.
  UserStore.setCouponsInfo([{ _id: 'own' }] as never);
  await followLink('zumivo://appLink/?shareType=couponGift&zumivoInvitorId=2');
  // The comparison includes the order: the user's own coupon stays first and the gift from the
  // test backend follows.
  expect(UserStore.couponsInfo.map(({ _id }) => _id)).toEqual(['own', 'gift']);
});

// The backend gives the coupon only for a reported link, so a gift request that overtakes the
// report would be refused.
test('requests a gift coupon only after the backend knows that the link was opened', async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  // Keeps the report unanswered until the rules are cleared, which makes the order of the two
  // requests observable.
  await backend.callLocalApi('rules', { path: '/users/link-usages', hold: true });
  // Not awaited here, because following the link can't finish while its report is held. Awaiting
  // it would block the test.
  const isOpen = followLink('zumivo://appLink/?shareType=couponGift&zumivoInvitorId=2');
  // From here on, the report has reached the backend but has no answer yet.
  await backend.waitUntilHeld('/users/link-usages');
  // Gives a premature gift request time to arrive. Without the pause, the list could be empty just
  // because the app hadn't got that far.
  await pause(100);
  expect(await backend.requests('/users/coupons/coupon-gifts')).toEqual([]);
  // Lets the held report go through, after which the link can finish opening.
  await backend.clearRules();
  await isOpen;
  // Proves that the gift is requested after all, so the empty list above wasn't due to a link that
  // does nothing.
  expect(await backend.requests('/users/coupons/coupon-gifts')).toHaveLength(1);
});

/**
 * The number after the link is the expected count of reports. It is 0 where the guest action
 * returns `SKIP_REPORT`, as for sign-up sheets, and 1 where it ends in another way. So
 * `firstConversionNudge` and `screen=viral` both open nothing, but only the former is reported.
 * `Kesho_a` has no guest action and opens the same screen as for members. A constant is enough
 * here, since no row depends on the impression ID.
 */
const forGuests: Row[] = [
  ['shareType=Watermelon_a', 0, 'sheet NonSignUpUserCoupon', noOpenScreens],
  ['shareType=Frundle_a', 0, 'sheet NonSignUpUserCoupon', noOpenScreens],
  ['shareType=Pordix_a', 0, 'sheet NonSignUpUserCoupon', noOpenScreens],
  ['shareType=Wempa_a', 0, 'sheet NonSignUpUserCoupon', noOpenScreens],
  ['shareType=TreasureHunt_a', 0, 'sheet NonSignUpUserTreasureHunt', noOpenScreens],
  ['shareType=Jolvy_a', 0, 'sheet NonSignUpUserJolvy', noOpenScreens],
  ['shareType=Pemzi_a', 0, 'pedometer', noOpenScreens],
  ['shareType=customerJourney&content=pemzi', 0, 'pedometer', noOpenScreens],
  ['shareType=customerJourney&content=grovio', 0, 'sheet NonSignUpUserGrovioV2', noOpenScreens],
  [
    'shareType=customerJourney&content=dailyCheckIn',
    0,
    'sheet NonSignUpUserCheckin',
    noOpenScreens,
  ],
  ['shareType=customerJourney&content=shorts', 0, 'sheet NonSignUpUserShorts', noOpenScreens],
  ['shareType=customerJourney&content=kesho', 0, 'sheet NonSignUpUserKesho', noOpenScreens],
  [
    'shareType=customerJourney&content=newUserCoupon18to24',
    0,
    'sheet newUserCoupon18to24',
    noOpenScreens,
  ],
  ['shareType=customerJourney&content=firstConversionNudge', 1, noOpenScreens],
  ['shareType=couponGift&zumivoInvitorId=2', 1, noOpenScreens],
  ['shareType=CheckInInviteFriends&zumivoInvitorId=2', 1, 'check-in of 이보람', noOpenScreens],
  ['screen=Shorts', 0, 'shorts', noOpenScreens],
  ['screen=viral&path=/invite', 0, noOpenScreens],
  ['screen=LokriScreen&path=/lokri/main', 0, 'sheet NonSignUpLokri', noOpenScreens],
  ['screen=hotIssue', 0, 'sheet NonSignUpLokri', noOpenScreens],
  ['screen=NubeloScreen&path=/nubelo/home', 0, 'sheet NonSignUpNubelo', noOpenScreens],
  ['shareType=Kesho_a', 1, 'KeshoScreen', { params: { shareType: 'Kesho_a' } }],
  ['shareType=friendInvite&zumivoUserId=2', 1, 'friend 2', noOpenScreens],
];

test('links have the expected effects for guests', async () => {
  // The same user as in the member test, but with `needsLogin` set, which is what makes the app
  // treat the user as a guest.
  UserStore.changeUserInfo({ _id: 'me', needsLogin: true });
  // The rows already contain the count of reports, so the outcome is used as it is, without a `1`
  // in front.
  expect(await followLinks(forGuests.map(([link]) => link))).toEqual(
    Object.fromEntries(forGuests.map(([link, ...outcome]) => [link, outcome])),
  );
});
