/*
 * Stores the user's notification choices, reports permission states and clicks on notifications,
 * and loads the in-app toast. Each setting has its own endpoint, and a call writes just that
 * setting, so a screen that changes several of them makes several calls. The functions share one
 * client, except for two that create their own to get different options.
 */
import { createServiceClient, jsonHeader, noCache } from '../service';

const { get, withOptionalBody } = createServiceClient('backendUrl');
const { post } = withOptionalBody;

/** `enabled` contains the state of the permission, for example "granted". */
export interface NotificationPermission {
  os: 'android';
  enabled: string;
}

export interface InAppToast {
  /** Seconds until the toast appears. */
  timediff: number;
  pushBannerImage?: string;
  description?: string;
  fontSize?: number;
  screen?: string;
  params?: Record<string, unknown>;
}

export const notifications = {
  // In this and the following setters the parameter name is also the key in the request body,
  // through the shorthand `{ pushNotificationSetting }`. Renaming a parameter therefore changes
  // what is sent.
  recordUserPushNotificationSetting: (pushNotificationSetting: boolean) =>
    post('/users/push-settings-extended', { pushNotificationSetting }),
  recordUserAdsNotificationSetting: (adsNotificationSetting: boolean) =>
    post('/users/ads-notification-settings', { adsNotificationSetting }),
  recordUserSmsNotificationSetting: (smsNotificationSetting: boolean) =>
    post('/users/sms-push-settings', { smsNotificationSetting }),
  recordUserEmailNotificationSetting: (emailNotificationSetting: boolean) =>
    post('/users/email-push-settings', { emailNotificationSetting }),
  recordUserNightNotificationSetting: (nightNotificationSetting: boolean) =>
    post('/users/night-push-settings', { nightNotificationSetting }),
  // Both values go out in one request, so the caller has to supply a time even when it switches
  // the setting off.
  recordUserCheckInNotificationSetting: (
    checkInNotificationSetting: boolean,
    checkInNotificationTime: number,
  ) =>
    post('/users/check-in-push-settings', {
      checkInNotificationSetting,
      checkInNotificationTime,
    }),
  recordUserGrovioNotificationSettings: (grovioNotificationSettings: boolean) =>
    post('/users/grovio-notification-settings', { grovioNotificationSettings }),
  recordUserTenMinDealGrovioAttendanceNotiSet: (
    tenMinDealGrovioAttendanceNotificationSettings: boolean,
  ) =>
    post('/users/tenmindeal-grovio-attendance-notification-settings', {
      tenMinDealGrovioAttendanceNotificationSettings,
    }),
  recordUserFollowAlarmNotificationSettings: (followAlarmNotificationSettings: boolean) =>
    post('/users/followalarm-notification-settings', { followAlarmNotificationSettings }),
  // Takes the kind of notification as data instead of having a path for each kind. `type` is a
  // plain string, so the compiler does not check it.
  recordUserNotification: (type: string, settings: boolean) =>
    post('/users/notification-settings', { type, settings }),
  // Passes no value, so unlike the setters above it cannot be used to switch the setting off.
  setGrovioPushNotification: () =>
    createServiceClient('backendUrl', jsonHeader).put('/users/grovio-push-notification'),

  // The permission object itself is the body, so a member added to `NotificationPermission` is
  // sent as well.
  saveNotificationPermissionLog: (permission: NotificationPermission) =>
    post('/users/notification-enabled', permission),
  newRecordPushNotificationClick: (pushNotificationId: string) =>
    post('/users/new-push-notification-clicks', { pushNotificationId }),
  userPushClickLogging: (pushNotificationId: string) =>
    post('/users/user-push-click-logging', { pushNotificationId }),

  quickLinkNotificationInfo: () => get<{ type: string }[]>('/users/quicklink-notification-info'),
  // Uses a client with `noCache`, so that a toast from an earlier request is not taken from an
  // HTTP cache and shown again. The client is created anew for each call.
  getInAppToastInfo: (currentScreen = '') =>
    createServiceClient('backendUrl', noCache).get<InAppToast>('/users/v2/in-app-toast-info', {
      currentScreen,
    }),
};
