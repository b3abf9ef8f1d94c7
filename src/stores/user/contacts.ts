import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { Contact } from '../../net/records/Contact';
import { alert } from '../../platform/dialogs';
import { appendNewItems } from '../appendNewItems';
import { ifSameSession } from '../sync/ifSameSession';
import { loadPage } from '../sync/loadPage';
import { type DeviceContact, toContacts } from './toContacts';
import { userState } from './userState';

const createUploader =
  <Result>(send: (contacts: Contact[]) => Promise<Result>) =>
  (contacts: DeviceContact[]) => {
    const normalizedContacts = toContacts(contacts, userState.userInfo.phoneNumber);
    userState.setUploadedContacts(true);
    return send(normalizedContacts);
  };

export const uploadUserContacts = createUploader(BackendApis.uploadUserContacts);
/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const setContacts = async (contacts: DeviceContact[]) => {
  await uploadUserContacts(contacts);
};
export const uploadLuckyBoxEventContacts = createUploader(BackendApis.uploadLuckyBoxEventContacts);
/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const uploadGiftEventContacts = createUploader(BackendApis.uploadGiftEventContacts);
export const uploadShortsContacts = createUploader(BackendApis.uploadShortsContacts);

const showContactUploadFailure = (code: number) =>
  alert(`연락처 동기화 실패 (${code})`, '고객센터에 문의 부탁드려요', [
    { text: '확인' },
    { text: '취소' },
  ]);

export const uploadGrovioPhoneBookGganbuContacts = createUploader(async (contacts) => {
  if (!contacts.length) showContactUploadFailure(300);
  const response = await BackendApis.uploadGrovioPhoneBookGganbuContacts(contacts);
  if (response && response.status >= 400) showContactUploadFailure(response.status);
  return response?.status === 200 ? response : undefined;
});

export const loadUserContactsInfo = (offset: number) =>
  loadPage(offset, {
    read: () => userState.userContactsInfo,
    write: userState.setUserContactsInfo,
    fetchPage: async (start) => {
      const contacts = await ifSameSession(BackendApis.getUserContactInfo(start));
      // Creates ids, because names aren't unique and the backend may return no ids.
      return onlyRecords(contacts, 'name', 'phoneNumber')?.map(({ name, phoneNumber }) => ({
        _id: `${name} ${phoneNumber}`,
        name,
        phoneNumber,
      }));
    },
  });

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function loadGiftEventContactInfo(offset: number) {
  const page = onlyRecords(await ifSameSession(BackendApis.getGiftEventContactInfo(offset)));
  if (page)
    userState.setGiftEventContactInfo(
      appendNewItems(userState.giftEventContactInfo, page, ({ receiverName }) => receiverName),
    );
  return page;
}
