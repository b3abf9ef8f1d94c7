export const isEmpty = (value?: { readonly length: number } | null): boolean => !value?.length;

/** Returns an empty list for `null` and `undefined`, which some responses contain in place of an empty list. */
export const ensureArray = <Entry>(value?: readonly Entry[] | null): Entry[] =>
  isEmpty(value) ? [] : (value as Entry[]);
