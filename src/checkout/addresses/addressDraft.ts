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
    draft ??= persistedDraft;
  },
  // The code of a front door isn't left lying on the device: who comes back types it once more.
  () => draft && { ...draft, form: { ...draft.form, frontDoorPassword: '' } },
);

/** Reads what an earlier start has left, before anybody gets to the form. */
export const persistedAddressDraft = { settle: read };

/** What the user has typed and not sent yet, or else what is known of them. */
export function getAddressDraft(): AddressForm {
  const { _id, userName = '', phoneNumber = '' } = UserStore.userInfo;
  return draft?.userId === _id
    ? draft.form
    : { ...emptyAddressForm, recipient: userName, recipientPhoneNumber: phoneNumber };
}

/** Whoever leaves the form finds their text when they come back, also after a restart. Without a form it is forgotten. */
export function saveAddressDraft(form?: AddressForm) {
  draft = form ? { userId: UserStore.userInfo._id, form } : null;
  write();
}
