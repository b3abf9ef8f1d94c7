import { showContactPermissionAlert } from '../../hosts/sendContactsToPage';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import { UserStore } from '../../stores/UserStore';
import { requestPhoneBook } from '../../stores/user/phoneBook';
import type { DeviceContact } from '../../stores/user/toContacts';
import type { WebPage } from '../../webview/WebPage';

async function upload(contacts: DeviceContact[]) {
  UserStore.setIsLoadingContact(true);
  try {
    await UserStore.uploadGrovioPhoneBookGganbuContacts(contacts);
  } finally {
    UserStore.setIsLoadingContact(false);
  }
}

/** Uploads the user's contacts, to find friends for the game. */
export async function uploadFarmContacts(page: WebPage, canRequest: boolean) {
  const {
    requestContactsPermissionForGganbu: requestPermission,
    checkContactsPermissionForGganbu: checkPermission,
  } = PermissionsUtils;
  try {
    const contacts = await requestPhoneBook(
      'grovio',
      canRequest ? requestPermission : checkPermission,
      canRequest,
    );
    if (typeof contacts !== 'string') {
      await upload(contacts);
      page.sendText('accepted');
    } else if (canRequest && contacts === 'blocked') {
      showContactPermissionAlert();
    } else page.sendText('rejected');
  } catch {
    page.sendText('rejected');
  } finally {
    UserStore.setIsBackgroundForNecessaryUtils(false);
  }
}
