/*
 * Reads and records check-ins, their rewards, coupons, cashback and purchases. Three clients
 * address the same backend: one with default settings, `json` with those of `jsonHeader`, and
 * `withShortTimeout` with a time limit in addition. Calls through `put.idempotent` need no key
 * from the caller, whereas `logCheckInPurchase` and `logCashbackPurchase` require one.
 * `logCashbackPurchase` creates a client for each call, because its key is in the headers and
 * these are set when a client is created.
 */
import { briefTimeoutMs } from '../../platform/safeTimeOut';
import type { IdempotencyKey } from '../idempotencyKeys';
import type { CouponInfo } from '../records/UserCoupon';
import type { PushNotificationSetting } from '../records/UserInfo';
import {
  createServiceClient,
  idempotencyHeader,
  jsonHeader,
  optionalBodyOf,
  type ServiceResponse,
} from '../service';

const { get, put, withOptionalBody } = createServiceClient('backendUrl');
const json = createServiceClient('backendUrl', jsonHeader);
/**
 * `timeoutMs` follows the spread, so it would win over a `timeoutMs` in `jsonHeader`.
 */
const withShortTimeout = createServiceClient('backendUrl', {
  ...jsonHeader,
  timeoutMs: briefTimeoutMs,
});

export interface CheckInRecord {
  totalCheckInPoints: number;
  periodicBonusMissionLastClickedAt?: string;
}

export interface CheckInReward {
  rewardType: string;
  rewardAmount: number;
}

/**
 * The content is in `result`, not in `data`. That's why `getTodayRewards` passes `never` as the
 * data type and this interface as the whole response. `result` and its members can be missing, so
 * callers need a default for each.
 */
interface TodayRewards extends ServiceResponse {
  result?: {
    dailyCheckInRewardHistory?: CheckInReward[];
    isGet10gWater?: boolean;
    getWater10gTodayList?: string[];
    isGet120gWater?: boolean;
    getWater120gTodayList?: string[];
  };
}

export interface CouponExchangeRecord {
  receivedCoupons: { receivedAt: string; couponInfo: CouponInfo }[];
}

export interface Cashback {
  cashbackLog: { checkedAt: string; point: number };
  orderInfo: { _id: string; itemInfo: { itemTitle: string }; payedAt: string }[];
}

export interface CheckInInvitee {
  userId: string;
  thumbnailUserImageUri?: string;
  didOpen?: boolean;
}

/** `type` is the id of the check-in program. Only in `setGrovioWaterPoint`, `type` is the amount of water. */
export const checkIn = {
  getCheckIn: (type: string) => json.get<CheckInRecord[]>('/users/daily-check-in', { type }),
  // Without `point`, the request still contains `point: 0`.
  checkIn: (type: string, point = 0) => put('/users/daily-check-in/check-in', { type, point }),
  getTodayRewards: () => json.get<never, TodayRewards>('/users/daily-check-in-history'),
  getRecentCheckinHistory: () =>
    get<{ dailyCheckInRewardHistory?: CheckInReward[]; dailyCheckInMonthAt?: string[] }[]>(
      '/users/daily-check-in/get-recent-checkin-history',
    ),

  // Only `type` is required. The arguments are positional, so to set a later one, pass `undefined`
  // for those before it: `processOpenEnvelopeV2(type, undefined, undefined, undefined,
  // invitorIds)`. The parameter names are also the member names in the request body, so renaming a
  // parameter changes what the backend receives.
  processOpenEnvelopeV2: (
    type: string,
    consecutiveBonus?: number,
    rewardType?: string,
    reducedReward?: string,
    zumivoInvitorId?: readonly string[],
    isNewUserInvitation?: boolean,
    isCodepushed?: boolean,
  ) =>
    put.idempotent<{ totalReward: number; checkInData: CheckInRecord }>(
      '/users/daily-check-in-history/process-open-envelope/v2',
      {
        type,
        consecutiveBonus,
        rewardType,
        reducedReward,
        zumivoInvitorId,
        isNewUserInvitation,
        isCodepushed,
      },
    ),
  purchaseReward: () => get('/users/daily-check-in/purchase-reward'),
  // `rewardAmount` is optional in the response, so callers can't rely on getting back the amount
  // that they sent.
  gainFood: (missionType: string, rewardAmount: number, rewardType: string) =>
    put.idempotent<{ rewardAmount?: number }>('/users/gained-pig-food', {
      missionType,
      rewardAmount,
      rewardType,
    }),
  getPigRewardHistory: () =>
    json.get<{ missionType: string; rewardAmount: number }[]>(
      '/users/daily-check-in/check-in-pig-reward-history',
    ),

  getCheckInInvitorName: (zumivoInvitorId: string) =>
    get<{ userName: string }>('/users/check-in-invite/invitor-user', { zumivoInvitorId }),

  recordReceivedCoupon: (type: string, couponIndex: object) =>
    put.idempotent('/users/daily-check-in/coupons', { type, couponIndex }),
  /** A short timeout, because the point shop hides its products until this response arrives. */
  getDailyCheckInIsOpenSpecialCoupon: () =>
    withShortTimeout.get<never, ServiceResponse & { result?: boolean }>(
      '/users/is-open-daily-check-in-special-coupon',
    ),
  // The check-in program goes into `dailyCheckInType` here. For example,
  // `setGrovioWaterPoint('10g', program)` sends `{ type: '10g', dailyCheckInType: program }`.
  setGrovioWaterPoint: (type: '10g' | '120g', dailyCheckInType: string) =>
    put.idempotent('/users/daily-check-in/get-grovio-water', { type, dailyCheckInType }),
  getCheckInCouponHistory: (loadedLogsNum: number) =>
    get<CouponExchangeRecord[]>('/users/check-in-coupon-history', { loadedLogsNum }),
  getCashbackHistory: (loadedLogsNum: number) =>
    get<Cashback[]>('/users/cashback-history', { loadedLogsNum }),
  getUserCheckInPushNotificationSetting: () =>
    get<{ pushNotificationSetting: PushNotificationSetting }>('/users/check-in-push-status'),

  logCheckInDealScreen: () => put('/users/daily-check-in/log-check-in-deal-screen', {}),
  // This path is under `daily-check-in-history`, while the similar `logCheckInPurchase` uses
  // `daily-check-in`. The two aren't interchangeable, and their bodies differ too.
  logCheckInDealPurchase: (orderId: string, usedPoint: number) =>
    withOptionalBody.put('/users/daily-check-in-history/log-check-in-deal-purchase', {
      orderId,
      usedPoint,
    }),
  // The caller owns `id`. To repeat the request for the same purchase, pass the same key again,
  // because a new key makes it look like another purchase.
  logCheckInPurchase: (
    orderId: string,
    teamPurchasePrice: number,
    enteringComponent: string,
    id: IdempotencyKey,
  ) =>
    withOptionalBody.put(
      '/users/daily-check-in/log-check-in-purchase',
      { orderId, teamPurchasePrice, enteringComponent },
      id,
    ),
  /** A GET request that changes data, so it needs an idempotency key. */
  logCashbackPurchase: (id: IdempotencyKey) =>
    optionalBodyOf(
      createServiceClient('backendUrl', { headers: idempotencyHeader(id.value) }).send(
        'GET',
        '/users/daily-check-in-history/log-cashback-purchase',
      ),
    ),
};
