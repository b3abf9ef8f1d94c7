/*
 * Uploads the user's contacts for a web page and reports how it went. `upload` reduces permission,
 * reading and sending to one outcome. Only `done` is sent to the page; `failed` and `refused` show
 * an alert, and `disagreed` ends silently.
 */
import { isSuccess } from '../net/unwrap';
import { alert } from '../platform/dialogs';
import { openAppSettings } from '../platform/links';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { pause } from '../platform/pause';
import { UserStore } from '../stores/UserStore';
import { requestPhoneBook } from '../stores/user/phoneBook';
import type { WebPage } from '../webview/WebPage';

/** Gives the page's screen time to appear before the system's dialog opens. */
const pauseMs = 500;

async function upload(): Promise<'disagreed' | 'refused' | 'failed' | 'done'> {
  await pause(pauseMs);
  try {
    const contacts = await requestPhoneBook(
      'videosAndPuzzles',
      PermissionsUtils.checkContactsPermission,
    );
    // A string instead of contacts means that there is nothing to upload. Any string other than
    // `disagreed` counts as refused, which offers the way to the app settings.
    if (typeof contacts === 'string') return contacts === 'disagreed' ? contacts : 'refused';
    UserStore.setIsLoadingContact(true);
    const response = await UserStore.uploadShortsContacts(contacts);
    return isSuccess(response) ? 'done' : 'failed';
  } catch {
    return 'failed';
  } finally {
    // Runs on each way out of the `try`, including the early return above, so neither flag stays
    // set after a failure.
    UserStore.setIsLoadingContact(false);
    UserStore.setIsBackgroundForNecessaryUtils(false);
  }
}

export async function uploadContactsForPage(page: WebPage): Promise<void> {
  const outcome = await upload();
  if (outcome === 'done') page.send({ type: 'contacts' });
  else if (outcome === 'failed') alert('', '친구를 찾지 못했어요. 잠시 후 다시 시도해주세요.');
  else if (outcome === 'refused')
    alert('', '연락처로 친구를 찾기 위해서는 연락처 접근 허용이 필요해요.', [
      { text: '뒤로가기' },
      { text: '확인', onPress: () => void openAppSettings() },
    ]);
}
