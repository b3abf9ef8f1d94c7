/** What the keys begin with that a window with `/?as=NAME` stores. */
export const keyPrefixOf = (name: string | null) => (name ? `as ${name}: ` : '');
