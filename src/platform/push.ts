import { LogLevel, OneSignal } from 'react-native-onesignal';

/** What the application reads of a notification: a link, if the sender gave one. */
export interface PushData {
  url?: string;
}

export async function startPush(applicationId: string): Promise<void> {
  OneSignal.Debug.setLogLevel(LogLevel.Verbose);
  OneSignal.initialize(applicationId);
  OneSignal.setConsentRequired(false);
  await OneSignal.Notifications.requestPermission(false);
}
/** Tells the push service whose device this is. */
export const signInToPush = (userId: string): void => OneSignal.login(userId);
export const signOutOfPush = (): void => OneSignal.logout();
/** Whether the user lets the application notify them, without asking. */
export const isPushPermitted = (): Promise<boolean> => OneSignal.Notifications.getPermissionAsync();
export const setPushOptIn = (optIn: boolean): void =>
  optIn ? OneSignal.User.pushSubscription.optIn() : OneSignal.User.pushSubscription.optOut();

export function onPushClick(listener: (data: PushData) => void): () => void {
  const hear = (event: { notification: { additionalData?: object } }) =>
    listener((event.notification.additionalData ?? {}) as PushData);
  OneSignal.Notifications.addEventListener('click', hear);
  return () => OneSignal.Notifications.removeEventListener('click', hear);
}
