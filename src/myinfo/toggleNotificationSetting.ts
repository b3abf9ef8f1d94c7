import type { PushNotificationSetting } from '../net/records/UserInfo';
import type { ServiceResponse } from '../net/service';
import { UserStore } from '../stores/UserStore';
import { saveOptimistically } from '../stores/user/saveOptimistically';
import { showToast } from '../stores/user/toast';

export type NotificationSettingName = Exclude<
  keyof PushNotificationSetting,
  'receivingCheckInNotificationTime' | 'showMarketingResult'
>;

export const isNotificationSettingOn = (settingName: NotificationSettingName) =>
  UserStore.userInfo.pushNotificationSetting?.[settingName] === true;

/** Toggles a setting optimistically. Returns the same as `saveOptimistically`. */
export async function toggleNotificationSetting(
  settingName: NotificationSettingName,
  saveSetting: (isOn: boolean) => Promise<ServiceResponse | undefined>,
): Promise<boolean | undefined> {
  const isSaved = await saveOptimistically(() =>
    saveSetting(!isNotificationSettingOn(settingName)),
  );
  if (isSaved === false) showToast('알림 설정을 바꾸지 못했어요. 잠시 후 다시 시도해주세요.', 3000);
  return isSaved;
}
