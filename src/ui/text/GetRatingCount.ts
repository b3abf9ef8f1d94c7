interface RatedRecord {
  totalRatingCount?: number | null;
  totalRatingScore?: number | null;
}

/**
 * Returns the average rating and the number of ratings. Ignores the `...Random` fields, because they don't count real
 * reviews.
 */
export function GetRatingCount(record?: RatedRecord | null) {
  const count = record?.totalRatingCount ?? 0;
  return { getRating: count ? (record?.totalRatingScore ?? 0) / count : 0, getRatingCount: count };
}
