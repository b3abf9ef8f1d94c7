/*
 * Sends ad events, rewards and list requests through two service clients: `post` and `send` reach
 * the app's backend, `adServer` reaches a separate ad server. The two answer in different shapes,
 * so ad server calls that don't use `send` pass `AdServerResponse` as the second type argument, in
 * place of the usual response type. `getAssistantBottomSheet` and `getOngoingLiveList` supply a
 * fallback for failures; the other methods handle no errors themselves.
 */
import type { IdempotencyKey } from '../idempotencyKeys';
import { createServiceClient, orElse, type ServiceResponse } from '../service';

const { post, send } = createServiceClient('backendUrl');
const adServer = createServiceClient('zumivoAdsUrl');

/** The ad server returns a text in `responseType` instead of a `status`. */
export interface AdServerResponse<Data> {
  responseType: string;
  data?: Data;
}

/** Further fields depend on `adType`. */
export interface AdRecord {
  adId: string | number;
  adType?: string;
  landingUrl?: string;
  imageUrl?: string;
  backgroundImageUrl?: string;
  closeIconColor?: string;
  closeIconUrl?: string;
  /**
   * Undeclared members have the type `unknown`, so code must narrow them before use.
   */
  [member: string]: unknown;
}

export interface AdEvent {
  userId: string;
  adId: string | number;
  eventType: string;
  placement: string;
  product: string;
  adType: string;
  ifa: string;
  ifv: string;
  gaid: string;
}

export interface AdTargetingRequest {
  userId: string;
  placement: string;
  product: string;
  adType: string;
  device: string;
  count: number;
}

/** The ads for one request of a batch. Results are in the order of the requests. */
export interface AdTargetingResult {
  ads?: AdRecord[];
  failureReason?: string | null;
  shouldShowAd?: boolean;
  error?: unknown;
}

export interface AdReward {
  userId: string;
  adId: string | number;
  adType: string;
  placement: string;
  product: string;
  rewardType: string;
}

export interface ReceivedAdReward {
  success: boolean;
  rewards: { itemType: string; amount: number }[];
}

export interface LiveAd {
  id: string | number;
  liveUrl: string;
  rewardStatus?: string;
}

export interface SdkAdRecord {
  adUnitId?: string;
  eventType?: string;
  networkName?: string;
  placement?: string;
  creativeId?: string;
  userId?: string;
  product?: string;
  revenue?: number;
  revenuePrecision?: unknown;
  detailInfo?: unknown;
  error?: unknown;
}

export interface AdUnit {
  adType: string;
  ad_unit_id: string;
  isTestOn?: boolean;
}

export interface AdItem {
  itemId: string;
  adSetId: string;
}

/**
 * Matches `{}` but no object with members. This lets callers omit the argument while the members
 * of `AdEvent` and the others stay required.
 */
type EmptyObject = Record<string, never>;

/**
 * Asks `hasBody` before parsing, because `json()` rejects if the body is empty or isn't JSON. With
 * the test in `getAssistantBottomSheet`, a successful response of type `application/json;
 * charset=utf-8` is parsed, and `text/html` gives `null`. Nothing is caught here, so a failed
 * request or a parse error reaches the caller.
 */
export async function parseBodyIf<Body>(
  request: Promise<Response>,
  hasBody: (response: Response) => boolean,
): Promise<Body | null> {
  const response = await request;
  return hasBody(response) ? response.json() : null;
}

export const ads = {
  getAdUnitId: (device: { os: 'android' }) => post<AdUnit[]>('/appLovin/ad-unit-id', device),
  async saveAdEventLog(event: SdkAdRecord): Promise<void> {
    post('/appLovin/ad-event-log', event);
  },
  saveAdRevenueLog: (revenue: SdkAdRecord) => post('/appLovin/ad-revenue-log', revenue),
  // Waits for the POST but drops its response, so callers notice completion or a thrown error, not
  // the content.
  async recordAdMobAdEventLog(event: SdkAdRecord): Promise<void> {
    await post('/adMob/ad-event-log', event);
  },
  async recordAdMobAdRevenueLog(revenue: SdkAdRecord): Promise<void> {
    await post('/adMob/ad-revenue-log', revenue);
  },
  getValidAdSetList: (adItemList: readonly AdItem[]) =>
    post<{ validAdItemList: AdItem[] }>('/ad/cpm/validate-ad-set-list', { adItemList }),
  async cpmImpressionIncrement(adItemList: readonly AdItem[]): Promise<void> {
    await post('/ad/cpm/impression-increment', { adItemList });
  },
  /** Returns `null` after a failure, or if the response isn't JSON. */
  getAssistantBottomSheet: () =>
    parseBodyIf<ServiceResponse<AdRecord>>(
      send('GET', '/assistant/bottomsheet'),
      ({ ok, headers }) => ok && !!headers.get('Content-Type')?.includes('application/json'),
    ).catch(() => null),

  postAdEvent: (event: AdEvent | EmptyObject = {}) =>
    adServer.post<never, AdServerResponse<unknown>>('/api/v2/ads/events', event),
  postBatchAdEventTargeting: (
    batch: { requests: readonly AdTargetingRequest[] } | EmptyObject = {},
  ) =>
    adServer.post<never, AdServerResponse<{ results: AdTargetingResult[] }>>(
      '/api/v3/ads/events/targeting',
      batch,
    ),
  /** Throws if no JSON response arrives. Use `sendIdempotent`, so that a retry can't pay the reward twice. */
  async postAdReward(
    reward: AdReward | EmptyObject,
    id: IdempotencyKey,
  ): Promise<AdServerResponse<ReceivedAdReward>> {
    // `send` gives the raw response, and its HTTP status isn't checked here. An error response
    // with a JSON body is therefore returned like a success, and callers have to look at
    // `responseType`.
    return (await adServer.send('POST', '/api/v1/ads/rewards', reward, id)).json();
  },
  // Requests page 0 with a size of 20, latest `liveStartDate` first, and has no parameter for
  // further pages. The fallback has the shape of an ad server response, so callers can handle both
  // alike.
  getOngoingLiveList: (userId: string) =>
    orElse(
      adServer.get<never, AdServerResponse<{ content?: LiveAd[]; message?: string }>>(
        '/api/v1/ads/live',
        new URLSearchParams({
          userId,
          status: 'ONGOING',
          page: '0',
          size: '20',
          sortBy: 'liveStartDate',
          sortDirection: 'DESC',
        }),
      ),
      {
        responseType: 'ERROR',
        data: { content: undefined, message: '빔자 목록 조회 중 오류가 발생했습니다.' },
      },
    ),
};
