import type { OrderItemInfo } from '../../net/records/Order';
import { createLowScoreNotice } from './createLowScoreNotice';
import { getReviewError } from './getReviewError';

const product = (more: object = {}) => ({ itemTitle: '사과', ...more }) as OrderItemInfo;
const experience = product({ characteristicItem: { isReviewExperienceItem: true } });
const sample = product({ characteristicItem: { isSampleExperienceItem: true } });
const event = product({ isReviewEventSKU: true });

/** Everything that an ordinary product needs. */
const form = { itemInfo: product(), text: '', photoCount: 0, ratingScore: 5, serviceScore: 5 };
const createText = (count: number) => '가'.repeat(count);

test.each([
  ['stars are enough', {}, undefined],
  ['but both kinds of them', { serviceScore: 0 }, '평점 미입력'],
  ['a programme wants photos', { itemInfo: experience, photoCount: 1 }, '알림'],
  [
    'a programme counts letters, not spaces',
    { itemInfo: experience, photoCount: 2, text: createText(299) + ' '.repeat(40) },
    '알림',
  ],
  [
    'a programme is content',
    { itemInfo: experience, photoCount: 2, text: createText(300) },
    undefined,
  ],
  [
    'an edit counts spaces',
    { itemInfo: experience, photoCount: 2, text: createText(200) + ' '.repeat(100), isEdit: true },
    undefined,
  ],
  ['a sample wants a text', { itemInfo: sample, photoCount: 1, text: createText(99) }, '알림'],
  ['an event wants a text', { itemInfo: event, photoCount: 1, text: createText(99) }, '알림'],
  ['an event wants a photo', { itemInfo: event, text: createText(100) }, '사진 미업로드'],
  ['an edit does not', { itemInfo: event, text: createText(100), isEdit: true }, undefined],
  ['the farm pays once', { isForFarm: true, isReviewed: true }, '알림'],
  ['the farm wants a text', { isForFarm: true, photoCount: 1, text: createText(29) }, '알림'],
  [
    'the farm counts letters, not spaces, also in an edit',
    { isForFarm: true, isEdit: true, photoCount: 1, text: createText(29) + ' '.repeat(9) },
    '알림',
  ],
  ['the farm wants photos', { isForFarm: true, text: createText(30) }, '알림'],
])('%s', (_label, changes, title) => {
  expect(getReviewError({ ...form, ...changes })?.[0]).toBe(title);
});

test('a seller reads the beginning of a bad review, if there is a text', () => {
  expect(createLowScoreNotice('사과', 2, createText(70))).toContain(
    `리뷰 상세: ${createText(60)}...`,
  );
  expect(createLowScoreNotice('사과', 2, '')).not.toContain('리뷰 상세');
});
