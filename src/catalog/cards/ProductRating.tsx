import { ReviewSummary } from './ReviewSummary';
import type { ReviewedProduct } from './reviewSummaryOf';

/** `toFixed` alone would round 4.35 down to 4.3. */
const oneDecimal = (score: number) => (Math.round(score * 10) / 10).toFixed(1);

export function ProductRating({ product }: { product: ReviewedProduct }) {
  const review = product.skuCatalogMeta?.review;
  const average = review?.avgOfReviewScore;
  const score = typeof average === 'number' ? oneDecimal(average) : product.displayRatingScore;
  const count = review?.totalRatingCount ?? product.totalRatingCount;
  return score == null || !count ? null : <ReviewSummary count={count} score={score} />;
}
