import { Contact, ContactField } from 'expo-contacts';

/** One entry of the phone's address book. */
export interface PhoneContact {
  givenName: string;
  familyName: string;
  phoneNumbers: { label: string; number: string }[];
}

/** The whole address book, without pictures. */
export async function readContacts(): Promise<PhoneContact[]> {
  const contacts = await Contact.getAllDetails([
    ContactField.GIVEN_NAME,
    ContactField.FAMILY_NAME,
    ContactField.PHONES,
  ]);
  return contacts.map(({ givenName, familyName, phones }) => ({
    givenName: givenName ?? '',
    familyName: familyName ?? '',
    phoneNumbers: (phones ?? []).map(({ label = '', number = '' }) => ({ label, number })),
  }));
}
