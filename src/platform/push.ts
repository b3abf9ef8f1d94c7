import { LogLevel, OneSignal } from 'react-native-onesignal';

/** What the application reads of a notification: a link, if the sender gave one. */
export interface PushData {
  url?: unknown;
}

/** Whatever the SDK is asked before it has an application id ends the application. */
let isStarted = false;

/**
 * Without an id there are no notifications. The user is asked for the permission by whoever reports the answer. `onClick`
 * hears of each pressed one, also of the press that launched the application. It always does: the SDK keeps what nobody has
 * listened for, but only until somebody has begun to.
 */
export function startPush(applicationId: string, onClick: (data: PushData) => void): void {
  if (!applicationId || isStarted) return;
  OneSignal.Debug.setLogLevel(LogLevel.Verbose);
  OneSignal.initialize(applicationId);
  isStarted = true;
  OneSignal.setConsentRequired(false);
  const handleClick = (event: { notification: { additionalData?: object } }) =>
    onClick((event.notification.additionalData ?? {}) as PushData);
  OneSignal.Notifications.addEventListener('click', handleClick);
}

/** Tells the push service whose device this is. */
export const signInToPush = (userId: string): void => {
  if (isStarted) OneSignal.login(userId);
};
export const signOutOfPush = (): void => {
  if (isStarted) OneSignal.logout();
};

/** Whether the user lets the application notify them, without asking. */
export const isPushPermitted = async (): Promise<boolean> =>
  isStarted && OneSignal.Notifications.getPermissionAsync();

export const setPushOptIn = (optIn: boolean): void => {
  if (!isStarted) return;
  const { pushSubscription } = OneSignal.User;
  optIn ? pushSubscription.optIn() : pushSubscription.optOut();
};
