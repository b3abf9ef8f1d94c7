import { ReviewSummary } from './ReviewSummary';
import type { ReviewedProduct } from './reviewSummaryOf';

/** One decimal, halves upward: 4.25 is 4.3. */
const oneDecimal = (score: number) => (Math.round(score * 10) / 10).toFixed(1);

/** The score and the number of reviews; nothing for a product that nobody has reviewed. */
export function ProductRating({ product }: { product: ReviewedProduct }) {
  const review = product.skuCatalogMeta?.review;
  const average = review?.avgOfReviewScore;
  const score = typeof average === 'number' ? oneDecimal(average) : product.displayRatingScore;
  const count = review?.totalRatingCount ?? product.totalRatingCount;
  return score == null || !count ? null : <ReviewSummary count={count} score={score} />;
}
