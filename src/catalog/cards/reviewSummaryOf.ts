export interface ReviewedProduct {
  displayRatingScore?: number | null;
  totalRatingCount?: number | null;
  skuCatalogMeta?: {
    review?: { avgOfReviewScore?: number | null; totalRatingCount?: number | null } | null;
  } | null;
}

/** Returns the average rating and the number of ratings, if possible for all sellers together. */
export function reviewSummaryOf({
  displayRatingScore,
  totalRatingCount,
  skuCatalogMeta,
}: ReviewedProduct) {
  const review = skuCatalogMeta?.review;
  const average = review?.avgOfReviewScore;
  return {
    score: average ? Math.round(average * 10) / 10 : displayRatingScore,
    count: review?.totalRatingCount ?? totalRatingCount,
  };
}
