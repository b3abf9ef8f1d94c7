import type * as Android from './contacts';

/** An API of some mobile browsers that lets the user select contacts. */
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
