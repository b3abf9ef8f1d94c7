import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';
import { saveOptimistically } from '../stores/user/saveOptimistically';

/** Returns whether the reminder was saved. If not, notifies the user, unless the user has changed the reminder again. */
export async function saveReminder(isOn: boolean, hour: number): Promise<boolean> {
  const isSaved = await saveOptimistically(() =>
    UserStore.setCheckInNotificationSettings(isOn, hour),
  );
  if (isSaved === false) {
    alert('', '인터넷 연결이 불안정하여 알림을 바꾸지 못했어요\n 다음에 다시 시도해 주세요');
    UserStore.loadCheckInNotificationSettings();
  }
  return isSaved === true;
}
