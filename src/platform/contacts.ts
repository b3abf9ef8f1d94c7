import { Contact, ContactField } from 'expo-contacts';

export interface PhoneContact {
  givenName: string;
  familyName: string;
  phoneNumbers: { label: string; number: string }[];
}

/** Reads all contacts without asking the user. Call `requestPhoneBook` instead, which asks first. */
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
