/*
 * Checks that the cart, the product page and the list card agree on which coupon applies and what
 * a product then costs. Each case loads cart entries and coupons into the shared stores, then lets
 * findBestCartCoupon choose from them. The first tests look at the chosen coupon itself. The later
 * ones hand it to OrderStore.setSelectedCouponInfo and compare the resulting total with
 * getProductPrice or legacyCouponPrice. The stores are singletons, so each case sets the cart and
 * coupons it relies on.
 */
import { newMemberCoupons } from '../../backend/coupons/coupons';
import { ruralAreaShippingFeeInfo } from '../../backend/orders/shipping';
import { legacyCouponPrice } from '../catalog/legacy/legacyCouponPrice';
import { getProductPrice } from '../catalog/price/productPrice';
import type { Order } from '../net/records/Order';
import type { CouponCondition, UserCoupon } from '../net/records/UserCoupon';
import type { AddressInfo } from '../net/records/UserInfo';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { findBestCartCoupon } from './findBestCartCoupon';

/**
 * Builds only the order fields that these tests need, hence the cast. Properties in itemInfo are
 * spread last, so they can add to or replace the default ids.
 */
const entry = (itemId: string, individualPurchasePrice: number, itemInfo: object = {}) =>
  ({
    _id: `order of ${itemId}`,
    itemInfo: { itemId, sellerId: `seller of ${itemId}`, ...itemInfo },
    selectedOption: { individualPurchasePrice },
    quantity: 1,
  }) as unknown as Order;
/**
 * The coupon stays valid for a minute, long enough that it can't expire while a test runs.
 */
const coupon = (
  _id: string,
  discountType: 'amount' | 'percentage',
  value: number,
  condition?: CouponCondition,
): UserCoupon => ({
  _id,
  couponInfo: { discountType, value },
  expiresAt: new Date(Date.now() + 60_000),
  condition,
});

const apple = entry('apple', 10_000);
const melon = entry('melon', 30_000);
/**
 * Costs as much as the melon, so it would win with 3000 won off if treasure hunt items weren't
 * excluded.
 */
const unpriced = entry('melon', 30_000, { characteristicItem: { isTreasureHuntItem: true } });
// The fixed coupon takes 2000 won. The share takes 10%, which is 1000 for an apple and 3000 for a
// melon. Four apples would give the share 4000, yet the fixed coupon must still win because only
// one piece counts.
test.each([
  ['a cheap product', [apple], 'fixed', 0],
  ['four pieces of a cheap product', [{ ...apple, quantity: 4 }], 'fixed', 0],
  ['an expensive product', [melon], 'share', 0],
  ['two products', [apple, melon], 'share', 1],
  ['a product that accepts no coupons and one that does', [unpriced, apple], 'fixed', 1],
])(
  'for %s, selects the coupon with the highest discount on a single piece',
  (_label, cart, id, orderIndex) => {
    OrderStore.setCurrentUserOrdersList(cart);
    const largeOrderCoupon = coupon('for large orders', 'amount', 9000);
    // One won above the melon's price, so no single piece qualifies. The four apples or the two
    // products together cost 40,000 won and would qualify if totals were compared.
    largeOrderCoupon.couponInfo.minOrderPrice = 30_001;
    UserStore.setCouponsInfo([
      coupon('fixed', 'amount', 2000),
      coupon('share', 'percentage', 0.1),
      coupon('elsewhere', 'amount', 9000, { type: 'bySeller', sellerId: 'seller of pears' }),
      largeOrderCoupon,
    ]);
    expect(findBestCartCoupon()).toMatchObject({
      _id: id,
      orderId: cart[orderIndex]!._id,
      orderIndex,
    });
  },
);

test('spends no coupon on a product of 100 won, even if delivery costs extra', () => {
  UserStore.changeUserInfo({ defaultAddressInfo: { postcode: '63100' } as AddressInfo });
  UserStore.setCouponsInfo([coupon('fixed', 'amount', 2000)]);
  const shippingInfo = { ruralAreaShippingFeeInfo };
  OrderStore.setCurrentUserOrdersList([entry('strap', 100, { shippingInfo })]);
  // Proves the premise: delivery does cost extra here, so the missing coupon shows that the fee
  // doesn't lift the product over the minimum price.
  expect(OrderStore.itemShippingFeeByIndex(0)).toBeGreaterThan(0);
  expect(findBestCartCoupon()).toBeUndefined();
});

const appleCondition = { type: 'bySeller', itemId: 'apple' } as const;
/**
 * The coupons for 90,000 won carry conditions that a single ordinary apple shouldn't meet. If only
 * one of the two price calculations accepted such a coupon, the prices would differ widely.
 */
const otherCoupons = [
  coupon('of the seller', 'amount', 1000, { type: 'bySeller', sellerId: 'seller of apple' }),
  coupon('of the product', 'percentage', 0.05, appleCondition),
  coupon('for two', 'amount', 90_000, { ...appleCondition, subType: 'multiPurchase' }),
  coupon('for two of the seller', 'amount', 90_000, {
    type: 'bySeller',
    sellerId: 'seller of apple',
    subType: 'multiPurchase',
  }),
  coupon('of another seller', 'amount', 90_000, { ...appleCondition, sellerId: 'seller of pears' }),
  coupon('for a time deal', 'amount', 90_000, { type: 'TimeDeal' }),
];
test.each([90, 1900, 12_345, 25_000, 49_900, 50_000, 100_000])(
  'a product of %i won costs the same on its page and at checkout',
  (teamPurchasePrice) => {
    // The same price serves as individual and team price, so the comparison doesn't depend on
    // which of them a calculation reads.
    const cart = entry('apple', teamPurchasePrice);
    const { itemId, sellerId = '' } = cart.itemInfo;
    UserStore.changeUserInfo({ needsLogin: false });
    const endedCoupon = {
      ...coupon('ended', 'amount', 90_000),
      expiresAt: new Date(Date.now() - 1),
    };
    // The real couponInfo replaces the zero discount, while the id and the future expiry come from
    // the helper.
    const welcomeCoupons = newMemberCoupons.map((couponInfo, index) => ({
      ...coupon(`welcome ${index}`, 'amount', 0),
      couponInfo,
    }));
    UserStore.setCouponsInfo([endedCoupon, ...welcomeCoupons, ...otherCoupons]);
    OrderStore.setCurrentUserOrdersList([cart]);
    // Without a worthwhile coupon the result is undefined, and the empty object stands for no
    // selection.
    OrderStore.setSelectedCouponInfo(findBestCartCoupon() ?? {});
    const price = OrderStore.itemTotalPriceByIndex(0);
    const detailPrice = getProductPrice({
      itemId,
      sellerId,
      teamPurchasePrice,
      individualPurchasePrice: teamPurchasePrice,
      userCoupons: UserStore.couponsInfo,
      userLoggedIn: true,
    });
    expect(detailPrice.couponAppliedPrice ?? teamPurchasePrice).toBe(price);
    const listPrice = legacyCouponPrice(
      { _id: itemId, sellerInfo: { sellerId } },
      teamPurchasePrice,
    );
    // The list may show a higher price than checkout charges, but never a lower one.
    expect(listPrice ?? teamPurchasePrice).toBeGreaterThanOrEqual(price);
  },
);

const fruitCoupon = { type: 'ThemeDeal', themeDealLargeCategory: 'fruit' } as const;
// The product costs 10,000 won. The conditional coupon takes 3000 and leaves 7000; if its
// condition fails, the general one takes 1000 and leaves 9000.
test.each<[string, CouponCondition, object, number]>([
  ["a theme's coupon for a product of the theme", fruitCoupon, {}, 7000],
  [
    'the general coupon outside the theme',
    { ...fruitCoupon, themeDealLargeCategory: 'ski' },
    {},
    9000,
  ],
  [
    "an event's coupon for a product of the event",
    { type: 'TenKDeal' },
    { isEventDeal: true },
    7000,
  ],
  ['the general coupon outside the event', { type: 'TenKDeal' }, {}, 9000],
  [
    'the general coupon if the condition of the other one is unknown',
    { type: 'MartItem' },
    {},
    9000,
  ],
])('selects %s, as the card in a list does', (_label, condition, itemInfo, price) => {
  ItemStore.setThemeDealInfos([
    { themeDealLargeCategory: 'fruit', themeDealMediumCategories: [{ categoryItems: ['apple'] }] },
  ]);
  UserStore.changeUserInfo({ needsLogin: false });
  const conditionalCoupon = coupon('conditional', 'amount', 3000, condition);
  // Lies below the product's price, so only the condition decides whether this coupon applies.
  conditionalCoupon.couponInfo.minOrderPrice = 5000;
  UserStore.setCouponsInfo([coupon('general', 'amount', 1000), conditionalCoupon]);
  OrderStore.setCurrentUserOrdersList([entry('apple', 10_000, itemInfo)]);
  OrderStore.setSelectedCouponInfo(findBestCartCoupon() ?? {});
  expect(OrderStore.itemTotalPriceByIndex(0)).toBe(price);
  expect(legacyCouponPrice({ _id: 'apple', ...itemInfo }, 10_000)).toBe(price);
});
