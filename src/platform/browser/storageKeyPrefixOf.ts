/** What the keys begin with that a window with `/?as=NAME` stores. */
export const storageKeyPrefixOf = (name: string | null) => (name ? `as ${name}: ` : '');
