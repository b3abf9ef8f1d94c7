/** Shown next to "free delivery" if remote areas pay a surcharge. */
export const remoteAreaNote = '(제주·도서산간 추가)';

/** For texts of shared links. `surcharges` are the product's surcharges for remote areas. */
export const freeShippingTag = (surcharges: readonly object[] | null | undefined) =>
  `[무료배송${surcharges?.length ? remoteAreaNote : ''}]`;
