/*
 * Decides what a link does. `linkRoutes` is an ordered table that pairs conditions on the link's
 * query with an action, so narrow entries have to stand before broader ones, and the entry for an
 * arbitrary screen comes last. Guests get `openForGuest` where an entry has it, and `open`
 * otherwise. Small factories such as `navigateTo` and `signUpSheet` build the recurring actions.
 * An action's return value matters, because `SKIP_REPORT` has to reach the caller to keep the link
 * from being reported.
 */
import { AppConfig } from '../config/AppConfig';
import { mainStack } from '../navigation/mainStack';
import type { RouteName } from '../navigation/routes';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { acceptCouponGift } from './acceptCouponGift';
import { openCheckIn, openCheckInInvitation } from './checkInLinks';
import { guideInvitedUser } from './guideInvitedUser';
import {
  addQuickLink,
  type LinkQuery,
  offerPedometerSignUp,
  offerSignUp,
  openBrainTeaser,
  openGame,
  openGeneralScreen,
  openHomeTab,
  openOverTabs,
  openPordix,
  openShorts,
  openTreasureHunt,
  openWebtoons,
  promptSignInForFriends,
  runViralAction,
  SKIP_REPORT,
  showFriendRequest,
} from './linkActions';
import { requireResponse } from './linkRequests';
import {
  openFarm,
  openFarmFromFriendInvitation,
  openFarmFromLink,
  openFarmFromPuppyInvitation,
  openFarmFromReturnInvitation,
} from './openFarm';
import { openLinkedScreen } from './openLinkedScreen';
import { openProduct, openProductFromRewardLink, openTeamProduct } from './openSharedProduct';

/**
 * The link is reported after a successful action, unless the action returns `SKIP_REPORT`. Call `report` to report the
 * link earlier.
 */
type Action = (link: LinkQuery, report: () => Promise<void>) => unknown;

/**
 * One entry of the table. An entry with `shareType: 'customerJourney'` and `content: 'pemzi'`
 * needs both values in the link, whereas one with just the share type accepts any content.
 */
interface LinkRoute {
  // The link must match all fields that are set here, from `shareType` to `matches`.
  shareType?: string;
  /** Matches any share type that contains this text. */
  shareTypePart?: string;
  /**
   * Splits a share type into several entries, as for `customerJourney` and `TenMinDealScreen`.
   */
  content?: string;
  /**
   * Lets an entry match links by screen, such as `screen=viral`, whatever their share type is.
   */
  screen?: string;
  pageName?: string;
  /**
   * For conditions beyond fixed values, such as the presence of an ID. The caller supplies
   * `farmShareTypes`.
   */
  matches?: (link: LinkQuery, farmShareTypes: string[]) => boolean;

  /**
   * Also runs for guests if `openForGuest` is missing, so it must then cope with a user who isn't
   * signed in.
   */
  open: Action;
  /**
   * An empty function makes the link do nothing for guests but still lets it be reported. Return
   * `SKIP_REPORT` to prevent that too.
   */
  openForGuest?: Action;
}

/**
 * `params` is a function, so its values are computed when a link opens, not when the table is
 * built.
 */
const navigateTo =
  (name: RouteName, params?: (link: LinkQuery) => object): Action =>
  (link) =>
    mainStack.navigate(name, params?.(link));

/**
 * `path` needs its leading slash, because it is joined directly to the shop's URL.
 */
const toShopPage = (path: string, params?: object) =>
  navigateTo('WebviewScreen', () => ({ url: AppConfig.shopUrl + path, ...params }));

/**
 * Leaves out the link, so its params aren't stored for the sign-up. Use `signUpSheetFor` if they
 * are needed.
 */
const signUpSheet =
  (type: string): Action =>
  () =>
    offerSignUp(type);
/**
 * Passes the link on to `offerSignUp`, which stores its params.
 */
const signUpSheetFor =
  (type: string): Action =>
  (link) =>
    offerSignUp(type, link);

/**
 * Returns a new object. The link itself keeps its keys, which matters because it is reported after
 * the action.
 */
const omit = (link: LinkQuery, ...keys: string[]) =>
  Object.fromEntries(Object.entries(link).filter(([key]) => !keys.includes(key)));

/**
 * Translates the order stage in a notification link into the status that the order list expects.
 * Several stages share a status: both `발송중` and `배송중` become `shipping`.
 */
const orderStages = new Map([
  ['팀모집중', 'preparing'],
  ['상품준비중', 'preparing'],
  ['발송중', 'shipping'],
  ['배송중', 'shipping'],
  ['배송완료', 'arrived'],
]);
/**
 * Orders that await payment have a screen of their own. A stage that isn't in the map opens the
 * order list with an undefined status.
 */
const openOrders = ({ screen = '', orderId }: LinkQuery) =>
  screen === '결제대기'
    ? mainStack.navigate('PrePayItemsScreen')
    : mainStack.navigate('MyOrderListScreen', {
        status: orderStages.get(screen),
        orderId,
      });

/**
 * Picks two fields instead of passing the whole link, so other pairs, such as an item ID, don't
 * reach the screen.
 */
const openWinnerDeal = ({ dealType, title }: LinkQuery) =>
  openLinkedScreen(
    'GrovioWinnerDealScreen',
    { dealType, title },
    { extraParams: { image: pictureUrls.farmTimeDeal, ratio: 0.275 } },
  );

const attendanceQuest = 'Grovio_tenMinDealScreenBrowsingQuest';

/** Puts the tab's name into the link's params, which are reported to the backend afterwards. */
const openGroceries = (tab: string) => (link: LinkQuery) => {
  // Changes the caller's object on purpose. With a copy, the report would lack the tab.
  link.screen = tab;
  openHomeTab(tab);
};

/** The first match wins. */
export const linkRoutes: LinkRoute[] = [
  {
    shareType: 'itemShare',
    // Must come before the next entry, which would also accept a link with both IDs.
    matches: ({ zumivoItemId, linkGeneratedId }) => Boolean(zumivoItemId && linkGeneratedId),
    open: openProductFromRewardLink,
  },
  {
    shareType: 'itemShare',
    // Without an item ID, neither `itemShare` entry matches, and the link falls through to the
    // rest of the table.
    matches: ({ zumivoItemId }) => Boolean(zumivoItemId),
    // The wrapper drops the `report` argument, which `openTeamProduct` would otherwise receive as
    // its second parameter.
    open: (link) => openTeamProduct(link),
  },

  {
    screen: 'drama',
    // The link says `drama` but the route is called `Drama`, so the general entry at the end
    // couldn't stand in for this one.
    open: (link) => openOverTabs('Drama', link),
    // Guests may watch without signing up. The link is stored first for a later sign-up, and it is
    // reported, since nothing is returned.
    openForGuest: (link) => {
      UserStore.setUserIsFrom(link);
      openOverTabs('Drama', link);
    },
  },
  {
    shareTypePart: 'Watermelon_',
    // The name serves twice: as the event page `watermelon` and, with a suffix, as the mark
    // `watermelonOn`.
    open: (link) => openGame('watermelon', link),
    openForGuest: signUpSheetFor('NonSignUpUserCoupon'),
  },
  {
    shareTypePart: 'Frundle_',
    open: (link) => openGame('frundle', link),
    openForGuest: signUpSheetFor('NonSignUpUserCoupon'),
  },
  {
    shareTypePart: 'TreasureHunt_',
    open: openTreasureHunt,
    openForGuest: signUpSheetFor('NonSignUpUserTreasureHunt'),
  },
  {
    shareTypePart: 'Jolvy_',
    open: openBrainTeaser,
    openForGuest: signUpSheetFor('NonSignUpUserJolvy'),
  },
  { shareTypePart: 'Pordix_', open: openPordix },
  { shareTypePart: 'Kesho_', open: (link) => openOverTabs('KeshoScreen', { params: link }) },
  {
    shareTypePart: 'Wempa_',
    open: openWebtoons,
    openForGuest: signUpSheetFor('NonSignUpUserCoupon'),
  },
  { shareType: 'NotOrderedUserPush', open: openWinnerDeal },
  {
    shareType: 'GrovioCommercePush',
    // The order builds the stack: the product opens last and so lies on top of the deal screen.
    open: (link) => {
      openWinnerDeal(link);
      openProduct(link);
    },
  },
  {
    shareTypePart: 'Pemzi_',
    // The nesting is intended: the screen gets the link as one param called `params`, not as
    // separate params.
    open: (link) => openOverTabs('PemziScreen', { params: link }),
    openForGuest: offerPedometerSignUp,
  },

  {
    shareType: 'zumivoWeb_itemShare',
    // The default applies if the link has no `enteringComponent`. This entry has to precede the
    // empty `zumivoWeb_` entry, which would swallow the link.
    open: ({ enteringComponent = 'zumivoWebItemShareLink', ...link }) =>
      openProduct({ ...link, enteringComponent }, { zumivoInvitorId: link.zumivoInvitorId }),
  },
  { shareType: 'zumivoWeb_GrovioCoffeeEvent', open: navigateTo('GrovioCoffeeEventScreen') },
  { shareType: 'zumivoWeb_LivingExpensesDeal', open: navigateTo('LivingExpensesDealScreen') },
  { shareTypePart: 'zumivoWeb_', open: () => {} },

  {
    shareType: 'shareGroupPurchaseItem',
    open: (link) => {
      // The link's own value fills both params, so `enteringComponent=a` also gives `isFrom: 'a'`.
      const { enteringComponent } = link;
      openTeamProduct(link, { enteringComponent, isFrom: enteringComponent });
    },
  },
  {
    shareType: 'friendInvite',
    open: showFriendRequest,
    openForGuest: ({ zumivoUserId = '' }) => {
      // The friend request stays pending until the user signs in.
      MainStackStore.setHasStayedSinceFriendLink(() => false);
      // Set without the backend lookup that `showFriendRequest` makes for members.
      MainStackStore.setFriendId(zumivoUserId);
      promptSignInForFriends();
    },
  },
  {
    shareType: 'friendActivity',
    open: navigateTo('FriendScreen', ({ friendId }) => ({ friendId })),
  },
  {
    shareType: 'freeStoreAppPush',
    open: navigateTo('ViralScreen', () => ({ path: '/free-store/main' })),
  },

  { shareType: 'orderNotification', open: openOrders },
  { shareType: 'prePayNotification', open: ({ screen }) => openOrders({ screen }) },
  { shareType: 'repurchaseNotification', open: navigateTo('MainBMyInfoScreen') },
  {
    shareType: 'itemNotification',
    open: (link) => {
      // The product opens first, so that the question screen below ends up on top of it.
      openProduct(link, { enteringComponent: 'Push', isFrom: 'itemNotification' });
      if (link.detail === 'itemQuestionAnswer')
        mainStack.navigate('ItemQuestionScreen', { productId: link.zumivoItemId });
    },
  },
  {
    shareType: 'couponNotification',
    open: navigateTo('CouponListScreen', ({ couponId }) => ({ couponId })),
  },
  { shareType: 'linkRewardNotice', open: navigateTo('LotteryResultScreen') },
  {
    shareType: 'couponGift',
    // Links without an inviter, and users' own links, go to the next `couponGift` entry, which
    // does nothing.
    matches: ({ zumivoInvitorId }) =>
      Boolean(zumivoInvitorId) && zumivoInvitorId !== UserStore.userInfo._id,
    open: async (_link, report) => {
      // Reports the link first, because the backend gives the coupon only for a reported link.
      await report();
      // `requireResponse` lets statuses such as 404 through, so a refused gift ends quietly. A
      // missing response or a 401 still throws.
      const { status, data } = await requireResponse(acceptCouponGift());
      if (status === 200 && data) MainStackStore.setIsCouponLinkOpen(true);
    },
    // Guests get no coupon, but the link is still reported, because the function doesn't return
    // `SKIP_REPORT`.
    openForGuest: () => {},
  },
  { shareType: 'couponGift', open: () => {} },
  { shareType: 'CouponDealScreen', open: navigateTo('CouponDealScreen') },
  { shareType: 'GrovioBridgeScreen', open: navigateTo('GrovioBridgeScreen') },
  { shareType: 'ArrivedItemsScreen', open: navigateTo('ArrivedItemsScreen') },
  { shareType: 'questionAnswer', open: navigateTo('QuestionScreen') },
  { shareType: 'TimeDealScreen', open: navigateTo('TimeDealScreen') },
  {
    shareType: 'TenMinDealScreen',
    content: 'grovioAttendance',
    open: navigateTo('TenMinDealScreen', () => ({
      imageBannerUri: pictureUrls.tenMinuteDeal,
      ratio: 11 / 24,
      enteringComponent: attendanceQuest,
      initialComponent: attendanceQuest,
      isFrom: attendanceQuest,
      tenMinDealBrowsingQuestStatus: 'available',
      pushEntering: true,
    })),
  },
  { shareType: 'TenMinDealScreen', open: navigateTo('TenMinDealScreen') },
  {
    shareType: 'DailyCheckInCashBackDealScreen',
    open: navigateTo('DailyCheckInCashBackDealScreen'),
  },
  {
    shareType: 'DailyCheckInCashBackHistoryScreen',
    open: navigateTo('DailyCheckInCashBackHistoryScreen'),
  },
  { shareType: 'CheckInCouponScreen', open: navigateTo('CheckInCouponScreen') },
  {
    shareType: 'GeneralScreenNavigator',
    // The action needs a screen name, so a link without one isn't taken by this entry.
    matches: ({ screen }) => Boolean(screen),
    open: openGeneralScreen,
  },
  {
    shareType: 'CertainItemScreen',
    open: navigateTo('CertainItemScreen', ({ screen }) => ({ screenName: screen })),
  },

  {
    shareType: 'customerJourney',
    content: 'grovio',
    // Copies just these fields, so `content` doesn't reach the farm. `isFromGrovioLink` isn't set
    // either, unlike for the farm share types further down.
    open: ({ zumivoInvitorId, shareType }) => openFarm({ zumivoInvitorId, shareType }),
    openForGuest: signUpSheet('NonSignUpUserGrovioV2'),
  },
  {
    shareType: 'customerJourney',
    content: 'pemzi',
    open: (link) => openOverTabs('PemziScreen', { params: link }),
    openForGuest: offerPedometerSignUp,
  },
  {
    shareType: 'customerJourney',
    content: 'dailyCheckIn',
    // The argument distinguishes campaign links from the plain check-in entries, which call
    // `openCheckIn` without one.
    open: () => openCheckIn('WebScreen_AppPush_CustomerJourney'),
    openForGuest: signUpSheet('NonSignUpUserCheckin'),
  },
  {
    shareType: 'customerJourney',
    content: 'shorts',
    open: openShorts,
    openForGuest: signUpSheet('NonSignUpUserShorts'),
  },
  {
    shareType: 'customerJourney',
    content: 'kesho',
    // Opens the same screen as the `Kesho_` entry, but here guests are asked to sign up instead.
    open: (link) => openOverTabs('KeshoScreen', { params: link }),
    openForGuest: signUpSheet('NonSignUpUserKesho'),
  },
  { shareType: 'customerJourney', content: 'BrandDeal', open: navigateTo('BrandDealScreen') },
  { shareType: 'customerJourney', content: 'timeDeal', open: navigateTo('TimeDealScreen') },
  {
    shareType: 'customerJourney',
    content: 'couponDeal',
    open: navigateTo('ReviewEventItemListScreen'),
  },
  {
    shareType: 'customerJourney',
    content: 'firstConversionNudge',
    open: navigateTo('FirstConversionNudgeScreen'),
    openForGuest: () => {},
  },
  {
    shareType: 'customerJourney',
    content: 'newUserCoupon18to24',
    // The offer is for new users, so members see nothing while guests get the sign-up sheet.
    open: () => {},
    openForGuest: signUpSheet('newUserCoupon18to24'),
  },
  { shareType: 'customerJourney', content: 'grocery', open: openGroceries('식품') },
  { shareType: 'customerJourney', content: 'household', open: openGroceries('생활') },
  { shareType: 'customerJourney', open: () => {} },

  { shareType: 'reviewCouponNotification', open: navigateTo('TotalItemReviewScreen') },
  {
    shareType: 'bottomTab',
    // Without a screen there is no tab to select, so such a link falls through.
    matches: ({ screen }) => Boolean(screen),
    open: navigateTo('MainBottomTabNavigator', ({ screen }) => ({ screen })),
  },

  { shareType: 'DailyCheckInScreenB', open: () => openCheckIn() },
  { shareType: 'NewDailyCheckInScreen', open: () => openCheckIn() },
  {
    // This entry precedes the ones for single farm share types, so it wins if the caller's list
    // contains one of those.
    matches: ({ shareType = '' }, farmShareTypes) => farmShareTypes.includes(shareType),
    open: ({ zumivoInvitorId, shareType, indexNumber, lastVisitedGganbuId, grovioFlag }) =>
      openFarm({
        zumivoInvitorId,
        shareType,
        isFromGrovioLink: true,
        indexNumber,
        lastVisitedGganbuId,
        grovioFlag,
      }),
  },
  {
    shareType: 'FloatingButton',
    // If the farm is already showing, the result is `false`. Nothing opens then, but the link
    // still counts as opened and is reported.
    open: (link) => UserStore.currentScreenName !== 'GrovioMain' && openFarmFromLink(link),
  },
  { shareType: 'GrovioDailyInviteSecondVersion', open: openFarmFromLink },
  { shareType: 'GrovioChangePlantInvite', open: openFarmFromLink },
  { shareType: 'GrovioLastMinuteInvite', open: openFarmFromLink },
  { shareType: 'GrovioDealEvent', open: ({ shareType }) => openFarm({ shareType }) },
  { shareType: 'GrovioPuppyInvite', open: openFarmFromPuppyInvitation },
  { shareType: 'gameTest', open: ({ zumivoInvitorId }) => openFarm({ zumivoInvitorId }) },
  { shareType: 'GrovioLeftGganbuInvite', open: openFarmFromReturnInvitation },
  {
    shareType: 'GrovioPhoneBookGganbu',
    open: ({ shareType, phoneNumber, zumivoInvitorId }) =>
      openFarm({ shareType, phoneNumber, zumivoInvitorId }),
  },
  { shareType: 'GrovioGganbuInvite', open: openFarmFromFriendInvitation },
  {
    shareType: 'CheckInInviteFriends',
    // Must stay above the `pageName` entry that follows. An invitation that also has
    // `pageName=WebScreen` would otherwise run the viral action.
    matches: ({ zumivoInvitorId }) => Boolean(zumivoInvitorId),
    open: openCheckInInvitation,
  },

  { pageName: 'WebScreen', open: runViralAction },
  { shareType: 'Reduvuroreze', open: ({ source }) => openHomeTab('Reduvuroreze', { source }) },
  {
    screen: 'HomeScreen',
    // The comparison is case-sensitive. Home links with another URL, or with none, continue to the
    // general entry at the end.
    matches: ({ url }) => Boolean(url?.includes('reduvuroreze')),
    open: () => openHomeTab('Reduvuroreze'),
  },
  {
    shareType: 'PMFWebviewScreen',
    // The link's `screenUrl` becomes the param `url`. It may be a path: `/deals/1` is expected to
    // open as `/shop/deals/1`.
    open: ({ screenUrl }) =>
      openLinkedScreen('WebviewScreen', { url: screenUrl, isInitiallyLoadedForPMF: true }),
  },
  { shareType: 'GroceryDealScreen', open: toShopPage('/deals/grocery-deal') },
  {
    shareType: 'SummerBlackFridayDeal25',
    open: toShopPage('/deals/summer-black-friday', {
      enteringComponent: 'AppPush_SummerBlackFridayDeal25',
      isFrom: 'AppPush_SummerBlackFridayDeal25',
    }),
  },
  { shareType: 'FamilyDealScreen', open: toShopPage('/deals/family-deal') },
  { shareType: 'fashionDealBrandScreen', open: toShopPage('/deals/fashion-deal/brand') },
  { shareType: 'summerDeal24Core', open: toShopPage('/deals/summer-deal-24/detail/core') },
  { shareType: 'fashionDealCategoryScreen', open: toShopPage('/deals/fashion-deal/category') },
  { shareType: 'CancelScreen', open: navigateTo('RefundExchangeScreen') },
  {
    shareType: 'Vimza',
    // The link's own `screen` decides where the page opens. The ad ID is encoded, so a slash or
    // question mark in it stays within the last part of the path. For `adId=5`, the URL ends with
    // `/vimza/5`.
    open: (link) =>
      openLinkedScreen(link.screen, link, {
        extraParams: {
          url: `${AppConfig.vimzaUrl}/vimza/${encodeURIComponent(link.adId ?? '')}`,
          isInitiallyLoaded: true,
        },
      }),
  },
  { pageName: 'WebEventPage', open: runViralAction },

  {
    screen: 'Shorts',
    open: openShorts,
    // Shorts have their own sign-up modal, so `offerSignUp` isn't involved and `SKIP_REPORT` is
    // returned here directly.
    openForGuest: () => {
      UserStore.setShowShortsSignUpModal(true);
      return SKIP_REPORT;
    },
  },
  {
    screen: 'viral',
    open: (link) => guideInvitedUser('ViralScreen', link),
    // For guests, the link has no effect at all and isn't reported.
    openForGuest: () => SKIP_REPORT,
  },
  {
    screen: 'LokriScreen',
    open: (link) => {
      addQuickLink('lokri');
      guideInvitedUser('LokriScreen', link);
    },
    // Guests get the quick link as well. The result of `offerSignUp` must be returned, or the link
    // would be reported.
    openForGuest: () => {
      addQuickLink('lokri');
      return offerSignUp('NonSignUpLokri');
    },
  },
  { screen: 'hotIssue', open: navigateTo('HotIssue'), openForGuest: signUpSheet('NonSignUpLokri') },
  {
    screen: 'NubeloScreen',
    // The mark is called `nubeloOn`, while the Lokri entry uses plain `lokri`, because
    // `addQuickLink` adds no suffix.
    open: (link) => {
      addQuickLink('nubeloOn');
      guideInvitedUser('NubeloScreen', link);
    },
    openForGuest: () => {
      addQuickLink('nubeloOn');
      return offerSignUp('NonSignUpNubelo');
    },
  },
  {
    screen: 'QuestionTabNavigator',
    // The link's `screen` names the navigator itself. `FAQ` comes after the spread to replace it,
    // while pairs such as `isFrom` are kept.
    open: (link) => openLinkedScreen('QuestionTabNavigator', { ...link, screen: 'FAQ' }),
  },
  {
    // Accepts any link that names a screen, so an entry placed after this one would miss those
    // links.
    matches: ({ screen }) => Boolean(screen),
    // `screen` is removed because React Navigation reads a param of that name as a nested screen.
    // `screen=ReviewScreenV2&itemId=8` thus passes on just `itemId`.
    open: (link) => openLinkedScreen(link.screen, omit(link, 'screen')),
  },
];
