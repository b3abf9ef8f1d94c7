import type { CouponInfo, UserCoupon } from '../net/records/UserCoupon';
import { percent } from '../text/percent';
import { won } from '../text/won';

/** Titles by origin, for coupons without a title. */
const titles: Record<string, (week?: number) => string> = {
  attendance: (week) => `${week}주 출석 성공 쿠폰`,
  'fortune-wheel': () => '할인뽑기 당첨 쿠폰',
  'envelope-mission': () => '용돈미션 성공 쿠폰',
};

/** Returns the discount as text. An amount is multiplied by the number of people, a percentage isn't. */
export const couponValue = (
  { discountType, value }: Pick<CouponInfo, 'discountType' | 'value'>,
  people = 1,
) => (discountType === 'amount' ? won(value * people) : percent(value));

/**
 * Returns the discount and the title of a coupon. If the coupon is for several people, returns their total discount.
 * With `isForOne`, returns the discount for one person.
 */
export function describeCoupon({ couponInfo, maxReceiverNum }: UserCoupon, isForOne = false) {
  if (!couponInfo) return { amount: '', title: '' };
  const { couponTitle, origin = '', week } = couponInfo;
  return {
    amount: couponValue(couponInfo, (!isForOne && maxReceiverNum) || 1),
    title: couponTitle || (Object.hasOwn(titles, origin) ? titles[origin]!(week) : ''),
  };
}
