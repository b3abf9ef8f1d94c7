import { alert } from '../platform/dialogs';
import { openAppSettings } from '../platform/links';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { UserStore } from '../stores/UserStore';
import { type PhoneBookRecipient, requestPhoneBook } from '../stores/user/phoneBook';
import { toContacts } from '../stores/user/toContacts';
import type { WebPage } from '../webview/WebPage';
import { reenableResumeRefreshAfter } from './reenableResumeRefreshAfter';

/** The system no longer asks for the phone book: only its settings open it. */
export const showContactPermissionAlert = () =>
  alert('알림', '권한 > 연락처 > 권한을 허용해주세요', [
    { text: '취소' },
    { text: '확인', onPress: () => void openAppSettings() },
  ]);

/** Gives a page the phone book if the user allows it, without the user's own number unless the page wants that, too. */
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
