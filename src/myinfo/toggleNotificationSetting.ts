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

/** Toggles a setting optimistically. Returns `false` if the backend refuses the change. */
export async function toggleNotificationSetting(
  settingName: NotificationSettingName,
  saveSetting: (isOn: boolean) => Promise<ServiceResponse | undefined>,
): Promise<boolean> {
  if (await saveOptimistically(() => saveSetting(!isNotificationSettingOn(settingName))))
    return true;
  showToast('알림 설정을 바꾸지 못했어요. 잠시 후 다시 시도해주세요.', 3000);
  return false;
}
