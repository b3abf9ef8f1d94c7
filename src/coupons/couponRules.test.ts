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
    // The price after the coupon discount. The check of the minimum price must ignore this price.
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
  ['accepts any product if the coupon has no condition', order(), coupon(), true],
  [
    'accepts a product at exactly the minimum price',
    order(),
    coupon(undefined, minPrice(10_000)),
    true,
  ],
  [
    'refuses a product below the minimum price',
    order(),
    coupon(undefined, minPrice(10_001)),
    '특정 금액 이상',
  ],
  [
    'accepts two pieces that reach the minimum price together',
    order({}, 2),
    coupon(undefined, minPrice(20_000)),
    true,
  ],
  [
    "refuses another seller's product even if it reaches the minimum price",
    order(),
    coupon({ type: 'bySeller', sellerId: 'other' }, minPrice(5000)),
    '특정 판매자',
  ],
  [
    "refuses the seller's product below the minimum price",
    order(),
    coupon({ type: 'bySeller', sellerId: 'seller' }, minPrice(10_001)),
    '특정 금액 이상',
  ],
  ["accepts the seller's product", order(), coupon({ type: 'bySeller', sellerId: 'seller' }), true],
  [
    "accepts the seller's product if the coupon has the seller's id as a number",
    order({ sellerId: '7' }),
    coupon({ type: 'bySeller', sellerId: 7 as never }),
    true,
  ],
  [
    "refuses another seller's product",
    order(),
    coupon({ type: 'bySeller', sellerId: 'other' }),
    '특정 판매자',
  ],
  [
    'refuses a product without a seller',
    order({ sellerId: undefined }),
    coupon({ type: 'bySeller', subType: 'x' }),
    '특정 판매자',
  ],
  ['accepts the required product', order(), coupon({ type: 'bySeller', itemId: 'item' }), true],
  [
    'refuses another product',
    order(),
    coupon({ type: 'bySeller', itemId: 'other' }),
    '특정 상품에만',
  ],
  [
    'refuses one piece if two are required',
    order(),
    coupon({ type: 'bySeller', subType: 'multiPurchase', itemId: 'item' }),
    '2개 이상',
  ],
  [
    'accepts two pieces if two are required',
    order({}, 2),
    coupon({ type: 'bySeller', subType: 'multiPurchase', itemId: 'item' }),
    true,
  ],
  [
    'accepts a product from the required tab',
    order({ enteringComponent: 'seasonDeal_tab2' }),
    coupon({ type: 'SeasonDeal', tabIndex: 2 }),
    true,
  ],
  [
    'refuses a product from another tab',
    order({ enteringComponent: 'seasonDeal_tab1' }),
    coupon({ type: 'SeasonDeal', tabIndex: 2 }),
    '다운로드 받은 탭',
  ],
  [
    'accepts a product from the required deal',
    order({ enteringComponent: 'Grovio_LureDealItemComponent' }),
    coupon({ type: 'LureDeal' }),
    true,
  ],
  [
    'refuses a product from another deal',
    order({ enteringComponent: 'Grovio_LureDealItemComponent' }),
    coupon({ type: 'GoldenTimeDeal' }),
    '황금특가',
  ],
  [
    'accepts a product from the golden time deal',
    order({ enteringComponent: 'GoldenTimeDealItemComponent' }),
    coupon({ type: 'GoldenTimeDeal' }),
    true,
  ],
  ['refuses a product outside the required event', order(), coupon({ type: 'TenKDeal' }), '만인딜'],
  [
    'accepts a product of the required event',
    order({ isEventDeal: true }),
    coupon({ type: 'TenKDeal' }),
    true,
  ],
  [
    'refuses a product without the required deal type',
    order(),
    coupon({ type: 'newUserOnlyViral' }),
    '새친구와 함께하는',
  ],
  [
    'accepts a product with the required deal type',
    order(deal('newUserOnlyViral')),
    coupon({ type: 'newUserOnlyViral' }),
    true,
  ],
  [
    'refuses a first purchase deal',
    order(deal('firstConversionNudgeDeal')),
    coupon(),
    '첫 구매 혜택',
  ],
  [
    'refuses any product if the condition is unknown',
    order(),
    coupon({ type: 'TimeDeal' }),
    '사용할 수 없는',
  ],
  [
    'accepts any product if the condition is unknown, but the minimum price is reached',
    order(),
    coupon({ type: 'TimeDeal' }, minPrice(5000)),
    true,
  ],
])('the check of a coupon %s', (_label, entry, userCoupon, expected) => {
  const { disabled, message } = checkCoupon(entry, userCoupon, themeDealInfos);
  expect(disabled).toBe(expected !== true);
  if (expected !== true) expect(message).toContain(expected);
  const isFree = !userCoupon.condition && !entry.itemInfo.characteristicItem;
  expect(checkCouponCondition(entry, userCoupon)).toBe(isFree || expected === true);
});

test("a theme's coupon can be used only for the theme's products, but the coupon button appears for other products too", () => {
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
  ['a regular product accepts coupons', true, { enteringComponent: 'TimeDealScreen' }],
  ['a product at a fixed price accepts no coupons', false, { enteringComponent: 'FiveKDeal' }],
  [
    'a product of the treasure hunt accepts no coupons',
    false,
    { characteristicItem: { isTreasureHuntItem: true } },
  ],
])('%s', (_label, isAllowed, itemInfo) => {
  expect(acceptsCoupons(order(itemInfo))).toBe(isAllowed);
});
