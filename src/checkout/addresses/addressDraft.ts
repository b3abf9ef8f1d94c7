import { UserStore } from '../../stores/UserStore';
import { type AddressForm, emptyAddressForm } from './AddressForm';

let draft: { userId: string; form: AddressForm } | undefined;

/** What the user has typed and not sent yet, or else what is known of them. */
export function addressDraft(): AddressForm {
  const { _id, userName = '', phoneNumber = '' } = UserStore.userInfo;
  return draft?.userId === _id
    ? draft.form
    : { ...emptyAddressForm, recipient: userName, recipientPhoneNumber: phoneNumber };
}

/** Whoever leaves the form finds their text when they come back. Without a form it is forgotten. */
export function keepAddressDraft(form?: AddressForm) {
  draft = form && { userId: UserStore.userInfo._id, form };
}
