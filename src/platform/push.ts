import { LogLevel, OneSignal } from 'react-native-onesignal';

/** `url` is the link to open. */
export interface PushData {
  url?: unknown;
}

/** Whether the SDK is initialized. Before that, most functions of the SDK crash the app. */
let isStarted = false;

/**
 * Starts the push service without requesting the permission. `onClick` also gets the notification that has launched the
 * app.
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

/** Links this device to the user in the push service. */
export const signInToPush = (userId: string): void => {
  if (isStarted) OneSignal.login(userId);
};
export const signOutOfPush = (): void => {
  if (isStarted) OneSignal.logout();
};

/** Returns whether the SDK is initialized and notifications are permitted, without asking the user. */
export const isPushPermitted = async (): Promise<boolean> =>
  isStarted && OneSignal.Notifications.getPermissionAsync();

export const setPushOptIn = (optIn: boolean): void => {
  if (!isStarted) return;
  const { pushSubscription } = OneSignal.User;
  optIn ? pushSubscription.optIn() : pushSubscription.optOut();
};
