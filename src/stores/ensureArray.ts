export const isEmpty = (value?: { readonly length: number } | null): boolean => !value?.length;

/** Returns an empty list if there is no list. */
export const ensureArray = <Entry>(value?: readonly Entry[] | null): Entry[] =>
  isEmpty(value) ? [] : (value as Entry[]);
