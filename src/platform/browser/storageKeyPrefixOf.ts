/** Windows with `/?as=NAME` have their own storage. */
export const storageKeyPrefixOf = (name: string | null) => (name ? `as ${name}: ` : '');
