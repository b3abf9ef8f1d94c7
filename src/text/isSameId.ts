/** Compares ids as text, because the ids in a coupon may be numbers. Missing ids are never the same. */
export const isSameId = (id?: string | null, otherId?: string | null) =>
  Boolean(id) && String(id) === String(otherId);
