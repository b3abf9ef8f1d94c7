import type { Order } from '../net/records/Order';
import type { CouponCondition, UserCoupon } from '../net/records/UserCoupon';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { couponOfShownPrice } from './couponOfShownPrice';

const entry = (itemId: string, individualPurchasePrice: number, itemInfo: object = {}) =>
  ({
    _id: `order of ${itemId}`,
    itemInfo: { itemId, sellerId: `seller of ${itemId}`, ...itemInfo },
    selectedOption: { individualPurchasePrice },
    quantity: 1,
  }) as unknown as Order;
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
const unpriced = entry('melon', 30_000, { characteristicItem: { isTreasureHuntItem: true } });
test.each([
  ['a cheap product', [apple], 'fixed', 0],
  ['three of them, for one is what was shown', [{ ...apple, quantity: 3 }], 'fixed', 0],
  ['a dear one', [melon], 'share', 0],
  ['both', [apple, melon], 'share', 1],
  ['one that takes no coupon, and another', [unpriced, apple], 'fixed', 1],
])('checkout of %s begins with the coupon that takes most off', (_what, cart, id, orderIndex) => {
  OrderStore.setCurrentUserOrdersList(cart);
  UserStore.setCouponsInfo([
    coupon('fixed', 'amount', 2000),
    coupon('share', 'percentage', 0.1),
    coupon('elsewhere', 'amount', 9000, { type: 'bySeller', sellerId: 'seller of pears' }),
  ]);
  expect(couponOfShownPrice()).toMatchObject({
    _id: id,
    orderId: cart[orderIndex]!._id,
    orderIndex,
  });
});
