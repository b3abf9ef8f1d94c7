import type { UserCoupon } from '../net/records/UserCoupon';
import { percent } from '../text/percent';
import { won } from '../text/won';

/** What a card says of a coupon: how much it takes off, and what it is for. */
export function SetCouponInfo({ couponInfo, maxReceiverNum }: UserCoupon, isForOne = false) {
  const { couponTitle, discountType, value = 0, origin, week } = couponInfo ?? {};
  const valueText = (friends = 1) =>
    discountType === 'percentage' ? percent(value) : won(value * friends);

  if (couponTitle) {
    const isKnown = discountType === 'amount' || discountType === 'percentage';
    const friends = isForOne ? 1 : maxReceiverNum || 1;
    return { title: couponTitle, value: isKnown ? valueText(friends) : '' };
  }
  switch (origin) {
    case 'attendance':
      return { title: `${week}주 출석 성공 쿠폰`, value: won(value) };
    case 'fortune-wheel':
      return { title: '할인뽑기 당첨 쿠폰', value: valueText() };
    case 'envelope-mission':
      return { title: '용돈미션 성공 쿠폰', value: won(value) };
    case 'special':
    case 'styleFashion':
      return { title: '', value: won(value) };
    default:
      return { title: '', value: '' };
  }
}
