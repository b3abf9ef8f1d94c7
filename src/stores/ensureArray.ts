export const isEmpty = (value?: { readonly length: number } | null): boolean => !value?.length;

/** Some responses contain `null` in place of an empty list. */
export const ensureArray = <Entry>(value?: readonly Entry[] | null): Entry[] =>
  isEmpty(value) ? [] : (value as Entry[]);
