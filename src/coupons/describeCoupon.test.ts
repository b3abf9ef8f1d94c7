import type { UserCoupon } from '../net/records/UserCoupon';
import { describeCoupon } from './describeCoupon';

const titled = { couponTitle: '첫 구매', discountType: 'amount', value: 3000 };
const won = { discountType: 'amount', value: 1000 };
const share = { discountType: 'percentage', value: 0.29 };

test.each([
  ['multiplies an amount by the number of people', titled, 3, '9,000원', '첫 구매'],
  ['returns the amount of a coupon for one person', titled, undefined, '3,000원', '첫 구매'],
  ["doesn't multiply a percentage", { ...share, couponTitle: '반짝' }, 3, '29%', '반짝'],
  [
    'creates a title for an attendance coupon',
    { ...won, origin: 'attendance', week: 2 },
    undefined,
    '1,000원',
    '2주 출석 성공 쿠폰',
  ],
  [
    'creates a title for a coupon won in the lucky draw',
    { ...share, origin: 'fortune-wheel' },
    undefined,
    '29%',
    '할인뽑기 당첨 쿠폰',
  ],
  ['returns empty strings for a coupon without details', undefined, undefined, '', ''],
])('%s', (_title, couponInfo, maxReceiverNum, amount, title) => {
  expect(describeCoupon({ couponInfo, maxReceiverNum } as UserCoupon)).toEqual({ amount, title });
});

test('shows the discount per person at checkout', () => {
  const coupon = { couponInfo: titled, maxReceiverNum: 3 } as UserCoupon;
  expect(describeCoupon(coupon, true).amount).toBe('3,000원');
});
