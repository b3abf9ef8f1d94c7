/*
 * Wraps the HTTP endpoints of a farming game as functions on one object, so that callers pass
 * typed arguments instead of paths. Three clients are created when the module loads: two for
 * `grovioBackendUrl`, one of them with `jsonHeader`, and one for `grovioV2BackendUrl` that only
 * reports finished missions. Apart from `getSpecificOngoingGrovioInfo`, which catches errors
 * itself, the functions hand back the client's promise as it is, so callers deal with failures. No
 * game state is kept here.
 */
import type { IdempotencyKey } from '../idempotencyKeys';
import type { Contact } from '../records/Contact';
import { createServiceClient, jsonHeader, type ServiceResponse, withQuery } from '../service';

/**
 * The methods are taken off the client and called on their own, so they have to work without
 * `this`.
 */
const { get, post, send, withOptionalBody } = createServiceClient('grovioBackendUrl');
const { put } = withOptionalBody;
/**
 * Kept as a whole object because its methods have the same names as the ones above. The `json.`
 * prefix at a call decides whether the `jsonHeader` options apply, so it must not be dropped when
 * a call is moved or copied.
 */
const json = createServiceClient('grovioBackendUrl', jsonHeader);
/**
 * Bound to a different base URL than `put` and `get`. A path that starts with `/api/v1/` belongs
 * here, the `/games/` paths belong to the other two clients.
 */
const { patch } = createServiceClient('grovioV2BackendUrl').withOptionalBody;

/** Some requests return only a part of these fields. */
export interface Crop {
  _id?: string;
  userId?: string;
  itemType?: string;
  /**
   * Typed `unknown`, so a caller has to narrow the value before using more than its presence.
   */
  purchasePop?: unknown;
  createdAt?: string;
  authenticateException?: unknown;
  finishedcompletedAt?: string;
  isEnded?: boolean;
  permanentMarks?: { shippingLoggedAt?: string };
  /** Id of the order for the harvest. */
  orderId?: string;
}

export interface FarmAdDeal {
  _id: string;
  adType?: string;
  itemIds?: string[];
  bannerImageUri: string;
  title?: string;
}

export interface FarmInvitee {
  userThumbnailUImageUri?: string;
  /** Missing if the reward for the invitation was fertilizer. */
  water?: number;
}

/**
 * The projection is text that is already serialized, not an object. A caller that holds `{ userId:
 * 1 }` passes `JSON.stringify({ userId: 1 })`.
 */
export interface FieldProjection {
  /** JSON such as {"userId":1}. */
  fieldsProjected: string;
}

/**
 * Restricts the two give-reward functions at compile time. `questCompleteFromBrowsingCPCVAd` and
 * `grovioAdBrowsingComplete` take their reward type as a plain string, so a typing mistake there
 * is not reported.
 */
type RewardType = 'water' | 'fertilizerSet';

interface MissionReport {
  referenceId: string;
  source: 'MISSION';
}

/** Only endpoints that the app needs. The game is a web page with its own requests. */
export const farm = {
  /** `status` is the HTTP status, not the status in the body. */
  async getSpecificOngoingGrovioInfo({
    fieldsProjected,
  }: FieldProjection): Promise<ServiceResponse<Crop> | undefined> {
    // Covers sending as well as parsing: a failed request and a body that is not JSON both end in
    // `undefined`. The `await` before `response.json()` is needed, because a promise returned
    // without it would reject outside this `try`.
    try {
      const path = '/games/general/get-specific-ongoing-grovio-info';
      // Uses `send` because the HTTP status has to be read from the response itself.
      const response = await send('GET', withQuery(path, { fieldsProjected }));
      const body = await response.json();
      // The spread comes first, so the HTTP status replaces a `status` in the body: `{ status: 1,
      // userId: 'a' }` with HTTP 200 becomes `{ status: 200, userId: 'a' }`. The truthiness test
      // is needed because `typeof null` is also "object". A body of `null`, a string or a number
      // is returned without a status.
      return body && typeof body === 'object' ? { ...body, status: response.status } : body;
    } catch {
      return undefined;
    }
  },
  getOngoingGrovioInfo: () => get<Crop>('/games/ongoing-grovioInfo'),
  getGrovioUserData: () => json.get<Crop>('/games/get-grovio-userdata'),
  getGrovioKey: () => get<{ key: string }>('/games/key'),
  getGrovioCommonShareTypeList: () =>
    get<{ shareTypeList: string[] }>('/games/common/get-share-type-list'),
  getDealInfoByAdType: (adType: string) =>
    get<FarmAdDeal[]>('/games/ad-deal-info-by-type', { adType }),
  getGrovioSecretScratchHistory: () =>
    json.get<{ secretScratchHistory: { createdAt: string; prize: unknown; multiply: unknown }[] }>(
      '/games/secret/get-secret-scratch-hisotry',
    ),

  inviteGrovioGganbu: (zumivoInvitorId: string) =>
    put('/games/gganbu/invite-gganbu', { zumivoInvitorId }),
  inviteLeftGganbu: (zumivoInvitorId: string, targetUserId: string) =>
    put('/games/left-gganbu/invite', { zumivoInvitorId, targetUserId }),
  inviteGrovioPuppy: (zumivoInvitorId: string) =>
    put<{ msg: string }>('/games/puppy/invite', { zumivoInvitorId }),
  // The second type argument describes the whole response, here a bare array, instead of the
  // `data` inside a `ServiceResponse`. Callers therefore must not look for `.data` on it.
  getGganbuList: () => get<never, object[]>('/games/gganbu/get-gganbu-list'),
  getLastVisitedGganbuId: () => json.get<string>('/games/last-visited-gganbu'),
  uploadGrovioPhoneBookGganbuContacts: (contacts: readonly Contact[]) =>
    post('/games/phone-book-gganbu/contacts', { contacts }),
  getInviteList: () => get<never, FarmInvitee[]>('/games/get-invite-list'),
  getDailyInviteInfo: () =>
    get<never, { dailyInviteInfo?: { maxInviteCount: number } }>('/games/get-daily-invite-info'),
  getLastClearedInviteQuestTime: () =>
    get<never, { status?: number; buttonClickable?: boolean }>(
      '/games/get-last-cleared-invite-quest-time',
    ),
  clearedInviteQuest: () => json.put.idempotent('/games/cleared-invite-quest'),

  // Quest completions go through the `idempotent` variant, while the invitations above use plain
  // `put`. Keep that variant when adding a quest, so that a repeated request can be recognized as
  // the same completion.
  questCompleteFromBrowsingAdItem: (itemId?: string) =>
    put.idempotent('/games/grovio-quest-list/complete-browsing-ad-item', { itemId }),
  questCompleteFromBrandDealBrowsingAdItem: (itemId?: string) =>
    put.idempotent('/games/grovio-quest-list/complete-brand-deal-browsing-ad-item', { itemId }),
  questCompleteFromWinnerdDealBrowsingAdItem: (itemId?: string) =>
    put.idempotent('/games/grovio-quest-list/complete-winner-deal-browsing-ad-item', { itemId }),
  questCompleteFromTenMinDealBrowsing: (itemId?: string) =>
    put.idempotent('/games/grovio-quest-list/complete-ten-min-deal-browsing', { itemId }),
  questCompleteFromGrovioEggBreakers: (eggId: string) =>
    put.idempotent('/games/grovio-quest-list/complete-browsing-egg-breakers-item', { eggId }),
  questCompleteFromGrovioQuizPurchase: (itemId?: string) =>
    put.idempotent('/games/grovio-quest-list/complete-browsing-quiz-purchase', { itemId }),
  questCompleteFromGganbuSurprisePurchaseBrowsing: (gganbuId: string) =>
    put.idempotent('/games/gganbu/surprise-purchase-browsing', { gganbuId }),
  questCompleteFromRecommendItem: (addedValue: number) =>
    put.idempotent('/games/grovio-quest-list/complete/recommend-item', { addedValue }),
  questCompleteFromTimeDealScreen: (addedValue: number) =>
    put.idempotent('/games/grovio-quest-list/complete/timedeal-screen', { addedValue }),
  questCompleteSellerFarm: (sellerStoreId: string) =>
    put.idempotent('/games/grovio-quest-list/complete/seller-farm', { sellerStoreId }),
  // The defaults replace fields that are missing or `undefined`, but not `null`. `{ subparam: 'a'
  // }` sends "water", 0 and "a". The object itself has no default, so the shortest valid call
  // passes `{}`; a call without an argument would throw while destructuring.
  questCompleteFromBrowsingCPCVAd: ({
    rewardType = 'water',
    rewardAmount = 0,
    subparam,
  }: {
    rewardType?: string;
    rewardAmount?: number;
    subparam?: string;
  }) =>
    put.idempotent('/games/grovio-quest-list/complete/cpcv-ad-browsing', {
      rewardType,
      rewardAmount,
      subparam,
    }),
  // Four of the five positional arguments are strings, so the compiler cannot notice when two of
  // them are swapped. Skip one by passing `undefined`: `(undefined, undefined, 10, 'water')`
  // reports only a reward.
  grovioAdBrowsingComplete: (
    enteringComponent?: string,
    adId?: string,
    questReward?: number,
    questRewardType?: string,
    subAdId?: string,
  ) =>
    put.idempotent('/games/grovio-quest-list/complete/grovio-ad-browsing', {
      enteringComponent,
      adId,
      questReward,
      questRewardType,
      subAdId,
    }),
  // The argument is the request body as it stands, so a field added to this type is sent without
  // any other change. Calling without an argument sends an empty object.
  grovioCPMAdBrowsingComplete: (
    browsing: {
      enteringComponent?: string;
      userPurchaseFrequencyType?: string;
      impressionCount?: number;
    } = {},
  ) => put.idempotent('/games/cpm/browsing-complete', browsing),
  clearedAllBrandDealBrowsing: (userId?: string) =>
    put.idempotent('/games/all-brand-deal/cleared-browsing', { userId }),
  clearedPersonalizedShopBrowsing: (userId?: string) =>
    put.idempotent('/games/personalized-shop/cleared-browsing', { userId }),
  clearGrovioDealEvent: ({ questType }: { questType: string }) =>
    put.idempotent('/games/deal-event/clear', { questType }),
  // Without an `event` the query is an empty object, so the parameter is left out instead of being
  // sent as `undefined`.
  getDailyEventQuestData: ({ event }: { event?: string }) =>
    json.get<{ questInfo?: { adTreasureHuntComplete?: unknown; [quest: string]: unknown } }>(
      '/games/daily-event-quest',
      event ? { event } : {},
    ),
  // Needs an `event`, unlike `getDailyEventQuestData`. `rewardInfo` and each amount in it can be
  // missing even when `success` is present, so read them with a fallback.
  clearDailyEventQuest: ({ event, questType }: { event: string; questType: string }) =>
    post.idempotent<{
      success: boolean;
      rewardInfo?: { water?: number; fertilizer?: number; coin?: number };
    }>('/games/daily-event-quest/clear', { event, questType }),
  recordGrovioPhotoReviewEvent: (_id: string) =>
    put.idempotent('/games/photo-review/water', { _id }),
  // Picks the two fields by name, so further properties on the caller's object do not reach the
  // backend.
  patchGrovioV2MissionComplete: ({ referenceId, source }: MissionReport) =>
    patch.idempotent('/api/v1/browsing/complete', { referenceId, source }),
  patchGrovioV2SearchMissionComplete: ({ referenceId, source }: MissionReport) =>
    patch.idempotent('/api/v1/searching/complete', { referenceId, source }),

  // Takes no key from the caller. Use `grovioGiveRewardLastDoc` when the caller has to control the
  // key.
  grovioGiveReward: (loggingRewardName: string, rewardType: RewardType, valueAmount: number) =>
    put.idempotent('/games/update/give-reward', { loggingRewardName, rewardType, valueAmount }),
  // The caller owns `id`. Repeating the same grant needs the same key, since a new key marks the
  // request as a new grant.
  grovioGiveRewardLastDoc: (
    loggingRewardName: string,
    rewardType: RewardType,
    valueAmount: number,
    id: IdempotencyKey,
  ) =>
    put('/games/update/give-reward-last-doc', { loggingRewardName, rewardType, valueAmount }, id),
  // `value` is the amount to add, whereas `grovioUpdateSpecificField` sends the new value itself.
  // No key is passed, so call this once for each intended increase.
  grovioIncreaseSpecificField: (fieldName: string, value: number) =>
    put('/games/update/increase-specific-field', { fieldName, value }),
  // Neither the name of the field nor the type of `value` is checked at compile time.
  grovioUpdateSpecificField: (fieldName: string, value: unknown) =>
    put('/games/update/update-specific-field', { fieldName, value }),
  /** Sets a date field to the current time. `updateType` names the field. */
  grovioUpdatelastUpdatedAt: (updateType: string) =>
    put('/games/update/update-date', { updateType }),
  /** Returns the latest game, even if it has ended. */
  getSpecificLatestGrovioInfo: ({ fieldsProjected }: FieldProjection) =>
    get<Crop>('/games/general/get-specific-info-from-latests', { fieldsProjected }),
  grovioReHarvest: (userId: string, historyData: string) =>
    put('/games/admin/re-harvest', { userId, historyData }),
  // `itemType` travels in the URL through `withQuery`, because this call passes a path and no
  // body.
  setMarksGrovioShipping: (itemType: string) =>
    json.put.idempotent(withQuery('/games/grovio-shipping', { itemType })),
};
