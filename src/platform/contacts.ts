import { Contact, ContactField } from 'expo-contacts';

/** One entry of the phone's address book. */
export interface PhoneContact {
  givenName: string;
  familyName: string;
  phoneNumbers: { label: string; number: string }[];
}

/**
 * The whole address book, without pictures. Ask `stores/user/phoneBook` for it, which asks the user first. The phone gives
 * null for whatever an entry lacks: one that names only a shop has no name of a person, and some have a number without
 * digits.
 */
export async function readContacts(): Promise<PhoneContact[]> {
  const contacts = await Contact.getAllDetails([
    ContactField.FULL_NAME,
    ContactField.GIVEN_NAME,
    ContactField.FAMILY_NAME,
    ContactField.PHONES,
  ]);
  return contacts.map(({ fullName, givenName, familyName, phones }) => ({
    givenName: givenName || (familyName ? '' : fullName) || '',
    familyName: familyName || '',
    phoneNumbers: (phones ?? []).flatMap(({ label, number }) =>
      number ? [{ label: label || '', number }] : [],
    ),
  }));
}
