import { findSeller } from '../seeds/sellerList';
import {
  type ApiRequest,
  type Feature,
  HttpError,
  pickFields,
  requireUser,
} from '../server/Feature';

/** Maps the request fields of each endpoint to keys of `pushNotificationSetting`. */
const notificationPaths: Record<string, Record<string, string>> = {
  'push-settings-extended': { pushNotificationSetting: 'receivingPushNotification' },
  'ads-notification-settings': { adsNotificationSetting: 'receivingAdsNotification' },
  'sms-push-settings': { smsNotificationSetting: 'receivingSmsNotification' },
  'night-push-settings': { nightNotificationSetting: 'receivingNightNotification' },
  'email-push-settings': { emailNotificationSetting: 'receivingEmailNotification' },
  'purchase-toast-settings-extended': { purchaseToastSetting: 'receivingPurchaseToast' },
  'grovio-notification-settings': { grovioNotificationSettings: 'receivingGrovioNotification' },
  'tenmindeal-grovio-attendance-notification-settings': {
    tenMinDealGrovioAttendanceNotificationSettings:
      'receivingTenMinDealGrovioAttendanceNotification',
  },
  'followalarm-notification-settings': {
    followAlarmNotificationSettings: 'receivingFollowAlarmNotification',
  },
  'check-in-push-settings': {
    checkInNotificationSetting: 'receivingCheckInNotification',
    checkInNotificationTime: 'receivingCheckInNotificationTime',
  },
  'show-marketing-result': { showMarketingResult: 'showMarketingResult' },
};

/** Settings without an endpoint of their own. */
const otherNotifications = ['pemziIsRunning', 'nubeloIsRunning', 'receivingOverProdNotification'];
const notifications = [...Object.values(notificationPaths), otherNotifications].flatMap((each) =>
  Object.values(each),
);

export function userSettingFeature(): Feature {
  const saveNotificationSetting = (request: ApiRequest, key: string, value: unknown) => {
    const user = requireUser(request);
    if (!notifications.includes(key)) throw new HttpError(400);
    const setting = pickFields({ [key]: value }, [key]);
    user.pushNotificationSetting = { ...user.pushNotificationSetting, ...setting };
    return {};
  };
  const savePermanentMark = (request: ApiRequest, type: unknown, value: unknown) => {
    if (typeof type !== 'string') throw new HttpError(400);
    const user = requireUser(request);
    user.permanentMarks = { ...user.permanentMarks, ...pickFields({ [type]: value }, [type]) };
    return {};
  };
  const createRemoval = (key: string) => (request: ApiRequest) => {
    delete requireUser(request)[key];
    return {};
  };
  /** Parses the weights of categories. Drops keys that aren't category ids or "total". */
  const parseWeights = (sent: unknown): object =>
    Object.fromEntries(
      Object.entries(Object(sent))
        .filter(([id]) => /^(\d+|total)$/.test(id))
        .map(([id, weight]) => [
          id,
          typeof weight === 'object' ? parseWeights(weight) : Number(weight),
        ]),
    );
  const createWeightsHandler = (key: string) => (request: ApiRequest) => {
    requireUser(request)[key] = parseWeights(request.body[key]);
    return {};
  };
  const createSellerListHandler = (key: string, diffField: string) => (request: ApiRequest) => {
    const user = requireUser(request);
    const { sellerId, [diffField]: diff } = request.body;
    if (!findSeller(sellerId)) throw new HttpError(400);
    const otherSellerIds = ((user[key] as string[]) ?? []).filter((each) => each !== sellerId);
    user[key] = diff > 0 ? [...otherSellerIds, sellerId] : otherSellerIds;
    return { status: 2000 };
  };

  return {
    rest: {
      ...Object.fromEntries(
        Object.entries(notificationPaths).map(([path, keys]) => [
          `POST /backend/users/${path}`,
          (request: ApiRequest) => {
            for (const [sent, storedKey] of Object.entries(keys))
              saveNotificationSetting(request, storedKey, request.body[sent]);
            return path.startsWith('tenmindeal') ? { status: 200 } : {};
          },
        ]),
      ),
      'POST /backend/users/notification-settings': (request) =>
        saveNotificationSetting(request, request.body.type, request.body.settings),
      'GET /backend/users/check-in-push-status': (request) => {
        const { pushNotificationSetting } = requireUser(request);
        return { status: 200, data: { pushNotificationSetting } };
      },

      'POST /backend/users/log-permanent-marks': (request) => {
        const { permanentMarks, permanentMarkType: type } = request.body;
        const isRecord = typeof permanentMarks === 'object' && permanentMarks !== null;
        return savePermanentMark(
          request,
          type,
          isRecord ? (permanentMarks[type] ?? true) : permanentMarks,
        );
      },
      'PUT /backend/users/add-permanent-marks': (request) =>
        savePermanentMark(request, request.body.permanentMarkType, true),
      'PUT /backend/users/quickLinkOn': (request) =>
        savePermanentMark(request, request.body.type, request.body.bool),
      'PUT /backend/users/treasureHuntOn': (request) =>
        savePermanentMark(request, 'treasureHuntOn', request.body.bool),

      'PUT /backend/users/sellers/followings': createSellerListHandler(
        'followingSellerIds',
        'followerDiff',
      ),
      'PUT /backend/users/sellers/followalarmagree': createSellerListHandler(
        'alarmingSellerIds',
        'alarmDiff',
      ),

      'POST /backend/users/category-weights': createWeightsHandler('weightsPerMediumCategories'),
      'POST /backend/users/category-weights/large': createWeightsHandler(
        'weightsPerLargeCategories',
      ),

      'DELETE /backend/users/attendances': createRemoval('attendanceInfo'),
      'DELETE /backend/users/envelope-missions': createRemoval('envelopeMissionInfo'),
      'DELETE /backend/users/meet-ups': createRemoval('meetUpInfo'),
    },
  };
}
