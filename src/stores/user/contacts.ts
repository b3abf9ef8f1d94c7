import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { Contact } from '../../net/records/Contact';
import { alert } from '../../platform/dialogs';
import { addPage } from '../addPage';
import { appendNew } from '../appendNew';
import { forThisSession } from '../forThisSession';
import { type DeviceContact, toContacts } from './toContacts';
import { userState } from './userState';

/** Uploads the phone book to one of the services that find friends in it. */
const uploader =
  <Answer>(send: (contacts: Contact[]) => Promise<Answer>) =>
  (contacts: DeviceContact[]) => {
    const uploaded = toContacts(contacts, userState.userInfo.phoneNumber);
    userState.setUploadedContacts(true);
    return send(uploaded);
  };

export const uploadUserContacts = uploader(BackendApis.uploadUserContacts);
/** Nobody uses it yet. */
export const setContacts = async (contacts: DeviceContact[]) => {
  await uploadUserContacts(contacts);
};
export const uploadLuckyBoxEventContacts = uploader(BackendApis.uploadLuckyBoxEventContacts);
/** Nobody uses it yet. */
export const uploadGiftEventContacts = uploader(BackendApis.uploadGiftEventContacts);
export const uploadShortsContacts = uploader(BackendApis.uploadShortsContacts);

const tellFailure = (code: number) =>
  alert(`연락처 동기화 실패 (${code})`, '고객센터에 문의 부탁드려요', [
    { text: '확인' },
    { text: '취소' },
  ]);

export const uploadGrovioPhoneBookGganbuContacts = uploader(async (contacts) => {
  if (!contacts.length) tellFailure(300);
  const answer = await BackendApis.uploadGrovioPhoneBookGganbuContacts(contacts);
  if (answer && answer.status >= 400) tellFailure(answer.status);
  return answer?.status === 200 ? answer : undefined;
});

/** Loads a page of the phone book as the backend keeps it, and gives what was new of it. */
export const loadUserContactsInfo = (offset: number) =>
  addPage(offset, {
    read: () => userState.userContactsInfo,
    write: userState.setUserContactsInfo,
    ask: async (start) => {
      const contacts = await forThisSession(BackendApis.getUserContactInfo(start));
      // Two people may have the same name, and not every service gives an id.
      return onlyRecords(contacts, 'name', 'phoneNumber')?.map(({ name, phoneNumber }) => ({
        _id: `${name} ${phoneNumber}`,
        name,
        phoneNumber,
      }));
    },
  });

/** Nobody uses it yet. */
export async function loadGiftEventContactInfo(offset: number) {
  const page = onlyRecords(await forThisSession(BackendApis.getGiftEventContactInfo(offset)));
  if (page)
    userState.setGiftEventContactInfo(
      appendNew(userState.giftEventContactInfo, page, ({ receiverName }) => receiverName),
    );
  return page;
}
