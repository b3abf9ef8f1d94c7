import type { Order, OrderItemInfo } from '../net/records/Order';
import type { CouponCondition, CouponInfo, UserCoupon } from '../net/records/UserCoupon';
import {
  acceptsCoupons,
  checkCoupon,
  checkCouponCondition,
  filterOfferedCoupons,
} from './couponRules';

const order = (itemInfo: Partial<OrderItemInfo> = {}, quantity = 1) =>
  ({
    itemInfo: { itemId: 'item', sellerId: 'seller', ...itemInfo },
    selectedOption: { individualPurchasePrice: 10_000 },
    quantity,
    // The coupon on it has taken the price below the minimum already.
    totalPrice: 9000,
  }) as Order;
const coupon = (condition?: CouponCondition, couponInfo: Partial<CouponInfo> = {}) =>
  ({ couponInfo, condition }) as UserCoupon;
const minPrice = (minOrderPrice: number) => ({ minOrderPrice });
const deal = (dealType: string) => ({ characteristicItem: { dealType } });
const themeDealInfos = [
  { themeDealLargeCategory: '주방', themeDealMediumCategories: [{ categoryItems: ['pan'] }] },
  { themeDealLargeCategory: '캠핑', themeDealMediumCategories: [{ categoryItems: ['tent'] }] },
];

test.each([
  ['anything', order(), coupon(), true],
  ['its least price', order(), coupon(undefined, minPrice(10_000)), true],
  ['less', order(), coupon(undefined, minPrice(10_001)), '특정 금액 이상'],
  ['two for the least price', order({}, 2), coupon(undefined, minPrice(20_000)), true],
  [
    "another seller's product at its least price",
    order(),
    coupon({ type: 'bySeller', sellerId: 'other' }, minPrice(5000)),
    '특정 판매자',
  ],
  [
    'its seller, but for less',
    order(),
    coupon({ type: 'bySeller', sellerId: 'seller' }, minPrice(10_001)),
    '특정 금액 이상',
  ],
  ['its seller', order(), coupon({ type: 'bySeller', sellerId: 'seller' }), true],
  [
    'its seller, whose id it has as a number',
    order({ sellerId: '7' }),
    coupon({ type: 'bySeller', sellerId: 7 as never }),
    true,
  ],
  ['another seller', order(), coupon({ type: 'bySeller', sellerId: 'other' }), '특정 판매자'],
  [
    'no seller',
    order({ sellerId: undefined }),
    coupon({ type: 'bySeller', subType: 'x' }),
    '특정 판매자',
  ],
  ['its product', order(), coupon({ type: 'bySeller', itemId: 'item' }), true],
  ['another product', order(), coupon({ type: 'bySeller', itemId: 'other' }), '특정 상품에만'],
  [
    'one of two',
    order(),
    coupon({ type: 'bySeller', subType: 'multiPurchase', itemId: 'item' }),
    '2개 이상',
  ],
  [
    'two',
    order({}, 2),
    coupon({ type: 'bySeller', subType: 'multiPurchase', itemId: 'item' }),
    true,
  ],
  [
    'its tab',
    order({ enteringComponent: 'seasonDeal_tab2' }),
    coupon({ type: 'SeasonDeal', tabIndex: 2 }),
    true,
  ],
  [
    'another tab',
    order({ enteringComponent: 'seasonDeal_tab1' }),
    coupon({ type: 'SeasonDeal', tabIndex: 2 }),
    '다운로드 받은 탭',
  ],
  [
    'a list of its deal',
    order({ enteringComponent: 'Grovio_LureDealItemComponent' }),
    coupon({ type: 'LureDeal' }),
    true,
  ],
  [
    'a list of another deal',
    order({ enteringComponent: 'Grovio_LureDealItemComponent' }),
    coupon({ type: 'GoldenTimeDeal' }),
    '황금특가',
  ],
  [
    'a list of its golden time',
    order({ enteringComponent: 'GoldenTimeDealItemComponent' }),
    coupon({ type: 'GoldenTimeDeal' }),
    true,
  ],
  ['no event', order(), coupon({ type: 'TenKDeal' }), '만인딜'],
  ['its event', order({ isEventDeal: true }), coupon({ type: 'TenKDeal' }), true],
  ['no team of new friends', order(), coupon({ type: 'newUserOnlyViral' }), '새친구와 함께하는'],
  ['its deal type', order(deal('newUserOnlyViral')), coupon({ type: 'newUserOnlyViral' }), true],
  ['a first purchase', order(deal('firstConversionNudgeDeal')), coupon(), '첫 구매 혜택'],
  ['what is spent elsewhere', order(), coupon({ type: 'TimeDeal' }), '사용할 수 없는'],
  ['a deal at its least price', order(), coupon({ type: 'TimeDeal' }, minPrice(5000)), true],
])('a coupon for %s', (_label, entry, userCoupon, expected) => {
  const { disabled, message } = checkCoupon(entry, userCoupon, themeDealInfos);
  expect(disabled).toBe(expected !== true);
  if (expected !== true) expect(message).toContain(expected);
  const isFree = !userCoupon.condition && !entry.itemInfo.characteristicItem;
  expect(checkCouponCondition(entry, userCoupon)).toBe(isFree || expected === true);
});

test('a coupon of a theme is offered until it is known which products the theme has', () => {
  const userCoupon = coupon({ type: 'ThemeDeal', themeDealLargeCategory: '캠핑' });
  expect(checkCouponCondition(order(), userCoupon)).toBe(true);
  expect(checkCoupon(order(), userCoupon, themeDealInfos).message).toContain('기획전 쿠폰');
  expect(checkCoupon(order({ itemId: 'tent' }), userCoupon, themeDealInfos)).toEqual({
    disabled: false,
  });
});

test('the coupons of a campaign are offered for its own products alone', () => {
  const usualCoupon = coupon();
  const campaignCoupon = coupon(undefined, { origin: 'summerBlackFriday25' });
  expect(filterOfferedCoupons(order(), [usualCoupon, campaignCoupon])).toEqual([usualCoupon]);
  const campaignOrder = order(deal('summerBlackFriday25'));
  expect(filterOfferedCoupons(campaignOrder, [usualCoupon, campaignCoupon])).toEqual([
    usualCoupon,
    campaignCoupon,
  ]);
});

test.each<[string, boolean, Partial<OrderItemInfo>]>([
  ['a usual product', true, { enteringComponent: 'TimeDealScreen' }],
  ['what has one price for everybody', false, { enteringComponent: 'FiveKDeal' }],
  ['a treasure', false, { characteristicItem: { isTreasureHuntItem: true } }],
])('%s takes coupons: %s', (_label, isAllowed, itemInfo) => {
  expect(acceptsCoupons(order(itemInfo))).toBe(isAllowed);
});
