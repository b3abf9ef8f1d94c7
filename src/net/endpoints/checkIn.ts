import { sendOnce } from '../lostAnswers';
import type { Timestamp } from '../records/Order';
import type { CouponInfo } from '../records/UserCoupon';
import type { PushNotificationSetting } from '../records/UserInfo';
import { type Answer, jsonHeader, service } from '../service';

const { get, post, put } = service('backendUrl');
const json = service('backendUrl', jsonHeader);

export interface CheckInRecord {
  totalCheckInPoints: number;
  periodicBonusMissionLastClickedAt?: string;
}

export interface CheckInReward {
  rewardType: string;
  rewardAmount: number;
}

interface TodayRewards extends Answer {
  result?: {
    dailyCheckInRewardHistory?: CheckInReward[];
    isGet10gWater?: boolean;
    getWater10gTodayList?: string[];
    isGet120gWater?: boolean;
    getWater120gTodayList?: string[];
  };
}

export interface ExchangedCoupon {
  receivedCoupons: { receivedAt: string; couponInfo: CouponInfo }[];
}

export interface Cashback {
  cashbackLog: { checkedAt: string; point: number };
  orderInfo: { _id: string; itemInfo: { itemTitle: string }; payedAt: string }[];
}

export interface CheckInGuest {
  userId: string;
  thumbnailUserImageUri?: string;
  didOpen?: boolean;
}

/** Points for coming every day. `type` is the id of the check-in programme where nothing else is said. */
export const checkIn = {
  getCheckIn: (type: string) => json.get<CheckInRecord[]>('/users/daily-check-in', { type }),
  checkIn: (type: string, point = 0) => put('/users/daily-check-in/check-in', { type, point }),
  setDailyCheckInInfo: (point: number, lastDate: Timestamp, consecutive: number) =>
    put('/users/daily-check-in', { point, lastDate, consecutive }),
  registerDailyCheckIn: (
    checkedAt: Timestamp,
    point: number,
    pointDelta: number,
    consecutive: number,
  ) => post('/users/points/daily-check-in', { checkedAt, point, pointDelta, consecutive }),
  getTodayRewards: () => json.get<never, TodayRewards>('/users/daily-check-in-history'),
  getRecentCheckinHistory: () =>
    get<{ dailyCheckInRewardHistory?: CheckInReward[]; dailyCheckInMonthAt?: string[] }[]>(
      '/users/daily-check-in/get-recent-checkin-history',
    ),
  getDailyCheckInLevelData: () => json.get('/users/daily-check-in-level'),
  logDailyCheckInScreen: (type: string) => put('/users/daily-check-in/log', { type }),
  logDailyCheckInMonthAt: (type: string) =>
    put('/users/daily-check-in/log-daily-check-in-month-at', { type }),
  updateDailyCheckInMonthAt: (type: string, fixedDailyCheckInMonthAt: Timestamp) =>
    put('/users/daily-check-in/update-daily-check-in-month-at-did-open', {
      type,
      fixedDailyCheckInMonthAt,
    }),
  // The backend knows this path with the empty segment only.
  setCalendarRewardData: (
    lastReceivedRewardType: string,
    currentMonth: string | number,
    nextRewardType: string,
    type: string,
  ) =>
    put('/users//daily-check-in/set-calendar-reward-type', {
      lastReceivedRewardType,
      currentMonth,
      nextRewardType,
      type,
    }),

  // Rewards of the day
  logDailyCheckInReward: (
    rewardType: string,
    rewardAmount: number,
    isLoggingOpening?: boolean,
    didOpen?: boolean,
  ) =>
    put('/users/daily-check-in-history/check-in-daily-log', {
      rewardType,
      rewardAmount,
      isLoggingOpening,
      didOpen,
    }),
  processOpenEnvelope: (
    type: string,
    consecutiveBonus?: number,
    rewardType?: string,
    reducedReward?: number,
    zumivoInvitorId?: string,
  ) =>
    put('/users/daily-check-in-history/process-open-envelope', {
      type,
      consecutiveBonus,
      rewardType,
      reducedReward,
      zumivoInvitorId,
    }),
  processOpenEnvelopeV2: (
    type: string,
    consecutiveBonus?: number,
    rewardType?: string,
    reducedReward?: string,
    zumivoInvitorId?: readonly string[],
    isNewUserInvitation?: boolean,
    isCodepushed?: boolean,
  ) =>
    sendOnce(
      put<{ totalReward: number; checkInData: CheckInRecord }>,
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
  periodicBonusMission: (type: string) =>
    put('/users/daily-check-in/periodic-bonus-mission', { type }),
  logAlarmMission: () => put('/users/daily-check-in/log-alarm-mission', {}),
  setGrovioEventReward: () => json.put('/users/daily-check-in/set-grovio-event-reward'),
  setSpecialDealMissionReward: () =>
    json.put('/users/daily-check-in/set-special-deal-mission-reward'),
  purchaseReward: () => get('/users/daily-check-in/purchase-reward'),
  receiveCheckInPurchaseReward: (rewardData: object) =>
    put('/users/daily-check-in/receive-check-in-purchase-reward', { rewardData }),
  addDailyCheckInVisitLog: (itemId: string) =>
    put('/users/daily-check-in-history/add-visit-log', { itemId }),
  gainFood: (missionType: string, rewardAmount: number, rewardType: string) =>
    sendOnce(put<{ rewardAmount?: number }>, '/users/gained-pig-food', {
      missionType,
      rewardAmount,
      rewardType,
    }),
  getPigRewardHistory: () =>
    json.get<{ missionType: string; rewardAmount: number }[]>(
      '/users/daily-check-in/check-in-pig-reward-history',
    ),

  // Quiz
  getDailyCheckInQuizData: (isTutorial: boolean, solvedQuizzes: readonly { quizName: string }[]) =>
    json.get('/users/daily-check-in-quiz', {
      isTutorial,
      solvedQuizList: JSON.stringify(solvedQuizzes.map((quiz) => quiz.quizName)),
    }),
  checkDailyCheckInQuizAnswer: (type: string, quizName: string, userAnswer: string) =>
    put<never, Answer & { result?: { msg: string } }>(
      '/users/daily-check-in-quiz/check-quiz-answer',
      { type, quizName, userAnswer },
    ),
  logSolvedQuizList: (type: string, quizName: string) =>
    put('/users/daily-check-in/log-solved-quiz', { type, quizName }),

  // The first days in a row
  startConsecutiveOnboarding: () => get('/users/start-consecutive-onboarding'),
  getConsecutiveOnboardingStatus: () => get('/users/check-in-consecutive-onboarding-status'),
  checkInConsecutiveOnboarding: (checkedInDays: number) =>
    put<{ accumulatedPoints: number }>('/users/checking-in-consecutive-onboarding', {
      checkedInDays,
    }),
  setSuccessConsecutiveOnboarding: () => put('/users/set-success-in-consecutive-onboarding', {}),
  setFailConsecutiveOnboarding: () => put('/users/set-fail-in-consecutive-onboarding', {}),
  clearConsecutiveOnboardingStatus: () => put('/users/clear-consecutive-onboarding-status', {}),
  logConsecutiveOnboardingSuccess: () =>
    put('/users/daily-check-in/log-consecutive-onboarding-mission', {}),

  // Invitations
  getCheckInInvitorName: (zumivoInvitorId: string) =>
    get<{ userName: string }>('/users/check-in-invite/invitor-user', { zumivoInvitorId }),
  getCheckInGuestInfo: () => get('/users/check-in-invite/guest-user'),
  getIsCheckInInviteNewUser: () => get('/users/check-in-invite-new-user'),
  getCheckInInviteFriendsNewInfo: () =>
    json.get<{ guestInfoList: CheckInGuest[] }>('/users/daily-check-in-invite-new/friends-info'),
  getTodayCheckInNewInvitationHistory: () =>
    json.get('/users/daily-check-in/get-today-new-invitation-history'),
  setTodayCheckInNewInvitationHistory: (guestId: string) =>
    put('/users/daily-check-in/set-today-new-invitation-history', { guestId }),
  setTodayCheckInInvitationHistory: () =>
    json.put('/users/daily-check-in/set-today-invitation-history'),
  logDailyCheckInRewardToInvitor: (zumivoInvitorId: string) =>
    put('/users/daily-check-in-history/check-in-daily-invite-log', { zumivoInvitorId }),

  // What points are good for
  recordReceivedCoupon: (type: string, couponIndex: object, id?: string) =>
    put('/users/daily-check-in/coupons', { type, couponIndex }, id),
  getDailyCheckInIsOpenSpecialCoupon: () =>
    json.get<never, Answer & { result?: boolean }>('/users/is-open-daily-check-in-special-coupon'),
  setDailyCheckInIsReceivedWelcomeCoupon: () =>
    put('/users/daily-check-in/set-is-received-welcome-coupon', {}),
  setGrovioWaterPoint: (type: '10g' | '120g', dailyCheckInType: string, id?: string) =>
    put('/users/daily-check-in/get-grovio-water', { type, dailyCheckInType }, id),
  getGrovioTwoDaysLogs: () => get('/users/daily-check-in/get-grovio-last-2days-logs'),
  getCheckInWaterExchangeHistory: (loadedLogsNum: number) =>
    get<object[]>('/users/check-in-water-exchange-history', { loadedLogsNum }),
  getCheckInCouponHistory: (loadedLogsNum: number) =>
    get<ExchangedCoupon[]>('/users/check-in-coupon-history', { loadedLogsNum }),
  getCashbackHistory: (loadedLogsNum: number) =>
    get<Cashback[]>('/users/cashback-history', { loadedLogsNum }),
  withdrawCheckInPoint: (
    bankCode: string,
    bankName: string,
    bankAccountNumber: string,
    receiver: string,
  ) =>
    post('/users/request-checkin-point-withdrawal', {
      bankCode,
      bankName,
      bankAccountNumber,
      receiver,
    }),
  getUserCheckInPushNotificationSetting: () =>
    get<{ pushNotificationSetting: PushNotificationSetting }>('/users/check-in-push-status'),
  setDailyCheckInPushApprovedLog: (isApproved: boolean) =>
    put('/users/daily-check-in/set-tomorrow-push-log', { isApproved }),

  // Purchases
  logCheckInDealScreen: () => put('/users/daily-check-in/log-check-in-deal-screen', {}),
  logCheckInDealPurchase: (orderId: string, usedPoint: number) =>
    sendOnce(put, '/users/daily-check-in-history/log-check-in-deal-purchase', {
      orderId,
      usedPoint,
    }),
  logCheckInPurchase: (orderId: string, teamPurchasePrice: number, enteringComponent?: string) =>
    sendOnce(put, '/users/daily-check-in/log-check-in-purchase', {
      orderId,
      teamPurchasePrice,
      enteringComponent,
    }),
  logCashbackPurchase: () => get('/users/daily-check-in-history/log-cashback-purchase'),
};
