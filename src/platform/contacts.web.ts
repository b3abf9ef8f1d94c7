import type * as Android from './contacts';

/** Browsers on some phones have this API, with which the user selects contacts. */
interface ContactPicker {
  select(
    properties: string[],
    options: { multiple: boolean },
  ): Promise<{ name?: string[]; tel?: string[] }[]>;
}

export const readContacts: typeof Android.readContacts = async () => {
  const { contacts } = navigator as unknown as { contacts?: ContactPicker };
  const selected = (await contacts?.select(['name', 'tel'], { multiple: true })) ?? [];
  return selected.map(({ name = [], tel = [] }) => ({
    givenName: name[0] ?? '',
    familyName: '',
    phoneNumbers: tel.map((number) => ({ label: '', number })),
  }));
};
