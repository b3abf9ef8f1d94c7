/*
 * Holds thin request wrappers, grouped by the endpoint file that should take them over. The
 * clients below differ in their backend and in their JSON or no-cache options, so a method must
 * keep its client when it moves, or it would reach another server or send other headers. Most
 * methods return the client's full response, while those inside `dataOf` return the payload alone.
 * Look at the wrapper before you read `status` or `data` from a result. `getItemSearchResults` has
 * the most logic of its own, as it builds its query step by step.
 */
import { AppConfig } from '../../config/AppConfig';
import type { GeneralFeed } from '../records/Feed';
import type { ItemReview } from '../records/ItemReview';
import type { LegacyItem } from '../records/LegacyItem';
import type {
  Order,
  OrderItemInfo,
  PaymentResult,
  SelectedOption,
  Timestamp,
} from '../records/Order';
import type { CouponInfo } from '../records/UserCoupon';
import type { AddressInfo } from '../records/UserInfo';
import {
  createServiceClient,
  dataOf,
  jsonHeader,
  noCache,
  orElse,
  type ServiceResponse,
  withQuery,
} from '../service';
import { parseBodyIf } from './ads';
import type { CheckInInvitee } from './checkIn';
import { type Coupon, type KakaoPayResult, uncachedBillingClient } from './payments';
import type { SearchRequest } from './search';
import { failure, type Notice } from './support';

const accountJson = createServiceClient('accountBackendUrl', jsonHeader);
/**
 * Serves most of the calls below. `json` reaches the same backend with the JSON header, so the two
 * differ in headers and not in their server.
 */
const shop = createServiceClient('backendUrl');
const json = createServiceClient('backendUrl', jsonHeader);
const grovio = createServiceClient('grovioBackendUrl');
const grovioJson = createServiceClient('grovioBackendUrl', jsonHeader);
/**
 * Combines both option objects, because a client takes them as a single argument. Used by the
 * checks of whether a timed deal is open.
 */
const freshJson = createServiceClient('backendUrl', { ...jsonHeader, ...noCache });
const uncached = createServiceClient('backendUrl', noCache);
/**
 * A separate service that is used here just for the two orderings of catalog products.
 */
const milvus = createServiceClient('milvusUrl');

/**
 * Replaces the answer of `checkNubeloOpen` if that call fails. Its `null` is falsy, so a caller
 * that tests `data` treats a failure as not open.
 */
const closed: ServiceResponse<null> = { status: 500, data: null };

/** The backends offer these endpoints, but the app doesn't use them yet. Don't delete them (see CONTRIBUTING.md). */
export const unusedEndpoints = {
  // Move these endpoints to `account.ts` before you use them.
  getNowDate: () => accountJson.get<string>('/legacy/api/v1/users/now-date'),
  getAppStoreId: () => shop.get('/appstore-id'),
  getBGPackageRunCondition: () => shop.get('/users/bg-package-run-condition'),

  // Move these endpoints to `ads.ts` before you use them.
  getAdMobAdUnitId: (device: object) => shop.post('/adMob/ad-unit-id', device),
  getLastSevenDaysRewardAdWatchNum: () => shop.get('/ad/reward-ad/last-seven-days-log'),
  /** Returns `null` if the status isn't 200, and `undefined` if the response is lost. */
  getInternalAdSplashScreen: () =>
    parseBodyIf<ServiceResponse>(
      json.send('GET', '/users/splash-screen-image'),
      ({ status }) => status === 200,
    ).catch(() => undefined),

  // Move these endpoints to `checkIn.ts` before you use them.
  setDailyCheckInInfo: (point: number, lastDate: Timestamp, consecutive: number) =>
    shop.put('/users/daily-check-in', { point, lastDate, consecutive }),
  // `point` and `pointDelta` are both taken from the caller. Nothing here derives one from the
  // other or checks that they agree.
  registerDailyCheckIn: (
    checkedAt: Timestamp,
    point: number,
    pointDelta: number,
    consecutive: number,
  ) => shop.post('/users/points/daily-check-in', { checkedAt, point, pointDelta, consecutive }),
  getDailyCheckInLevelData: () => json.get('/users/daily-check-in-level'),
  logDailyCheckInScreen: (type: string) => shop.put('/users/daily-check-in/log', { type }),
  // Differs from `logDailyCheckInScreen` in its path alone; both send just a `type`.
  logDailyCheckInMonthAt: (type: string) =>
    shop.put('/users/daily-check-in/log-daily-check-in-month-at', { type }),
  // Stores a time that the caller chooses, while `logDailyCheckInMonthAt` sends no time at all.
  updateDailyCheckInMonthAt: (type: string, fixedDailyCheckInMonthAt: Timestamp) =>
    shop.put('/users/daily-check-in/update-daily-check-in-month-at-did-open', {
      type,
      fixedDailyCheckInMonthAt,
    }),
  // The empty path segment is correct: the backend knows only this path.
  setCalendarRewardData: (
    lastReceivedRewardType: string,
    currentMonth: string | number,
    nextRewardType: string,
    type: string,
  ) =>
    shop.put('/users//daily-check-in/set-calendar-reward-type', {
      lastReceivedRewardType,
      currentMonth,
      nextRewardType,
      type,
    }),
  // The two flags are optional and have no default, so an omitted flag stays `undefined` and is
  // not turned into `false`.
  logDailyCheckInReward: (
    rewardType: string,
    rewardAmount: number,
    isLoggingOpening?: boolean,
    didOpen?: boolean,
  ) =>
    shop.put('/users/daily-check-in-history/check-in-daily-log', {
      rewardType,
      rewardAmount,
      isLoggingOpening,
      didOpen,
    }),
  // Only `type` is required. To set a later argument, fill the gap with `undefined`: an invitor
  // without any reward data needs three of them before the id.
  processOpenEnvelope: (
    type: string,
    consecutiveBonus?: number,
    rewardType?: string,
    reducedReward?: number,
    zumivoInvitorId?: string,
  ) =>
    shop.put('/users/daily-check-in-history/process-open-envelope', {
      type,
      consecutiveBonus,
      rewardType,
      reducedReward,
      zumivoInvitorId,
    }),
  periodicBonusMission: (type: string) =>
    shop.put('/users/daily-check-in/periodic-bonus-mission', { type }),
  // Writes without data come in two forms in this object: `shop.put` gets an explicit `{}`,
  // whereas `json.put` gets no second argument. Keep the form together with its client.
  logAlarmMission: () => shop.put('/users/daily-check-in/log-alarm-mission', {}),
  setGrovioEventReward: () => json.put('/users/daily-check-in/set-grovio-event-reward'),
  setSpecialDealMissionReward: () =>
    json.put('/users/daily-check-in/set-special-deal-mission-reward'),
  // The object is nested under `rewardData` and not spread into the body, so its fields can't
  // clash with others.
  receiveCheckInPurchaseReward: (rewardData: object) =>
    shop.put('/users/daily-check-in/receive-check-in-purchase-reward', { rewardData }),
  addDailyCheckInVisitLog: (itemId: string) =>
    shop.put('/users/daily-check-in-history/add-visit-log', { itemId }),
  // Takes whole quiz objects but sends just their names, as JSON text under `solvedQuizList`. Two
  // quizzes named "a" and "b" become `["a","b"]`, and an empty list becomes `[]`.
  getDailyCheckInQuizData: (isTutorial: boolean, solvedQuizzes: readonly { quizName: string }[]) =>
    json.get('/users/daily-check-in-quiz', {
      isTutorial,
      solvedQuizList: JSON.stringify(solvedQuizzes.map((quiz) => quiz.quizName)),
    }),
  // The verdict is in `result`, beside `data`, and may be missing, so read it as
  // `response.result?.msg`. The second type argument describes this unusual shape.
  checkDailyCheckInQuizAnswer: (type: string, quizName: string, userAnswer: string) =>
    shop.put<never, ServiceResponse & { result?: { msg: string } }>(
      '/users/daily-check-in-quiz/check-quiz-answer',
      { type, quizName, userAnswer },
    ),
  // Sends no answer, so it can't check one. Checking is the separate request above.
  logSolvedQuizList: (type: string, quizName: string) =>
    shop.put('/users/daily-check-in/log-solved-quiz', { type, quizName }),
  // A GET whose path names an action. To find out the current state, use
  // `getConsecutiveOnboardingStatus` instead.
  startConsecutiveOnboarding: () => shop.get('/users/start-consecutive-onboarding'),
  getConsecutiveOnboardingStatus: () => shop.get('/users/check-in-consecutive-onboarding-status'),
  // The sum of points comes back in `data.accumulatedPoints`, so the caller doesn't have to
  // compute it from the number of days.
  checkInConsecutiveOnboarding: (checkedInDays: number) =>
    shop.put<{ accumulatedPoints: number }>('/users/checking-in-consecutive-onboarding', {
      checkedInDays,
    }),
  setSuccessConsecutiveOnboarding: () =>
    shop.put('/users/set-success-in-consecutive-onboarding', {}),
  // Success, failure and clearing are three separate requests without data. The caller decides
  // which outcome applies; nothing here derives it from the days checked in.
  setFailConsecutiveOnboarding: () => shop.put('/users/set-fail-in-consecutive-onboarding', {}),
  clearConsecutiveOnboardingStatus: () =>
    shop.put('/users/clear-consecutive-onboarding-status', {}),
  logConsecutiveOnboardingSuccess: () =>
    shop.put('/users/daily-check-in/log-consecutive-onboarding-mission', {}),
  getCheckInGuestInfo: () => shop.get('/users/check-in-invite/guest-user'),
  getIsCheckInInviteNewUser: () => shop.get('/users/check-in-invite-new-user'),
  // The list is one level deeper than usual, at `data.guestInfoList`. Its entries have the type
  // that `checkIn.ts` uses for invitees.
  getCheckInInviteFriendsNewInfo: () =>
    json.get<{ guestInfoList: CheckInInvitee[] }>('/users/daily-check-in-invite-new/friends-info'),
  getTodayCheckInNewInvitationHistory: () =>
    json.get('/users/daily-check-in/get-today-new-invitation-history'),
  // Names one guest, whereas `setTodayCheckInInvitationHistory` below sends no id. The paths
  // differ only in the word "new", so they are easily confused.
  setTodayCheckInNewInvitationHistory: (guestId: string) =>
    shop.put('/users/daily-check-in/set-today-new-invitation-history', { guestId }),
  setTodayCheckInInvitationHistory: () =>
    json.put('/users/daily-check-in/set-today-invitation-history'),
  logDailyCheckInRewardToInvitor: (zumivoInvitorId: string) =>
    shop.put('/users/daily-check-in-history/check-in-daily-invite-log', { zumivoInvitorId }),
  setDailyCheckInIsReceivedWelcomeCoupon: () =>
    shop.put('/users/daily-check-in/set-is-received-welcome-coupon', {}),
  getGrovioTwoDaysLogs: () => shop.get('/users/daily-check-in/get-grovio-last-2days-logs'),
  // Pass the number of entries loaded so far, starting with 0, to get the following ones.
  getCheckInWaterExchangeHistory: (loadedLogsNum: number) =>
    shop.get<object[]>('/users/check-in-water-exchange-history', { loadedLogsNum }),
  // All four arguments are strings, so the compiler accepts them in a wrong order. Check the code,
  // name, account number and receiver at each call, as nothing here validates them.
  withdrawCheckInPoint: (
    bankCode: string,
    bankName: string,
    bankAccountNumber: string,
    receiver: string,
  ) =>
    shop.post('/users/request-checkin-point-withdrawal', {
      bankCode,
      bankName,
      bankAccountNumber,
      receiver,
    }),
  setDailyCheckInPushApprovedLog: (isApproved: boolean) =>
    shop.put('/users/daily-check-in/set-tomorrow-push-log', { isApproved }),

  // Move these endpoints to `claims.ts` before you use them.
  refundOrder: (orderId: string, refundInfo: object) =>
    shop.remove('/orders/refund-order', { orderId, refundInfo }),
  getRefundReasonData: () => shop.get('/orders/order-refund-reason-info'),

  // Move these endpoints to `coupons.ts` before you use them.
  getCertainItemScreenCoupon: (screenName: string, screenTitle: string, couponPercentage: number) =>
    shop.post('/users/coupons/certain-item-screen-coupon', {
      screenName,
      screenTitle,
      couponPercentage,
    }),
  // Sends the points and the complete coupon in one request, so the exchange isn't split into two
  // calls that could fail separately.
  registerPointCouponExchange: (
    exchangedAt: Timestamp,
    point: number,
    pointDelta: number,
    couponInfo: CouponInfo,
  ) =>
    shop.post('/users/points/point-coupon-exchange', {
      exchangedAt,
      point,
      pointDelta,
      couponInfo,
    }),
  // The deal type goes into the URL and not into the body: a type "x" gives
  // `/users/me/coupons?dealType=x`. Without a type, `withQuery` gets an empty object and no
  // `dealType` is sent.
  createCoupon: (dealType = '') =>
    json.post(withQuery('/users/me/coupons', dealType ? { dealType } : {})),
  startAttendance: (startedAt: Timestamp) => shop.post('/users/attendances', { startedAt }),

  // Move these endpoints to `deals.ts` before you use them.
  getGoldenTimeDealItems: () => shop.get('/items/golden-time-deal-items'),
  // All five filters are required and are passed on unchanged, so a caller without a price limit
  // still has to choose a number.
  getGrovioCategoryFisrtDealItems: (
    dealType: string,
    loadedItemsNum: number,
    later: boolean,
    categoryId: number,
    priceUpperLimit: number,
  ) =>
    shop.get('/items/deal-items-category', {
      dealType,
      loadedItemsNum,
      later,
      categoryId,
      priceUpperLimit,
    }),
  getBigDealNav: () => shop.get('/items/get-big-deal-nav'),
  // First of two steps: this returns catalog numbers only. Pass those you want to show to
  // `getBigDealItemInfo`, which returns the products.
  getBigDealItemIndices: (dealType: string) =>
    shop.get<number[]>('/items/big-deal-item-indices', { dealType }),
  // Sends the numbers in a body, though it only reads. The caller decides how many to request at a
  // time.
  getBigDealItemInfo: (itemIndices: readonly number[]) =>
    shop.post<LegacyItem[]>('/items/big-deal-items/data', { itemIndices }),
  getCashbackDealItemsInRandomOrder: () => shop.get('/items/cashback-deal-items-random'),
  getCashbackModalPossibility: (isConsecutiveBonusAdded: boolean) =>
    shop.get('/items/cashback-modal-possibility', { isConsecutiveBonusAdded }),
  getBestDealItems: (loadedItemsNum: number) =>
    shop.get('/items/best-deal-items', { loadedItemsNum }),
  getCheapPriceDealItems: (loadedItemsNum: number) =>
    shop.get('/items/cheap-price-deal-items', { loadedItemsNum }),
  getLureDealItems: () => shop.get('/items/luredeal-items'),
  getHorizontalDealItems: () => shop.get('/items/horizontal-deal-items'),
  getFreeOrderItems: () => shop.get('/items/free-order-items'),
  // `eventDealCategory` has the type `unknown`, so the compiler accepts any value and the caller
  // must know what the backend takes.
  getTenKDealItems: (eventDealCategory: unknown) =>
    shop.post('/items/get-ten-k-deal-items', { eventDealCategory }),
  getGeneralDealInfo: (dealType: string) => shop.post('/items/general-deal-info', { dealType }),
  /** Returns the page that follows the product `afterThisId`. */
  getGeneralDealItems: (dealType: string, afterThisId?: string) =>
    shop.post('/items/general-deal-items', { dealType, afterThisId }),
  getSeasonDealInfo: () => shop.get('/items/season-deal-info'),
  // Returns the payload itself because of `dataOf`, unlike the other deal calls in this group,
  // which return the response with its `status`.
  getItemForSeasonDeal: (itemIds: readonly string[]) =>
    dataOf(shop.post('/items/info-for-seasondeal', { itemIds })),
  getDisplayStandInfo: (request: object) => shop.post('/items/display-stand-info', request),
  // The spread comes first, so the version from `AppConfig` replaces a `codePushVersion` in
  // `request`. `getDisplayStandInfo` above sends its request without adding a version.
  getDisplayStandItems: (request: object) =>
    shop.post('/items/display-stand-items', {
      ...request,
      codePushVersion: AppConfig.codePushVersion,
    }),
  getEventItemList: (eventName: string, loadedItemsNum: number) =>
    json.get('/items/event-item-list', { eventName, loadedItemsNum }),
  // Sends the app's version with the paging number, as `getTrendFashionItemList` does. The two
  // differ in their path.
  getOutletItemList: (loadedItemsNum: number) =>
    shop.get('/items/outlet-fashion-skus', {
      loadedItemsNum,
      codePushVersion: AppConfig.codePushVersion,
    }),
  getTrendFashionItemList: (loadedItemsNum: number) =>
    shop.get('/items/trend-fashion-skus', {
      loadedItemsNum,
      codePushVersion: AppConfig.codePushVersion,
    }),
  getViralItemBanner: () => shop.get('/items/new-year-24-deal-viral-banner'),
  // Uses the no-cache client because the answer changes when the deal opens or ends, and an old
  // one would show the bar at the wrong time.
  checkSummerBlackFridayDeal25BottomBarOpen: () =>
    freshJson.get<boolean>('/users/check/summerBlackFriday25'),

  // Move these endpoints to `farm.ts` before you use them.
  startGrovioUserData: (type: string) => grovio.post('/games/start-grovio', { type }),
  inviteGrovioQuest: (zumivoInvitorId: string) =>
    grovio.put('/games/init-grovio-data', { zumivoInvitorId }),
  getCurrentQuestDate: () => grovioJson.get<string>('/games/grovio-quest-list/now'),
  // Sends no product and no amount. The path alone tells this reward from the one below.
  setPurchasedGrovioDailyWaterRewardItem: () =>
    grovioJson.post('/games/purchase-reward/daily-water-purchase-reward'),
  setPurchasedGrovioRewardItem: () =>
    grovioJson.post('/games/purchase-reward/purchased-reward-item'),

  // Move these endpoints to `friends.ts` before you use them.
  deletePotentialFriend: (requesteeId: string) =>
    shop.remove('/users/potential-friend-ids', { requesteeId }),
  getUserGeneralFeeds: (loadedFeedsNumber: number) =>
    shop.get<GeneralFeed[]>('/users/feeds/general', { loadedFeedsNumber }),
  getSingleFeed: (feedId: string) => shop.get('/users/feeds/single', { feedId }),
  // The three strings before `receiverIds` and the `feedType` after it are not checked against
  // known values here, so a typing mistake reaches the backend.
  postUserFriendFeed: (
    userName: string,
    userImageUri: string,
    feedDisclosureType: string,
    receiverIds: readonly string[],
    feedType: string,
    feedInfo: object,
  ) =>
    shop.post('/users/feeds', {
      userName,
      userImageUri,
      feedDisclosureType,
      receiverIds,
      feedType,
      feedInfo,
    }),
  loadOpenFeeds: (createdAt: Timestamp) =>
    shop.remove('/users/feeds/open/info-requests', { createdAt }),
  // Likes have a single path, and the HTTP method decides the effect: `post` adds one, `remove`
  // takes it back and `get` lists the users.
  addLikeToFriendFeed: (feedId: string) => shop.post('/users/feeds/likes', { feedId }),
  removeLikeFromFriendFeed: (feedId: string) => shop.remove('/users/feeds/likes', { feedId }),
  getFriendFeedLikedUsersInfo: (feedId: string, numLoadedLikedUsers: number) =>
    shop.get('/users/feeds/likes', { feedId, numLoadedLikedUsers }),
  // Comments follow the same pattern as likes, but a feed can have several from one user, so
  // removal also needs the `commentId`.
  addCommentToFriendFeed: (feedId: string, commentInfo: object) =>
    shop.post('/users/feeds/comments', { feedId, commentInfo }),
  removeCommentFromFriendFeed: (feedId: string, commentId: string) =>
    shop.remove('/users/feeds/comments', { feedId, commentId }),
  getFriendFeedCommentsInfo: (feedId: string, numLoadedComments: number) =>
    shop.get('/users/feeds/comments', { feedId, numLoadedComments }),

  // Move these endpoints to `items.ts` before you use them.
  getItemInfo: (itemId: string) =>
    dataOf(shop.get<LegacyItem>(`/items/${encodeURIComponent(itemId)}`)),
  // Posts the ids and unwraps the result. `getItemsInfoTotal` sends the same kind of list with
  // `get` to another path, so the two are not interchangeable.
  getItemsInfoIncludingSoldOut: (itemIds: readonly string[]) =>
    dataOf(shop.post<LegacyItem[]>('/items/info-requests/total', { itemIds })),
  getItemsInfoTotal: (itemIds: readonly string[]) =>
    dataOf(shop.get<LegacyItem[]>('/items/item-info-total', { itemIds })),
  // The id is encoded as JSON although it is a string already, so the value includes quotes: a1 is
  // sent as "a1" with them. A bare id would be a different value for the backend.
  getTargetItemDetailUri: (itemId: string) =>
    shop.get('/items/get-detail-uri', { itemId: JSON.stringify(itemId) }),
  getItemTeamDeals: (itemId: string) => dataOf(shop.get('/items/team-deals', { itemId })),
  getLatestItemPurchasersInfo: (itemId: string) => shop.get('/items/latest-item-order', { itemId }),
  // Takes an object, as `getVisibleOptionId` does, so the id must be wrapped: `{ unitOptionId }`.
  // Both send the same parameter to different paths.
  getUnitOptionById: ({ unitOptionId }: { unitOptionId: string }) =>
    shop.get('/items/unit-option-by-id', { unitOptionId }),
  getVisibleOptionId: ({ unitOptionId }: { unitOptionId: string }) =>
    shop.get('/items/visible-option-id', { unitOptionId }),
  updateCrawlPoint: (itemId: string, isCheap: boolean) =>
    shop.put('/items/crawl-point/update', { itemId, isCheap }),
  // Both arguments accept one value or a list and go to the client unchanged, so neither is
  // normalised to a list here.
  getDeparturePossibleDayForTodayDeparture: (
    regularClosedDay: string | readonly string[],
    irregularClosedDays: string | readonly string[],
  ) =>
    shop.get('/items/get-departure-possible-day-for-today-departure', {
      regularClosedDay,
      irregularClosedDays,
    }),
  getHolidaysInfo: () => shop.get('/items/get-holidays-info'),
  getItemData: (itemId: string) =>
    shop.get('/items/price-lab/get-item-data-with-item-id', { itemId }),
  getContextItemData: (contextRecoInfo: object) =>
    shop.post('/items/price-lab/context/reco', { contextRecoInfo }),
  getGrovioItemInfo: (itemId: string) => shop.get('/items/grovio-items', { itemId }),
  // `shareType` is fixed, so callers can vary just the category. The path is spelled `grovoi` here
  // and in the call below, unlike the method names; it is part of the URL, so don't adapt it to
  // them.
  getGrovioMoreRewardItem: (minimumCategoryId: number) =>
    shop.get('/items/grovoi-more-reward-item', {
      minimumCategoryId,
      shareType: 'NotOrderedUserPush',
    }),
  getGrovioMoreRewardItemInfo: (itemIndices: readonly number[]) =>
    shop.post('/items/grovoi-more-reward-item-info', { itemIndices }),
  // The backend does the filtering: the client sends the catalog numbers it holds together with
  // the options. `loadSortedItems` works the same way with one sort option.
  loadFilteredItems: (itemIndices: readonly number[], filterOptions: unknown) =>
    shop.post('/items/filtered-items', { itemIndices, filterOptions }),
  loadSortedItems: (itemIndices: readonly number[], sortOption: unknown) =>
    shop.post('/items/sorted-items', { itemIndices, sortOption }),
  // Takes numbers and no options, so filter first and pass the remaining numbers here.
  getFinalFilteredItemsInfoByIndex: (itemIndices: readonly number[]) =>
    shop.post('/items/filtered-items-info', { itemIndices }),

  // Move these endpoints to `permanentMarks.ts` before you use them.
  checkTenMinDealTime: () => freshJson.get('/users/check-ten-min-deal-open-time'),
  checkSummerDeal24BottomBarOpen: () =>
    freshJson.get('/users/check-summer-deal-24-bottom-bar-open'),

  // Move these endpoints to `miniServices.ts` before you use them.
  checkNubeloOpen: () => orElse(shop.get('/nubelo/check-nubelo-open'), closed),
  // Has no fallback, unlike `checkNubeloOpen`, so a caller must handle a failed request itself.
  checkNubeloCondition: () => shop.get('/nubelo/quick-link-condition'),
  getNubeloTestUser: () => shop.get('/nubelo/tovka-test-user'),
  addAccumulatedDistance: (distance: number) =>
    shop.put('/nubelo/add-accumulated-distance-data', { distance }),
  getFreeStoreData: () => shop.get('/viral/free-store/stores'),

  // Move these endpoints to `orders.ts` before you use them.
  getUserOrderDataForAlternativeRecommendation: ({ days }: { days: number }) =>
    shop.get<Order[]>('/orders/user-order-data-for-alternative-recommendation', { days }),
  getRepurchasableOrderedItems: () => json.get('/orders/repurchase-items'),
  // The reason and the comment are optional and independent of `productEvaluationChecked`: nothing
  // here demands a reason for a bad evaluation.
  setOrderEvaluation: (
    orderId: string,
    itemTitle: string,
    itemId: string,
    productEvaluationChecked: boolean,
    badEvaluationReason?: string,
    comment?: string,
  ) =>
    shop.post('/orders/cx/quality/order-evaluation', {
      orderId,
      itemTitle,
      itemId,
      productEvaluationChecked,
      badEvaluationReason,
      comment,
    }),

  // Move these endpoints to `payments.ts` before you use them.
  registerOrder: (
    orderId: string,
    itemInfo: OrderItemInfo,
    selectedOption: SelectedOption,
    isTeamDeal: boolean,
    teamDealId: string | undefined,
    selectedCouponInfo: Coupon,
    quantity: number,
    totalPrice: number,
    taxFreeAmount: number,
  ) =>
    dataOf(
      shop.post('/orders', {
        orderId,
        itemInfo,
        selectedOption,
        isTeamDeal,
        teamDealId,
        selectedCouponInfo,
        quantity,
        totalPrice,
        taxFreeAmount,
      }),
    ),
  // The order of arguments differs from `registerOrder`: there the team deal comes right after the
  // option, here it follows the amounts. `teamDealId` may be `undefined` but can't be left out,
  // because the address comes after it.
  updateOrderOptionsInfo: (
    orderId: string,
    selectedOption: SelectedOption,
    selectedCouponInfo: Coupon,
    quantity: number,
    totalPrice: number,
    taxFreeAmount: number,
    isTeamDeal: boolean,
    teamDealId: string | undefined,
    addressInfo: AddressInfo,
  ) =>
    dataOf(
      shop.put('/orders/options-info', {
        orderId,
        selectedOption,
        selectedCouponInfo,
        quantity,
        totalPrice,
        taxFreeAmount,
        isTeamDeal,
        teamDealId,
        addressInfo,
      }),
    ),
  // Takes a list, so several orders are confirmed with one request. Wrap a single id in an array.
  confirmPrePayedOrders: (orderIds: readonly string[]) =>
    shop.post('/orders/pre-payed-orders/confirmations', { orderIds }),
  checkKakaoOrderStatus: (tid: string, redirectUri: string) =>
    shop.get('/orders/kakaopay/order-status', { tid, redirectUri }),
  // Goes through the billing client from `payments.ts`, not through `shop`. Keep that client when
  // you move the method there.
  recordToonKakaoSinglePayResultFromImp: (
    updatedOrdersList: readonly Order[],
    kakaoPayResult: KakaoPayResult,
  ) =>
    uncachedBillingClient.post<PaymentResult>('/orders/toon/kakao', {
      updatedOrdersList,
      kakaoPayResult,
    }),
  // Takes one object instead of positional arguments, so its several string fields are matched by
  // name and can't be swapped by position.
  requestWebBillingPay: ({
    payType,
    orderType,
    orderInfo,
    paymentMethodId,
    bid,
    paymentStartTime,
  }: {
    payType: string;
    orderType: string;
    orderInfo: object;
    paymentMethodId: string;
    bid: string;
    paymentStartTime: Timestamp;
  }) =>
    shop.post('/orders/web-pay-request', {
      payType,
      orderType,
      orderInfo,
      paymentMethodId,
      bid,
      paymentStartTime,
    }),

  // Move these endpoints to `recommendations.ts` before you use them.
  getItemCategoryMappingsByMediuimCategories: () =>
    uncached.get('/items/cat-mappings-by-medium-cat'),
  // Takes the plain number, whereas `getCategoryTopItems` in `recommendations.ts` wraps the same
  // id in a JSON condition.
  getCategoryPickedTopItems: (largeCategoryId: number) =>
    shop.get('/items/categories/picked-top-skus', { largeCategoryId }),
  getTrendFashionCategories: () => json.get('/items/categories/trend-fashion'),
  getCategoryRankingItem: (minimumCategoryId: number) =>
    shop.get('/items/category-ranking-item', { minimumCategoryId }),
  getTopItems: () => shop.get('/items/top-skus'),
  // Asks for the index of the new best products and sends the app's version along.
  // `getNewBestSKUInfo` then loads the data for chosen numbers and needs no version.
  getNewBestSKUs: () =>
    shop.get('/items/new-best-skus/index', { codePushVersion: AppConfig.codePushVersion }),
  getNewBestSKUInfo: (itemIndices: readonly number[]) =>
    shop.post('/items/new-best-skus/data', { itemIndices }),
  getSimilarItems: (itemId: string, isFrom: string) =>
    shop.get('/items/similar-item', new URLSearchParams({ itemId, isFrom })),
  // `itemId` is optional and falls back to its default, so the parameter is sent even if there is
  // no current product.
  getNormalSkuOrderings: (categoryType: string, categoryId: number | string, itemId = '') =>
    milvus.get('/items/normal-skus', { categoryType, categoryId, itemId }),
  // The test group comes first, so the other arguments are shifted by one compared with
  // `getNormalSkuOrderings`. Mind this when you switch a call from one to the other.
  getTestingSkuOrderings: (
    testingSkuGroup: string,
    categoryType: string,
    categoryId: number | string,
    itemId = '',
  ) => milvus.get('/items/testing-skus', { testingSkuGroup, categoryType, categoryId, itemId }),
  // Undoes `addCartItem` in `recommendations.ts`: the path is the same, with the id encoded in the
  // same way, and only the HTTP method differs.
  removeCartItem: (itemId: string) => shop.remove(`/pricelab/cart/${encodeURIComponent(itemId)}`),

  // Move these endpoints to `reviews.ts` before you use them.
  initSampleExperienceInfo: () =>
    shop.get<{
      sampleJoinCount: number;
      /**
       * Entries may have a `deletedAt`, so the length of this array can include deleted ones.
       * Check the field before you count.
       */
      experienceInfosArray: { deletedAt?: string }[];
      beautyItemPurchaseCount: number;
    }>('/users/sample-experience-user-info'),
  // This and the next three methods have the same parameter and result and differ only in the
  // lottery level in the path.
  getLotteryItemsReviews: (loadedReviewsNum: number) =>
    shop.get<ItemReview[]>('/items/lottery-items/reviews', { loadedReviewsNum }),
  getEasyLotteryItemsReviews: (loadedReviewsNum: number) =>
    shop.get<ItemReview[]>('/items/easy-lottery-items/reviews', { loadedReviewsNum }),
  getHardLotteryItemsReviews: (loadedReviewsNum: number) =>
    shop.get<ItemReview[]>('/items/hard-lottery-items/reviews', { loadedReviewsNum }),
  getSuperHardLotteryItemsReviews: (loadedReviewsNum: number) =>
    shop.get<ItemReview[]>('/items/super-hard-lottery-items/reviews', { loadedReviewsNum }),
  // Asks about a product without an order, so it has no order fields and requires a seller. Use
  // `postOrderQuestion` in `reviews.ts` for something already ordered.
  postItemQuestion: (
    sellerId: string,
    itemId: string,
    itemTitle: string,
    itemImageUri: string,
    text: string,
    type: string,
  ) => shop.post('/items/questions', { sellerId, itemId, itemTitle, itemImageUri, text, type }),

  // Move these endpoints to `search.ts` before you use them.
  /** Sends nothing if the query is empty. */
  async getItemSearchResults({
    query,
    isFrom = '',
    num = 0,
    category = {},
    searchId = '',
    queryType = null,
    sortingType = '',
    filterType = '',
  }: SearchRequest): Promise<ServiceResponse | undefined> {
    // Returns before anything is built, so callers must expect `undefined` as well as a response.
    if (!query) return undefined;
    const { codePushVersion } = AppConfig;
    // These parameters are sent with every search. The values must be text, so 20 becomes "20",
    // and a missing `queryType` becomes the text "null".
    const searchParams = new URLSearchParams({
      query,
      num: String(num),
      searchId,
      codePushVersion,
      queryType: String(queryType),
      isFrom,
    });
    // Optional settings are added only if they have a value, so an unset one doesn't appear in the
    // URL at all.
    if (sortingType) searchParams.set('sortingType', sortingType);
    // The parameter name is plural and its value is a JSON list such as `["a","b"]`. An empty
    // array is truthy in JavaScript, so it is still sent, as `[]`, while `null` is left out.
    if (filterType) searchParams.set('filterTypes', JSON.stringify(filterType));
    // Tests the type and not the truth of the value, so that category 0 counts as set. At most one
    // category is sent: `{ small: 0, medium: 5 }` gives `smallCategoryId=0` and drops the medium
    // one.
    if (typeof category.small === 'number')
      searchParams.set('smallCategoryId', String(category.small));
    else if (typeof category.medium === 'number')
      searchParams.set('mediumCategoryId', String(category.medium));
    return shop.get('/items/search-results', searchParams);
  },
  // Has no check for an empty query, unlike `getItemSearchResults`, so the request goes out in
  // that case too. A missing `searchId` is replaced so that the parameter isn't `undefined`.
  getItemSearchResultsBySeller: (
    query: string,
    num: number,
    searchId: string | undefined,
    sellerId: string,
  ) => shop.get('/items/search-results/seller', { query, num, searchId: searchId ?? '', sellerId }),
  getItemBestSearchResults: () => shop.get('/items/search-results/popular'),
  // Unwraps the payload, while `getItemBestSearchResults` above returns the full response.
  getCommercePromotedSearchKeywords: (type = '') =>
    dataOf(shop.get('/items/commerce-promoted-search-keyword', { type })),
  getUserAutocompleteResults: (query: string) =>
    dataOf(shop.get('/users/autocompletes', { query })),

  // Move these endpoints to `sellers.ts` before you use them.
  getSellerKakaoChannel: (sellerId: string) => shop.get('/sellers/kakao-channel', { sellerId }),
  getPhotoReviewCouponInfo: (sellerId: string) =>
    shop.get('/sellers/photoreviewcoupon', { sellerId }),
  // Needs the user's id as an argument, because the path covers users in general and the request
  // names no seller.
  getUserAllCoupons: (userId: string) => shop.get('/sellers/coupons/users', { userId }),

  // Move these endpoints to `support.ts` before you use them.
  searchNotices: (keyword: string) =>
    orElse(
      json.get<{ items: Notice[]; total: number }>('/announcements/search', { keyword }),
      failure('공지사항 검색 중 오류가 발생했습니다.'),
    ),
  getCustomerServiceKakaoChannel: () => shop.get('/users/cs-kakao-channel'),

  // Move these endpoints to `teamDeals.ts` before you use them.
  getTeamCompetitionInfo: (teamDealId: string, itemId: string) =>
    shop.get('/orders/team-competition-info', { teamDealId, itemId }),
  // Shares its path with `setDiscountTeamDeal` in `teamDeals.ts`. Here `post` creates the deal,
  // there `put` writes to it, so don't merge the two when you move this one.
  createDiscountTeamDeal: (order: Order) => shop.post('/users/discount-team-deal', { order }),
  getTeamDealOrders: (teamDealId: string) =>
    shop.get('/orders/discount-team-deals', { teamDealId }),
  // Gives the number without loading the orders, which `getTeamDealOrders` does for the same id.
  countRealParticipatedNum: (teamDealId: string) =>
    shop.get('/orders/discount-team-deals/count-mates-number', { teamDealId }),
  getNoticeData: (type: string) => shop.get('/orders/discount-team-deals/notice', { type }),
  logCongratsModalShown: (teamDealId: string, membersNum: number) =>
    shop.put('/orders/discount-team-deals/congrats-modal-shown', { teamDealId, membersNum }),
  // Addresses one order by its own id, whereas the calls above use the deal's id. The path has
  // `discount-team-deal` in the singular here, so don't build it from a shared prefix.
  setFinalDiscountAmount: (orderId: string, discountAmount: number) =>
    shop.put('/orders/discount-team-deal/final-discount-amount', { orderId, discountAmount }),
  // Identifies the team by its share link, like `joinChallengeTeam` in `teamDeals.ts`, and takes
  // the discount from the caller without checking it.
  joinChallengePurchaseReward: (challengeTeamShareMasterLink: string, userDiscountPrice: number) =>
    shop.post('/users/joinChallenge-purchaseReward', {
      challengeTeamShareMasterLink,
      userDiscountPrice,
    }),

  // Move these endpoints to `usageLogs.ts` before you use them.
  getEventLog: (userId: string, eventLocation: string, eventAction: string) =>
    shop.get('/users/event-log', { userId, eventLocation, eventAction }),
  // Takes the ids of all visited deals as one list, so collect them first instead of calling it
  // for each product.
  setVisitedTimeDealPush: (visitedDealItemIds: readonly string[]) =>
    shop.post('/users/visited-time-deal-push', { visitedDealItemIds }),
  selectContextRecoTitle: (selectedData: object) =>
    shop.put('/users/complete/context/reco/title', { selectedData }),

  // Move these endpoints to `viralEvents.ts` before you use them.
  getChallengeItems: () => shop.get('/viralEngines/challengeItems'),
  // Returns the payload directly, whereas `getChallengeItems` above returns a response whose
  // `data` has to be read.
  getChallengeItemInfo: (challengeItemId: string) =>
    dataOf(shop.get('/viralEngines/challenge-item', { challengeItemId })),
  getIsLotteryWin: (challengeItemId: string, level: number) =>
    json.get('/viralEngines/challenge-item/lottery-win', { challengeItemId, level }),
  getChallengeJoinNum: () => shop.get('/viralEngines/challenge-join-number'),
  // The backend expects an empty parameter name, as in "?=3".
  getChallengeDailyJoinCount: (value: string | number) =>
    shop.get('/viralEngines/challengeTeam/guest-join-count', { '': value }),
  // Looks a guest up by phone number. The host's list below needs a user id instead, so the two
  // can't share an argument.
  getIsChallengeNewUser: (phoneNumber: string) =>
    shop.get('/viralEngines/challengeTeam/guest-join-history', { phoneNumber }),
  getChallengeHostJoinList: (hostUserId: string) =>
    shop.get('/viralEngines/challengeTeam/host-join-history', { hostUserId }),
  setLotteryReward: (challengeTeamId: string, userDiscountPrice: number) =>
    shop.post('/viralEngines/challengeTeam/lottery', { challengeTeamId, userDiscountPrice }),
  // Writes to the path from which the next method reads. It expects a challenge team's id, not the
  // `teamDealId` of the similar pair in `teamDeals.ts`.
  setChallengeTeamShareMasterLink: (challengeTeamId: string, masterShareLink: string) =>
    shop.post('/viralEngines/challengeTeam/master-links', { challengeTeamId, masterShareLink }),
  getChallengeTeamShareMasterLink: (challengeTeamId: string) =>
    shop.get('/viralEngines/challengeTeam/master-links', { challengeTeamId }),
  getOngoingChallengeInfo: () => shop.get('/viralEngines/ongoingChallengeInfo'),
  getTotalJoinedNumber: () => json.get('/viralEngines/total-joined-number'),
  getPredictMainNumber: () => json.get('/viralEngines/get-predict-main-number'),
  getPredictHourNumber: () => json.get('/viralEngines/get-predict-hour-number'),
  getOtherPredictMainNumber: () => json.get('/viralEngines/get-other-user-numbers'),
  getPublicTotalNumber: () => json.get('/viralEngines/get-public-total-numbers'),
  // The main and the hour prediction are stored by separate calls with an equal body, so only the
  // path says which one is meant. No range is checked here.
  postPredictMainNumber: (number: number) =>
    shop.post('/viralEngines/predict-main-number', { number }),
  postPredictHourNumber: (number: number) =>
    shop.post('/viralEngines/predict-hour-number', { number }),
  // Returns the limit, and `loadGiftEventReceivedNum` the number received so far. They are two
  // requests, so the numbers may stem from slightly different moments.
  getGiftEventMaxNum: () => json.get('/viralEngines/gift-event/received-max-num'),
  loadGiftEventReceivedNum: () => json.get('/viralEngines/gift-event/received-num-count'),
  updateGiftSentInfo: (giftEventId: string, giftItemId: string, giftEventLink: string) =>
    shop.put('/viralEngines/gift-event/sent-status', { giftEventId, giftItemId, giftEventLink }),
  // Selects by phone number, while the withdrawal history below selects by event type. Both values
  // are strings, so a mix-up still compiles.
  getRewardHistory: (userPhoneNumber: string) =>
    json.get('/viralEngines/money/reward-history', { userPhoneNumber }),
  getWithdrawalHistory: (eventType: string) =>
    json.get('/viralEngines/money/withdrawal-history', { eventType }),
  // Unwraps the payload, so the caller gets the banks directly and sees no `status`.
  getBanksInfo: () => dataOf(shop.get('/viralEngines/send-money/banks')),
};
