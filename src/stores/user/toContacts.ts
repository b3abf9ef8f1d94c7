import type { Contact } from '../../net/records/Contact';
import { normalizePhoneNumber } from '../../text/normalizePhoneNumber';

export interface DeviceContact {
  givenName: string;
  familyName: string;
  phoneNumbers: { number: string }[];
}

/** Korean names start with the family name and have no space. */
export function buildFullName(givenName: string, familyName: string): string {
  if (givenName === familyName && givenName.length > 2) return givenName;
  return /[가-힣]/.test(givenName + familyName)
    ? familyName + givenName
    : `${givenName} ${familyName}`;
}

/** Compares names case-insensitively. */
export function compareNames(a: { name: string }, b: { name: string }): number {
  const [first, second] = [a.name.toUpperCase(), b.name.toUpperCase()];
  return Number(first > second) - Number(first < second);
}

/** Leaves out the entry with `ownPhoneNumber`, and entries whose first number has no digits. */
export function toContacts(contacts: DeviceContact[], ownPhoneNumber: string): Contact[] {
  return contacts
    .map(({ givenName, familyName, phoneNumbers }) => ({
      name: buildFullName(givenName, familyName),
      number: phoneNumbers[0]?.number ?? '',
    }))
    .filter(({ number }) => normalizePhoneNumber(number, number.length) !== ownPhoneNumber)
    .map(({ name, number }) => ({ name, phoneNumber: number.replace(/\D/g, '') }))
    .filter(({ phoneNumber }) => phoneNumber)
    .sort(compareNames);
}
