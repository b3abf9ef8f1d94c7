import { leadToContactSetting } from '../../hosts/sendContacts';
import { readContacts } from '../../platform/contacts';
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
      leadToContactSetting();
    } else page.tellText('rejected');
  } catch {
    page.tellText('rejected');
  } finally {
    UserStore.setIsBackgroundForNecessaryUtils(false);
  }
}
