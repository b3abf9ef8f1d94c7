/*
 * Keeps one unfinished address form in memory and mirrors it to storage, tagged with the user it
 * belongs to.
 */
import { createPersisted } from '../../platform/createPersisted';
import { deviceKeys } from '../../platform/deviceKeys';
import { UserStore } from '../../stores/UserStore';
import { type AddressForm, emptyAddressForm } from './AddressForm';

interface Draft {
  userId: string;
  form: AddressForm;
}
let draft: Draft | null = null;

const { read, write } = createPersisted<Draft | null>(
  deviceKeys.addressDraft,
  (persistedDraft) => {
    // Keeps a draft that was saved before the read finished, because it is newer than the stored
    // one.
    draft ??= persistedDraft;
  },
  // Doesn't persist the entrance code, for security.
  () => draft && { ...draft, form: { ...draft.form, frontDoorPassword: '' } },
);

/** Restores the draft of the previous session. */
export const addressDraftRestorer = { settle: read };

export function getAddressDraft(): AddressForm {
  const { _id, userName = '', phoneNumber = '' } = UserStore.userInfo;
  // Another user's draft is ignored, and the form starts with the current user's name and phone
  // number.
  return draft?.userId === _id
    ? draft.form
    : { ...emptyAddressForm, recipient: userName, recipientPhoneNumber: phoneNumber };
}

/** Without `form`, deletes the draft. */
export function saveAddressDraft(form?: AddressForm) {
  draft = form ? { userId: UserStore.userInfo._id, form } : null;
  write();
}
