import { findSeller } from '../seeds/sellerList';
import { type Call, type Feature, HttpError, pickFields, requireUser } from '../server/Backend';

/** Consents and reminders, by the path that changes them: the key in the request, then the key in the user record. */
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

/** What its page or the application can switch besides. */
const otherNotifications = ['pemziIsRunning', 'nubeloIsRunning', 'receivingOverProdNotification'];
const notifications = [...Object.values(notificationPaths), otherNotifications].flatMap((each) =>
  Object.values(each),
);

/** Small things that the application keeps in the user record, to find them there at the next start. */
export function userSettings(): Feature {
  const notify = (call: Call, key: string, value: unknown) => {
    const user = requireUser(call);
    if (!notifications.includes(key)) throw new HttpError(400);
    const setting = pickFields({ [key]: value }, [key]);
    user.pushNotificationSetting = { ...user.pushNotificationSetting, ...setting };
    return {};
  };
  const mark = (call: Call, type: unknown, value: unknown) => {
    if (typeof type !== 'string') throw new HttpError(400);
    const user = requireUser(call);
    user.permanentMarks = { ...user.permanentMarks, ...pickFields({ [type]: value }, [type]) };
    return {};
  };
  const forget = (key: string) => (call: Call) => {
    delete requireUser(call)[key];
    return {};
  };
  /** Numbers by the ids of categories, or lists of such numbers. */
  const weights = (sent: unknown): object =>
    Object.fromEntries(
      Object.entries(Object(sent))
        .filter(([id]) => /^(\d+|total)$/.test(id))
        .map(([id, weight]) => [id, typeof weight === 'object' ? weights(weight) : Number(weight)]),
    );
  const keepWeights = (key: string) => (call: Call) => {
    requireUser(call)[key] = weights(call.body[key]);
    return {};
  };
  /** Adds a seller to a list of the user, or takes it out. */
  const listSeller = (key: string, sentDiff: string) => (call: Call) => {
    const user = requireUser(call);
    const { sellerId, [sentDiff]: diff } = call.body;
    if (!findSeller(sellerId)) throw new HttpError(400);
    const others = ((user[key] as string[]) ?? []).filter((each) => each !== sellerId);
    user[key] = diff > 0 ? [...others, sellerId] : others;
    return { status: 2000 };
  };

  return {
    rest: {
      ...Object.fromEntries(
        Object.entries(notificationPaths).map(([path, keys]) => [
          `POST /backend/users/${path}`,
          (call: Call) => {
            for (const [sent, kept] of Object.entries(keys)) notify(call, kept, call.body[sent]);
            // One of them is told by its status alone that it is on.
            return path.startsWith('tenmindeal') ? { status: 200 } : {};
          },
        ]),
      ),
      'POST /backend/users/notification-settings': (call) =>
        notify(call, call.body.type, call.body.settings),
      'GET /backend/users/check-in-push-status': (call) => {
        const { pushNotificationSetting } = requireUser(call);
        return { status: 200, data: { pushNotificationSetting } };
      },

      /** Some callers send the mark's value, most send all marks with this one among them. */
      'POST /backend/users/log-permanent-marks': (call) => {
        const { permanentMarks, permanentMarkType: type } = call.body;
        const isRecord = typeof permanentMarks === 'object' && permanentMarks !== null;
        return mark(call, type, isRecord ? (permanentMarks[type] ?? true) : permanentMarks);
      },
      'PUT /backend/users/add-permanent-marks': (call) =>
        mark(call, call.body.permanentMarkType, true),
      'PUT /backend/users/quickLinkOn': (call) => mark(call, call.body.type, call.body.bool),
      'PUT /backend/users/treasureHuntOn': (call) => mark(call, 'treasureHuntOn', call.body.bool),

      'PUT /backend/users/sellers/followings': listSeller('followingSellerIds', 'followerDiff'),
      'PUT /backend/users/sellers/followalarmagree': listSeller('alarmingSellerIds', 'alarmDiff'),

      'POST /backend/users/category-weights': keepWeights('weightsPerMediumCategories'),
      'POST /backend/users/category-weights/large': keepWeights('weightsPerLargeCategories'),

      // The application ends what has run out.
      'DELETE /backend/users/attendances': forget('attendanceInfo'),
      'DELETE /backend/users/envelope-missions': forget('envelopeMissionInfo'),
      'DELETE /backend/users/meet-ups': forget('meetUpInfo'),
    },
  };
}
