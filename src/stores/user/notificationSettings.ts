import { BackendApis } from '../../net/BackendApis';
import type { PushNotificationSetting } from '../../net/records/UserInfo';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { changeUserInfo, userInfoOverrides } from './userRecord';
import { userState } from './userState';

const updateSettings = (choices: PushNotificationSetting, request?: Promise<unknown>) =>
  changeUserInfo(
    { pushNotificationSetting: { ...userState.userInfo.pushNotificationSetting, ...choices } },
    request,
  );

/** The choice shows at once, whatever the backend answers. */
const setter =
  <Answer>(key: keyof PushNotificationSetting, send: (wanted: boolean) => Promise<Answer>) =>
  (wanted: boolean) => {
    const request = send(wanted);
    updateSettings({ [key]: wanted }, request);
    return request;
  };

export const setPushNotificationSettings = setter(
  'receivingPushNotification',
  BackendApis.recordUserPushNotificationSetting,
);
export const setAdsNotificationSettings = setter(
  'receivingAdsNotification',
  BackendApis.recordUserAdsNotificationSetting,
);
export const setSmsNotificationSettings = setter(
  'receivingSmsNotification',
  BackendApis.recordUserSmsNotificationSetting,
);
export const setNightNotificationSettings = setter(
  'receivingNightNotification',
  BackendApis.recordUserNightNotificationSetting,
);
export const setEmailNotificationSettings = setter(
  'receivingEmailNotification',
  BackendApis.recordUserEmailNotificationSetting,
);
export const setPurchaseToastSettings = setter(
  'receivingPurchaseToast',
  BackendApis.recordUserPurchaseToastSetting,
);
export const setGrovioNotificationSettings = setter(
  'receivingGrovioNotification',
  BackendApis.recordUserGrovioNotificationSettings,
);
export const setTenMinDealGrovioAttendanceNotificationSettings = setter(
  'receivingTenMinDealGrovioAttendanceNotification',
  BackendApis.recordUserTenMinDealGrovioAttendanceNotiSet,
);
export const setFollowAlarmNotificationSettings = setter(
  'receivingFollowAlarmNotification',
  BackendApis.recordUserFollowAlarmNotificationSettings,
);
export const setShowMarketingResult = setter(
  'showMarketingResult',
  BackendApis.recordShowMarketingResult,
);
export const setPemziIsRunning = setter('pemziIsRunning', (isRunning) =>
  BackendApis.recordUserNotification('pemziIsRunning', isRunning),
);
export const setNubeloIsRunning = setter('nubeloIsRunning', (isRunning) =>
  BackendApis.recordNubeloNotification('settings.nubeloIsRunning', isRunning),
);

export function setCheckInNotificationSettings(wanted: boolean, time: number) {
  const request = BackendApis.recordUserCheckInNotificationSetting(wanted, time);
  updateSettings(
    { receivingCheckInNotification: wanted, receivingCheckInNotificationTime: time },
    request,
  );
  return request;
}

export async function loadCheckInNotificationSettings() {
  let answer: Awaited<ReturnType<typeof BackendApis.getUserCheckInPushNotificationSetting>>;
  await loadLatest(
    () => userState.userInfo.pushNotificationSetting ?? userState,
    async () => {
      const askedAt = performance.now();
      answer = await ifSameSession(BackendApis.getUserCheckInPushNotificationSetting());
      if (answer?.status !== 200) return undefined;
      const { pushNotificationSetting = {} } = answer.data ?? {};
      const read = { ...userState.userInfo, pushNotificationSetting };
      return userInfoOverrides.applyTo(read, askedAt).pushNotificationSetting;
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
  return answer;
}
