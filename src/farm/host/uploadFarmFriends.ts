import { readContacts } from '../../platform/contacts';
import { alert } from '../../platform/dialogs';
import { openAppSettings } from '../../platform/links';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import { UserStore } from '../../stores/UserStore';
import type { Page } from '../../webview/Page';

async function upload() {
  UserStore.setIsLoadingContact(true);
  try {
    await UserStore.uploadGrovioPhoneBookGganbuContacts(await readContacts());
  } finally {
    UserStore.setIsLoadingContact(false);
  }
}

/** Finds the user's friends among the farmers. The page hears whether it may look for them. */
export async function uploadFarmFriends(page: Page, mayAsk: boolean) {
  const { requestContactsPermissionForGganbu: ask, checkContactsPermissionForGganbu: check } =
    PermissionsUtils;
  try {
    const permission = await (mayAsk ? ask() : check());
    if (permission === 'granted') {
      await upload();
      page.tellText('accepted');
    } else if (mayAsk && permission === 'blocked') {
      alert('알림', '권한 > 연락처 > 권한을 허용해주세요', [
        { text: '취소' },
        { text: '확인', onPress: () => void openAppSettings() },
      ]);
    } else page.tellText('rejected');
  } catch {
    page.tellText('rejected');
  } finally {
    UserStore.setIsBackgroundForNecessaryUtils(false);
  }
}
