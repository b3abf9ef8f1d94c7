import { alert } from '../platform/dialogs';
import { openAppSettings } from '../platform/links';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { UserStore } from '../stores/UserStore';
import { type PhoneBookRecipient, requestPhoneBook } from '../stores/user/phoneBook';
import { toContacts } from '../stores/user/toContacts';
import type { WebPage } from '../webview/WebPage';
import { reenableResumeRefreshAfter } from './reenableResumeRefreshAfter';

/** Shows how to grant the contacts permission in the system's settings. */
export const showContactPermissionAlert = () =>
  alert('알림', '권한 > 연락처 > 권한을 허용해주세요', [
    { text: '취소' },
    { text: '확인', onPress: () => void openAppSettings() },
  ]);

/** Sends the user's contacts to a page. Without `isUserIncluded`, leaves out the user's own number. */
export async function sendContactsToPage(
  page: WebPage,
  recipient: PhoneBookRecipient,
  isUserIncluded = false,
): Promise<void> {
  const contacts = await reenableResumeRefreshAfter(
    requestPhoneBook(recipient, PermissionsUtils.checkContactPermissionV2),
  );
  if (contacts === 'blocked' || contacts === 'denied') showContactPermissionAlert();
  if (typeof contacts === 'string') return;
  const excludedNumber = isUserIncluded ? '' : UserStore.userInfo.phoneNumber;
  const processedContacts = toContacts(contacts, excludedNumber);
  page.send({
    type: 'contactPermissionResult',
    data: { permissionResult: 'granted', processedContacts },
  });
}
