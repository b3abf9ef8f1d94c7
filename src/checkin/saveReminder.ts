import { isSuccess } from '../net/unwrap';
import { alert } from '../platform/dialogs';
import { safeTimeOut } from '../platform/safeTimeOut';
import { UserStore } from '../stores/UserStore';

/** If the backend refuses the reminder, notifies the user, reloads the stored reminder and returns `false`. */
export async function saveReminder(isOn: boolean, hour: number): Promise<boolean> {
  const response = await safeTimeOut(UserStore.setCheckInNotificationSettings(isOn, hour));
  // Without a response, the reminder is sent again.
  if (!response || isSuccess(response)) return true;
  alert('', '인터넷 연결이 불안정하여 알림을 바꾸지 못했어요\n 다음에 다시 시도해 주세요');
  await UserStore.loadCheckInNotificationSettings();
  return false;
}
