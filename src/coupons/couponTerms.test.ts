import type { ItemCoupon } from '../stores/item/itemState';
import { formatToKoreanDateMidnightKST } from '../text/formatToKoreanDateMidnightKST';
import { describeCouponTerms } from './SellerCouponCard';

test.each([
  ['2024-05-31T15:00:00Z', '24.06.01 00:00'],
  ['2024-06-01T14:59:59Z', '24.06.01 23:59'],
])('formats %s in Korean time', (moment, text) => {
  expect(formatToKoreanDateMidnightKST(moment)).toBe(text);
});

test.each(['abc', '', undefined])('returns an empty text for the invalid time "%s"', (moment) => {
  expect(formatToKoreanDateMidnightKST(moment)).toBe('');
});

const dates = { startAt: '2024-05-01T00:00:00Z', endAt: '2024-05-31T15:00:00Z' };

test.each([
  ['for two pieces', 'multiPurchase', {}, '2개 구매하면 사용 가능'],
  ['for following the seller', 'followCoupon', {}, '팔로우 할인쿠폰'],
  [
    'with an end date and a minimum price',
    'fixedRateCoupon',
    { ...dates, minOrderPrice: 10_000 },
    '10,000원 이상 상품에 한정\n24.06.01 00:00 까지',
  ],
  [
    'with an end date and no minimum price',
    'fixedRateCoupon',
    { ...dates, minOrderPrice: 0 },
    '금액에 상관 없이 사용 가능\n24.06.01 00:00 까지',
  ],
  [
    'without an end date',
    'fixedRateCoupon',
    { startAt: dates.startAt },
    '발급 후 24시간 내 사용 가능',
  ],
  ['that is valid for some hours', 'itemCoupon', dates, '발급 후 24시간 내 사용 가능'],
])('describes the terms of a coupon %s', (_label, type, couponInfo, text) => {
  const offer = { condition: { type }, couponInfo: { expirationPeriod: 24, ...couponInfo } };
  expect(describeCouponTerms(offer as ItemCoupon)).toBe(text);
});
