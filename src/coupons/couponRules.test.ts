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
    // After the coupon's discount, which must not count against the minimum price.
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
  ['any product', order(), coupon(), true],
  ['a product at exactly the minimum price', order(), coupon(undefined, minPrice(10_000)), true],
  [
    'a product below the minimum price',
    order(),
    coupon(undefined, minPrice(10_001)),
    '특정 금액 이상',
  ],
  [
    'two pieces that reach the minimum price together',
    order({}, 2),
    coupon(undefined, minPrice(20_000)),
    true,
  ],
  [
    "another seller's product that reaches the minimum price",
    order(),
    coupon({ type: 'bySeller', sellerId: 'other' }, minPrice(5000)),
    '특정 판매자',
  ],
  [
    "its seller's product below the minimum price",
    order(),
    coupon({ type: 'bySeller', sellerId: 'seller' }, minPrice(10_001)),
    '특정 금액 이상',
  ],
  ["its seller's product", order(), coupon({ type: 'bySeller', sellerId: 'seller' }), true],
  [
    "its seller's product if the coupon has a numeric id",
    order({ sellerId: '7' }),
    coupon({ type: 'bySeller', sellerId: 7 as never }),
    true,
  ],
  [
    "another seller's product",
    order(),
    coupon({ type: 'bySeller', sellerId: 'other' }),
    '특정 판매자',
  ],
  [
    'a product without a seller',
    order({ sellerId: undefined }),
    coupon({ type: 'bySeller', subType: 'x' }),
    '특정 판매자',
  ],
  ['its product', order(), coupon({ type: 'bySeller', itemId: 'item' }), true],
  ['another product', order(), coupon({ type: 'bySeller', itemId: 'other' }), '특정 상품에만'],
  [
    'one piece instead of two',
    order(),
    coupon({ type: 'bySeller', subType: 'multiPurchase', itemId: 'item' }),
    '2개 이상',
  ],
  [
    'two pieces as required',
    order({}, 2),
    coupon({ type: 'bySeller', subType: 'multiPurchase', itemId: 'item' }),
    true,
  ],
  [
    'a product from its tab',
    order({ enteringComponent: 'seasonDeal_tab2' }),
    coupon({ type: 'SeasonDeal', tabIndex: 2 }),
    true,
  ],
  [
    'a product from another tab',
    order({ enteringComponent: 'seasonDeal_tab1' }),
    coupon({ type: 'SeasonDeal', tabIndex: 2 }),
    '다운로드 받은 탭',
  ],
  [
    'a product from its deal',
    order({ enteringComponent: 'Grovio_LureDealItemComponent' }),
    coupon({ type: 'LureDeal' }),
    true,
  ],
  [
    'a product from another deal',
    order({ enteringComponent: 'Grovio_LureDealItemComponent' }),
    coupon({ type: 'GoldenTimeDeal' }),
    '황금특가',
  ],
  [
    'a product from its golden time deal',
    order({ enteringComponent: 'GoldenTimeDealItemComponent' }),
    coupon({ type: 'GoldenTimeDeal' }),
    true,
  ],
  ['a product without an event', order(), coupon({ type: 'TenKDeal' }), '만인딜'],
  ['a product of its event', order({ isEventDeal: true }), coupon({ type: 'TenKDeal' }), true],
  [
    'a product without the required deal type',
    order(),
    coupon({ type: 'newUserOnlyViral' }),
    '새친구와 함께하는',
  ],
  [
    'a product with the required deal type',
    order(deal('newUserOnlyViral')),
    coupon({ type: 'newUserOnlyViral' }),
    true,
  ],
  ['a first purchase deal', order(deal('firstConversionNudgeDeal')), coupon(), '첫 구매 혜택'],
  [
    'any product if its condition is unknown',
    order(),
    coupon({ type: 'TimeDeal' }),
    '사용할 수 없는',
  ],
  [
    'any product if its condition is unknown, but it has a minimum price',
    order(),
    coupon({ type: 'TimeDeal' }, minPrice(5000)),
    true,
  ],
])('accepts or refuses a coupon for %s', (_label, entry, userCoupon, expected) => {
  const { disabled, message } = checkCoupon(entry, userCoupon, themeDealInfos);
  expect(disabled).toBe(expected !== true);
  if (expected !== true) expect(message).toContain(expected);
  const isFree = !userCoupon.condition && !entry.itemInfo.characteristicItem;
  expect(checkCouponCondition(entry, userCoupon)).toBe(isFree || expected === true);
});

test("offers a theme's coupon for any product until the theme's products are known", () => {
  const userCoupon = coupon({ type: 'ThemeDeal', themeDealLargeCategory: '캠핑' });
  expect(checkCouponCondition(order(), userCoupon)).toBe(true);
  expect(checkCoupon(order(), userCoupon, themeDealInfos).message).toContain('기획전 쿠폰');
  expect(checkCoupon(order({ itemId: 'tent' }), userCoupon, themeDealInfos)).toEqual({
    disabled: false,
  });
});

test("offers a campaign's coupons only for products of the campaign", () => {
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
  ['a regular product', true, { enteringComponent: 'TimeDealScreen' }],
  ['a product at a fixed price', false, { enteringComponent: 'FiveKDeal' }],
  ['a product of the treasure hunt', false, { characteristicItem: { isTreasureHuntItem: true } }],
])('%s accepts coupons: %s', (_label, isAllowed, itemInfo) => {
  expect(acceptsCoupons(order(itemInfo))).toBe(isAllowed);
});
