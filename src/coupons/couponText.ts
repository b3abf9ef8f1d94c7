import type { UserCoupon } from '../net/records/UserCoupon';
import { won } from '../text/won';

/** 0.07 times 100 is a little more than 7, and 0.29 times 100 a little less than 29. */
export const percent = (share: number) => `${Math.floor(Number((share * 100).toFixed(6)))}%`;

/** What coupons are called that have no title of their own, by what issued them. */
const titles: Record<string, (week?: number) => string> = {
  attendance: (week) => `${week}주 출석 성공 쿠폰`,
  'fortune-wheel': () => '할인뽑기 당첨 쿠폰',
  'envelope-mission': () => '용돈미션 성공 쿠폰',
};

/** How much a coupon takes off, and what it is called. */
export function couponText({ couponInfo, maxReceiverNum }: UserCoupon) {
  const { couponTitle, discountType, value, origin = '', week } = couponInfo;
  const amount = discountType === 'amount' ? won(value * (maxReceiverNum || 1)) : percent(value);
  return {
    amount,
    title: couponTitle || (Object.hasOwn(titles, origin) ? titles[origin]!(week) : ''),
  };
}
