import type { ReviewListParams } from '../../navigation/ReviewRouteParams';

/** Links and hosted pages may write a figure as text, or leave it out. */
function parseNumber(value: unknown) {
  const parsedNumber = Number.parseFloat(String(value));
  return Number.isNaN(parsedNumber) ? undefined : parsedNumber;
}

/** What a screen of reviews was told of them before it has any. What is not known has no figure. */
export function parseReviewStats({ reviewRate, numberOfReview }: ReviewListParams) {
  const count = parseNumber(numberOfReview);
  return { count, rate: parseNumber(reviewRate) ?? (count === 0 ? 0 : undefined) };
}
