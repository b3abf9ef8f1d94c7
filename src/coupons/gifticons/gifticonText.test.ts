/*
 * Checks the Korean texts for the state of a voucher, for its last day and for the service that
 * issued it.
 */
import { expressHyphenDateInKorean, showDeadLine, toKorean } from './gifticonText';

// An active voucher without a valid number of days reads like a pending one, and a used one
// ignores its days.
test.each([
  ['ACTIVE', 3, 'D-3'],
  ['ACTIVE', 0, 'D-0'],
  ['ACTIVE', -1, '기간 만료'],
  ['ACTIVE', Number.NaN, '준비 중...'],
  ['PENDING', 9, '준비 중...'],
  ['INACTIVE', 0, '기간 만료'],
  ['USED', 9, '사용 완료'],
])('describes a voucher with the status %s and %d days left as "%s"', (status, leftDay, text) => {
  expect(showDeadLine(status, leftDay)).toBe(text);
});

test('formats dates and service names in Korean', () => {
  expect(expressHyphenDateInKorean('2025-03-07')).toBe('2025년 3월 7일까지');
  expect(['tovKa', 'tovka', ''].map(toKorean)).toEqual(['토브카', '토브카', '주미보']);
});
