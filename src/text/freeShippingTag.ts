/** Stands next to "free delivery" if remote areas pay a surcharge. */
export const remoteAreaNote = '(제주·도서산간 추가)';

/** Begins the text of a shared link. `surcharges` are those of the product for remote areas. */
export const freeShippingTag = (surcharges: readonly object[] | null | undefined) =>
  `[무료배송${surcharges?.length ? remoteAreaNote : ''}]`;
