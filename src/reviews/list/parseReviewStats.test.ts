/*
 * Checks that `parseReviewStats` turns numeric strings into numbers and a null rate into 0, and
 * that missing or empty values become `undefined`.
 */
import type { ReviewListParams } from '../../navigation/ReviewRouteParams';
import { parseReviewStats } from './parseReviewStats';

test.each<[string, ReviewListParams, ReturnType<typeof parseReviewStats>]>([
  ['numbers', { reviewRate: 4.01, numberOfReview: 1234 }, { rate: 4.01, count: 1234 }],
  ['numeric strings', { reviewRate: '4.01', numberOfReview: '1234' }, { rate: 4.01, count: 1234 }],
  ['a product without reviews', { reviewRate: null, numberOfReview: 0 }, { rate: 0, count: 0 }],
  ['missing numbers', {}, { rate: undefined, count: undefined }],
  ['empty strings', { reviewRate: '', numberOfReview: '' }, { rate: undefined, count: undefined }],
])('parses %s', (_, params, figures) => {
  // `toEqual` ignores keys with the value `undefined`, so the last two rows would accept an empty
  // object too.
  expect(parseReviewStats(params)).toEqual(figures);
});
