/*
 * Runs the review form's submit rules and the low-score message to the seller against fixed
 * inputs. In the first table, a row changes a few fields of a form that passes the rules, so a
 * failure comes from what the row changes. Only the dialog's title is compared, so rows that
 * expect '알림' can't tell which rule fired.
 */
import type { OrderItemInfo } from '../../net/records/Order';
import { createLowScoreSellerMessage } from './createLowScoreSellerMessage';
import { getReviewError } from './getReviewError';

/**
 * The cast allows a product with only the fields that the rules and the message read.
 */
const product = (more: object = {}) => ({ itemTitle: '사과', ...more }) as OrderItemInfo;
const experience = product({ characteristicItem: { isReviewExperienceItem: true } });
const sample = product({ characteristicItem: { isSampleExperienceItem: true } });
const event = product({ isReviewEventSKU: true });

/** A complete form for an ordinary product. */
const form = { itemInfo: product(), text: '', photoCount: 0, ratingScore: 5, serviceScore: 5 };
/**
 * '가' has a string length of 1, so `count` is exactly the length that the rules measure.
 */
const createText = (count: number) => '가'.repeat(count);

// Values sit next to the limits, with the other requirements met: 299 letters plus 40 spaces have
// a raw length of 339 but count as 299 and fail, while an edit with 200 letters plus 100 spaces
// counts as 300 and passes.
test.each([
  ['accepts a rating without text', {}, undefined],
  ['requires both ratings', { serviceScore: 0 }, '평점 미입력'],
  [
    'requires two photos for the review program',
    { itemInfo: experience, photoCount: 1, text: createText(300) },
    '알림',
  ],
  [
    "doesn't count spaces for the review program",
    { itemInfo: experience, photoCount: 2, text: createText(299) + ' '.repeat(40) },
    '알림',
  ],
  [
    'accepts a complete review for the review program',
    { itemInfo: experience, photoCount: 2, text: createText(300) },
    undefined,
  ],
  [
    'counts spaces in an edited review',
    { itemInfo: experience, photoCount: 2, text: createText(200) + ' '.repeat(100), isEdit: true },
    undefined,
  ],
  [
    'requires 100 letters for a sample',
    { itemInfo: sample, photoCount: 1, text: createText(99) },
    '알림',
  ],
  [
    'requires 100 letters for an event',
    { itemInfo: event, photoCount: 1, text: createText(99) },
    '알림',
  ],
  ['requires a photo for an event', { itemInfo: event, text: createText(100) }, '사진 미업로드'],
  [
    'requires no photo in an edited review for an event',
    { itemInfo: event, text: createText(100), isEdit: true },
    undefined,
  ],
  [
    'accepts only one review for the farming game',
    { isForFarm: true, isReviewed: true, photoCount: 1, text: createText(30) },
    '알림',
  ],
  [
    'requires 30 letters for the farming game',
    { isForFarm: true, photoCount: 1, text: createText(29) },
    '알림',
  ],
  [
    "doesn't count spaces for the farming game, even in an edited review",
    { isForFarm: true, isEdit: true, photoCount: 1, text: createText(29) + ' '.repeat(9) },
    '알림',
  ],
  ['requires a photo for the farming game', { isForFarm: true, text: createText(30) }, '알림'],
])('%s', (_label, changes, title) => {
  // An accepted form returns `undefined`, so the optional access also gives `undefined`, which the
  // accepting rows expect.
  expect(getReviewError({ ...form, ...changes })?.[0]).toBe(title);
});

test('the message to the seller about a bad review contains the first 60 characters of the review', () => {
  // The dots directly after the 60th character prove the cut: with a longer excerpt, another '가'
  // would stand there.
  expect(createLowScoreSellerMessage('사과', 2, createText(70))).toContain(
    `리뷰 상세: ${createText(60)}...`,
  );
  expect(createLowScoreSellerMessage('사과', 2, '')).not.toContain('리뷰 상세');
});
