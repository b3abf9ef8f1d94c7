import { Contact, ContactField } from 'expo-contacts';

export interface PhoneContact {
  givenName: string;
  familyName: string;
  phoneNumbers: { label: string; number: string }[];
}

/**
 * Reads the whole address book, without pictures. Don't call it directly: `stores/user/phoneBook` asks the user first.
 * The system returns null for missing fields. The entry of a company may have only a full name, and some numbers are
 * empty.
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
