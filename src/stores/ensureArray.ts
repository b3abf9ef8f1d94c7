export const isEmpty = (value?: { readonly length: number } | null): boolean => !value?.length;

/** Returns an empty list instead of `null`, which some responses contain. */
export const ensureArray = <Entry>(value?: readonly Entry[] | null): Entry[] =>
  isEmpty(value) ? [] : (value as Entry[]);
