/** Returns the prefix of all keys that a window with `/?as=NAME` stores. */
export const storageKeyPrefixOf = (name: string | null) => (name ? `as ${name}: ` : '');
