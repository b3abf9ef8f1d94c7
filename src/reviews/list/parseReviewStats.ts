import type { ReviewListParams } from '../../navigation/ReviewRouteParams';

/** Web pages may send a number as text. The number can also be missing. */
function parseNumber(value: unknown) {
  const parsedNumber = Number.parseFloat(String(value));
  return Number.isNaN(parsedNumber) ? undefined : parsedNumber;
}

/** Returns the average score and the number of reviews from the route params. */
export function parseReviewStats({ reviewRate, numberOfReview }: ReviewListParams) {
  const count = parseNumber(numberOfReview);
  return { count, rate: parseNumber(reviewRate) ?? (count === 0 ? 0 : undefined) };
}
