interface RatedRecord {
  totalRatingCount?: number | null;
  totalRatingScore?: number | null;
}

/**
 * Returns the average score, not rounded, and the number of reviews. Doesn't add the `...Random` fields, so both
 * numbers count only real reviews.
 */
export function GetRatingCount(record?: RatedRecord | null) {
  const count = record?.totalRatingCount ?? 0;
  return { getRating: count ? (record?.totalRatingScore ?? 0) / count : 0, getRatingCount: count };
}
