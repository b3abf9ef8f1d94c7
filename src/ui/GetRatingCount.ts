interface RatedRecord {
  totalRatingCount?: number | null;
  totalRatingScore?: number | null;
  totalRatingCountRandom?: number | null;
  totalRatingScoreRandom?: number | null;
}

/** Average score and number of reviews. Callers round the score for display. */
export function GetRatingCount(record?: RatedRecord | null) {
  const addedCount = record?.totalRatingCountRandom ?? 0;
  const addedScore = record?.totalRatingScoreRandom ?? 0;
  const count = (record?.totalRatingCount ?? Number.NaN) + addedCount;
  return {
    getRating: count ? ((record?.totalRatingScore ?? 0) + addedScore) / count : 0,
    getRatingCount: (record?.totalRatingCount ?? 0) + addedCount,
  };
}
