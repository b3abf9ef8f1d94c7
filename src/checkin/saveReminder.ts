import { isSuccess } from '../net/unwrap';
import { alert } from '../platform/dialogs';
import { safeTimeOut } from '../platform/safeTimeOut';
import { UserStore } from '../stores/UserStore';

async function saveReminderOrAlert(isOn: boolean, hour: number): Promise<boolean> {
  const response = await UserStore.setCheckInNotificationSettings(isOn, hour);
  if (!response || isSuccess(response)) return true;
  alert('', '인터넷 연결이 불안정하여 알림을 바꾸지 못했어요\n 다음에 다시 시도해 주세요');
  await UserStore.loadCheckInNotificationSettings();
  return false;
}

/**
 * If the backend refuses the reminder, notifies the user, reloads the stored reminder and returns `false`. If the response
 * takes long, returns `true`, because the reminder is sent until a response arrives.
 */
export const saveReminder = async (isOn: boolean, hour: number): Promise<boolean> =>
  (await safeTimeOut(saveReminderOrAlert(isOn, hour))) !== false;
