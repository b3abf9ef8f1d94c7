interface RatedRecord {
  totalRatingCount?: number | null;
  totalRatingScore?: number | null;
}

/**
 * Average score and number of reviews. Callers round the score for display. Records also carry amounts to add to both
 * (`...Random`); a buyer is shown the real reviews alone.
 */
export function GetRatingCount(record?: RatedRecord | null) {
  const count = record?.totalRatingCount ?? 0;
  return { getRating: count ? (record?.totalRatingScore ?? 0) / count : 0, getRatingCount: count };
}
