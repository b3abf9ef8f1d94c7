/*
 * Changes the user's notification settings, reloads the check-in settings, and passes the push
 * setting on to the push service. A setter starts its request and at once writes the new value to
 * the user record, together with the request, so that a reload in the meantime doesn't bring back
 * the old value. The settings live in `userState.userInfo.pushNotificationSetting`, which is
 * replaced as a whole, so each update copies the other settings.
 */
import { BackendApis } from '../../net/BackendApis';
import type { PushNotificationSetting, UserInfo } from '../../net/records/UserInfo';
import { isPushPermitted, setPushOptIn, signInToPush, signOutOfPush } from '../../platform/push';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { sendChoice } from '../sync/sendChoice';
import { changeUserInfo, userInfoOverrides } from './userRecord';
import { userState } from './userState';

/**
 * `changes` wins over the current settings: turning on SMS while ads are off keeps ads off.
 */
const updateSettings = (changes: PushNotificationSetting, request?: Promise<unknown>) =>
  changeUserInfo(
    { pushNotificationSetting: { ...userState.userInfo.pushNotificationSetting, ...changes } },
    request,
  );

/** Creates a function that saves a setting and shows it at once. */
const createSetter =
  <Result>(
    key: keyof PushNotificationSetting,
    send: (isEnabled: boolean) => Promise<Result | undefined>,
  ) =>
  (isEnabled: boolean) => {
    // The request has to exist before the update, which is given the promise to know how long the
    // change is in flight.
    const request = sendChoice(key, () => send(isEnabled));
    updateSettings({ [key]: isEnabled }, request);
    return request;
  };

export const setPushNotificationSettings = createSetter(
  'receivingPushNotification',
  BackendApis.recordUserPushNotificationSetting,
);
export const setAdsNotificationSettings = createSetter(
  'receivingAdsNotification',
  BackendApis.recordUserAdsNotificationSetting,
);
export const setSmsNotificationSettings = createSetter(
  'receivingSmsNotification',
  BackendApis.recordUserSmsNotificationSetting,
);
export const setNightNotificationSettings = createSetter(
  'receivingNightNotification',
  BackendApis.recordUserNightNotificationSetting,
);
export const setEmailNotificationSettings = createSetter(
  'receivingEmailNotification',
  BackendApis.recordUserEmailNotificationSetting,
);
export const setPurchaseToastSettings = createSetter(
  'receivingPurchaseToast',
  BackendApis.recordUserPurchaseToastSetting,
);
export const setGrovioNotificationSettings = createSetter(
  'receivingGrovioNotification',
  BackendApis.recordUserGrovioNotificationSettings,
);
export const setTenMinDealGrovioAttendanceNotificationSettings = createSetter(
  'receivingTenMinDealGrovioAttendanceNotification',
  BackendApis.recordUserTenMinDealGrovioAttendanceNotiSet,
);
export const setFollowAlarmNotificationSettings = createSetter(
  'receivingFollowAlarmNotification',
  BackendApis.recordUserFollowAlarmNotificationSettings,
);
export const setShowMarketingResult = createSetter(
  'showMarketingResult',
  BackendApis.recordShowMarketingResult,
);
/**
 * This call is shared by several settings and takes the name as an argument, so the name must
 * agree with the key.
 */
export const setPemziIsRunning = createSetter('pemziIsRunning', (isRunning) =>
  BackendApis.recordUserNotification('pemziIsRunning', isRunning),
);
export const setNubeloIsRunning = createSetter('nubeloIsRunning', (isRunning) =>
  BackendApis.recordNubeloNotification('settings.nubeloIsRunning', isRunning),
);

/**
 * The switch and its time are one choice: they are sent in one request and shown in one update.
 */
export function setCheckInNotificationSettings(isEnabled: boolean, time: number) {
  const request = sendChoice('receivingCheckInNotification', () =>
    BackendApis.recordUserCheckInNotificationSetting(isEnabled, time),
  );
  updateSettings(
    { receivingCheckInNotification: isEnabled, receivingCheckInNotificationTime: time },
    request,
  );
  return request;
}

export async function loadCheckInNotificationSettings() {
  let response: Awaited<ReturnType<typeof BackendApis.getUserCheckInPushNotificationSetting>>;
  // The load is tied to the current settings object. If there is none, `userState` serves as an
  // object to compare.
  await loadLatest(
    () => userState.userInfo.pushNotificationSetting ?? userState,
    async () => {
      // Taken before the request, so that a change made while it runs counts as newer than the
      // response.
      const requestedAt = performance.now();
      response = await ifSameSession(BackendApis.getUserCheckInPushNotificationSetting());
      if (response?.status !== 200) return undefined;
      const { pushNotificationSetting = {} } = response.data ?? {};
      // The overrides apply to a whole user record, so the fetched settings are put into a copy of
      // it and taken out again. Only the two check-in fields are stored afterwards.
      const fetched = { ...userState.userInfo, pushNotificationSetting };
      return userInfoOverrides.applyTo(fetched, requestedAt).pushNotificationSetting;
    },
    ({ receivingCheckInNotification, receivingCheckInNotificationTime }) =>
      userState.setUserInfo({
        ...userState.userInfo,
        pushNotificationSetting: {
          ...userState.userInfo.pushNotificationSetting,
          receivingCheckInNotification,
          receivingCheckInNotificationTime,
        },
      }),
  );
  // The last response is returned even if it failed, so the caller can read its status.
  return response;
}

export async function setNotificationSettings({ _id, pushNotificationSetting }: UserInfo) {
  // A missing setting counts as off.
  if (!pushNotificationSetting?.receivingPushNotification) return signOutOfPush();
  signInToPush(_id);
  if (await isPushPermitted()) setPushOptIn(true);
}
