import { showContactPermissionAlert } from '../../hosts/sendContacts';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import { UserStore } from '../../stores/UserStore';
import { requestPhoneBook } from '../../stores/user/phoneBook';
import type { DeviceContact } from '../../stores/user/toContacts';
import type { WebPage } from '../../webview/WebPage';

async function upload(book: DeviceContact[]) {
  UserStore.setIsLoadingContact(true);
  try {
    await UserStore.uploadGrovioPhoneBookGganbuContacts(book);
  } finally {
    UserStore.setIsLoadingContact(false);
  }
}

/** Finds the user's friends among the farmers. The page hears whether it may look for them. */
export async function uploadFarmContacts(page: WebPage, mayAsk: boolean) {
  const { requestContactsPermissionForGganbu: ask, checkContactsPermissionForGganbu: check } =
    PermissionsUtils;
  try {
    const book = await requestPhoneBook('grovio', mayAsk ? ask : check, mayAsk);
    if (typeof book !== 'string') {
      await upload(book);
      page.tellText('accepted');
    } else if (mayAsk && book === 'blocked') {
      showContactPermissionAlert();
    } else page.tellText('rejected');
  } catch {
    page.tellText('rejected');
  } finally {
    UserStore.setIsBackgroundForNecessaryUtils(false);
  }
}
