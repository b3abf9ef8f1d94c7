import { isSuccess } from '../net/unwrap';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';

/** Returns whether the reminder was saved. If not, notifies the user and reloads the stored reminder. */
export async function saveReminder(isOn: boolean, hour: number): Promise<boolean> {
  const response = await UserStore.setCheckInNotificationSettings(isOn, hour);
  if (isSuccess(response)) return true;
  alert('', '인터넷 연결이 불안정하여 알림을 바꾸지 못했어요\n 다음에 다시 시도해 주세요');
  await UserStore.loadCheckInNotificationSettings();
  return false;
}
