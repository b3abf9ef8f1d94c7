export const isEmpty = (value?: { readonly length: number } | null): boolean => !value?.length;

/** Some answers have no list, or null, where there is nothing. */
export const ensureArray = <Entry>(value?: readonly Entry[] | null): Entry[] =>
  isEmpty(value) ? [] : (value as Entry[]);
