import type { UserCoupon } from '../net/records/UserCoupon';
import { percent } from '../text/percent';
import { won } from '../text/won';

/** What coupons are called that have no title of their own, by what issued them. */
const titles: Record<string, (week?: number) => string> = {
  attendance: (week) => `${week}주 출석 성공 쿠폰`,
  'fortune-wheel': () => '할인뽑기 당첨 쿠폰',
  'envelope-mission': () => '용돈미션 성공 쿠폰',
};

/** How much a coupon takes off, and what it is called. One for several people counts for all, or for one of them. */
export function couponText({ couponInfo, maxReceiverNum }: UserCoupon, isForOne = false) {
  if (!couponInfo) return { amount: '', title: '' };
  const { couponTitle, discountType, value, origin = '', week } = couponInfo;
  const people = (!isForOne && maxReceiverNum) || 1;
  return {
    amount: discountType === 'amount' ? won(value * people) : percent(value),
    title: couponTitle || (Object.hasOwn(titles, origin) ? titles[origin]!(week) : ''),
  };
}
