/*
 * Checks the coupon button's label and visibility for lists of coupons built from a few fixtures.
 * Each table row gives the coupons, the inputs that differ from the defaults and the expected
 * label, where `null` means a hidden button. The fixtures have different amounts, so the label
 * tells which coupon was counted.
 */
import type { ItemCoupon } from '../../stores/item/itemState';
import { couponButtonState } from './couponButtonState';

const day = 86_400_000;
const daysFromNow = (days: number) => new Date(Date.now() + days * day).toISOString();
/**
 * The defaults describe a running coupon that began a day ago and ends in a day. `more` is merged
 * at the top level only, so a `couponInfo` in it replaces the whole default. That is why the
 * fixtures below spread `item.couponInfo` first.
 */
const offer = (type: string, value: number, more: object = {}): ItemCoupon => ({
  _id: type,
  sellerId: 'farm',
  condition: { type },
  couponInfo: {
    discountType: 'amount',
    value,
    onGoing: true,
    startAt: daysFromNow(-1),
    endAt: daysFromNow(1),
  },
  ...more,
});
const item = offer('itemCoupon', 3000);
const followCoupon = offer('followCoupon', 9000);
const ended = offer('itemCoupon', 9000, {
  couponInfo: { ...item.couponInfo, endAt: daysFromNow(-0.5) },
});
/**
 * The value of 0.5 is a rate, so the label has to use the cap of 2,000 won.
 */
const capped = offer('fixedRateCoupon', 0.5, {
  couponInfo: { ...item.couponInfo, discountType: 'percentage', maxDiscountAmount: 2000 },
});
const received = (coupon: ItemCoupon) => ({ ...coupon, isReceived: true });
const ownCouponsLabel = '내가 받은 할인쿠폰 보기';
const maxDiscountLabel = (amount: string) => `최대 ${amount}원 할인쿠폰 받기`;

test.each<[string, ItemCoupon[], object, string | null]>([
  ['offers a coupon to claim', [item], {}, maxDiscountLabel('3,000')],
  ['shows the claimed coupons', [received(item)], {}, ownCouponsLabel],
  [
    'offers coupons to claim if only some are claimed',
    [received(item), capped],
    {},
    maxDiscountLabel('3,000'),
  ],
  [
    "does not offer the follow coupon to a user who already gets the seller's notifications",
    [followCoupon],
    { alarmingSellerIds: ['farm'] },
    null,
  ],
  [
    "shows the claimed coupons to a user who already gets the seller's notifications",
    [followCoupon, received(item)],
    { alarmingSellerIds: ['farm'] },
    ownCouponsLabel,
  ],
  [
    'offers the discount of a coupon that the deal accepts',
    [offer('itemCoupon', 5000), capped],
    { hasDeal: true },
    maxDiscountLabel('2,000'),
  ],
  [
    'offers the highest discount if the deal accepts none of the coupons',
    [item],
    { hasDeal: true },
    maxDiscountLabel('3,000'),
  ],
  ['is hidden if the coupon has ended', [ended], {}, null],
  ['is hidden without coupons', [], {}, null],
  [
    'is hidden on a screen with fixed prices',
    [item],
    { enteringComponent: 'CheckIn_FiveKDeal' },
    null,
  ],
])('the coupon button %s', (_, itemCouponsInfo, context, label) => {
  // `context` comes last so that a row can override the defaults, for example `hasDeal`.
  const state = couponButtonState({
    itemCouponsInfo,
    hasDeal: false,
    alarmingSellerIds: [],
    ...context,
  });
  // The function returns a label even for a hidden button, so the label counts only if the button
  // shows.
  expect(state.showCouponButton ? state.couponButtonLabel : null).toBe(label);
});
