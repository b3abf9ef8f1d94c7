import { createServiceClient, jsonHeader, noCache } from '../service';

const { choice, get, withOptionalBody } = createServiceClient('backendUrl');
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
  recordUserPushNotificationSetting: (pushNotificationSetting: boolean) =>
    choice.post('/users/push-settings-extended', { pushNotificationSetting }),
  recordUserAdsNotificationSetting: (adsNotificationSetting: boolean) =>
    choice.post('/users/ads-notification-settings', { adsNotificationSetting }),
  recordUserSmsNotificationSetting: (smsNotificationSetting: boolean) =>
    choice.post('/users/sms-push-settings', { smsNotificationSetting }),
  recordUserEmailNotificationSetting: (emailNotificationSetting: boolean) =>
    choice.post('/users/email-push-settings', { emailNotificationSetting }),
  recordUserNightNotificationSetting: (nightNotificationSetting: boolean) =>
    choice.post('/users/night-push-settings', { nightNotificationSetting }),
  recordUserCheckInNotificationSetting: (
    checkInNotificationSetting: boolean,
    checkInNotificationTime: number,
  ) =>
    choice.post('/users/check-in-push-settings', {
      checkInNotificationSetting,
      checkInNotificationTime,
    }),
  recordUserGrovioNotificationSettings: (grovioNotificationSettings: boolean) =>
    choice.post('/users/grovio-notification-settings', { grovioNotificationSettings }),
  recordUserTenMinDealGrovioAttendanceNotiSet: (
    tenMinDealGrovioAttendanceNotificationSettings: boolean,
  ) =>
    choice.post('/users/tenmindeal-grovio-attendance-notification-settings', {
      tenMinDealGrovioAttendanceNotificationSettings,
    }),
  recordUserFollowAlarmNotificationSettings: (followAlarmNotificationSettings: boolean) =>
    choice.post('/users/followalarm-notification-settings', { followAlarmNotificationSettings }),
  recordUserNotification: (type: string, settings: boolean) =>
    choice.post('/users/notification-settings', { type, settings }),
  setGrovioPushNotification: () =>
    createServiceClient('backendUrl', jsonHeader).put('/users/grovio-push-notification'),

  saveNotificationPermissionLog: (permission: NotificationPermission) =>
    post('/users/notification-enabled', permission),
  newRecordPushNotificationClick: (pushNotificationId: string) =>
    post('/users/new-push-notification-clicks', { pushNotificationId }),
  userPushClickLogging: (pushNotificationId: string) =>
    post('/users/user-push-click-logging', { pushNotificationId }),

  quickLinkNotificationInfo: () => get<{ type: string }[]>('/users/quicklink-notification-info'),
  getInAppToastInfo: (currentScreen = '') =>
    createServiceClient('backendUrl', noCache).get<InAppToast>('/users/v2/in-app-toast-info', {
      currentScreen,
    }),
};
