import type { CouponInfo, UserCoupon } from '../net/records/UserCoupon';
import { percent } from '../text/percent';
import { won } from '../text/won';

/** Default titles, by the coupon's `origin`. */
const titles: Record<string, (week?: number) => string> = {
  attendance: (week) => `${week}주 출석 성공 쿠폰`,
  'fortune-wheel': () => '할인뽑기 당첨 쿠폰',
  'envelope-mission': () => '용돈미션 성공 쿠폰',
};

export const couponValue = (
  { discountType, value }: Pick<CouponInfo, 'discountType' | 'value'>,
  people = 1,
) => (discountType === 'amount' ? won(value * people) : percent(value));

/** With `isForOne`, returns the discount per person instead of the total for all. */
export function describeCoupon({ couponInfo, maxReceiverNum }: UserCoupon, isForOne = false) {
  if (!couponInfo) return { amount: '', title: '' };
  const { couponTitle, origin = '', week } = couponInfo;
  return {
    amount: couponValue(couponInfo, (!isForOne && maxReceiverNum) || 1),
    title: couponTitle || (Object.hasOwn(titles, origin) ? titles[origin]!(week) : ''),
  };
}
