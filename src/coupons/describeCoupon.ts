import type { CouponInfo, UserCoupon } from '../net/records/UserCoupon';
import { percent } from '../text/percent';
import { won } from '../text/won';

/** What coupons are called that have no title of their own, by what issued them. */
const titles: Record<string, (week?: number) => string> = {
  attendance: (week) => `${week}주 출석 성공 쿠폰`,
  'fortune-wheel': () => '할인뽑기 당첨 쿠폰',
  'envelope-mission': () => '용돈미션 성공 쿠폰',
};

/** How much a coupon takes off. Each of several people brings its value. */
export const couponValue = (
  { discountType, value }: Pick<CouponInfo, 'discountType' | 'value'>,
  people = 1,
) => (discountType === 'amount' ? won(value * people) : percent(value));

/** How much a coupon takes off, and what it is called. One for several people counts for all, or for one of them. */
export function describeCoupon({ couponInfo, maxReceiverNum }: UserCoupon, isForOne = false) {
  if (!couponInfo) return { amount: '', title: '' };
  const { couponTitle, origin = '', week } = couponInfo;
  return {
    amount: couponValue(couponInfo, (!isForOne && maxReceiverNum) || 1),
    title: couponTitle || (Object.hasOwn(titles, origin) ? titles[origin]!(week) : ''),
  };
}
