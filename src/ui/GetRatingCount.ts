interface RatedRecord {
  totalRatingCount?: number | null;
  totalRatingScore?: number | null;
}

/**
 * Returns the average score, not rounded, and the number of reviews. Ignores the `...Random` fields of a record, which
 * would increase both numbers, so that users see the real reviews.
 */
export function GetRatingCount(record?: RatedRecord | null) {
  const count = record?.totalRatingCount ?? 0;
  return { getRating: count ? (record?.totalRatingScore ?? 0) / count : 0, getRatingCount: count };
}
