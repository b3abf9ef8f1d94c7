import { calculateCartItemPrice } from './calculateCartItemPrice';

const won = (value: number, fields = {}) => ({ discountType: 'amount', value, ...fields });
const percent = (value: number, fields = {}) => ({
  discountType: 'percentage',
  value: value / 100,
  ...fields,
});

test.each<[string, object, object]>([
  ['two pieces', { quantity: 2 }, { totalPrice: 20000, amount: 20000 }],
  ['shipping to a remote area', { shippingFee: 3000 }, { totalPrice: 10000, amount: 13000 }],
  [
    'a coupon that leaves 100 won',
    { unitPrice: 2000, coupon: won(3000) },
    { finalDiscountAmount: 1900, amount: 100 },
  ],
  [
    'a coupon that leaves only the shipping fee',
    { unitPrice: 2000, shippingFee: 3000, coupon: won(3000) },
    { totalPrice: 0, amount: 3000 },
  ],
  [
    'a coupon whose minimum order price is not reached',
    { coupon: won(3000, { minOrderPrice: 15000 }) },
    { finalDiscountAmount: 0, amount: 10000 },
  ],
  [
    'a coupon whose minimum order price is reached',
    { quantity: 2, coupon: won(3000, { minOrderPrice: 15000 }) },
    { amount: 17000 },
  ],
  [
    'a percentage coupon, rounded up per piece',
    { unitPrice: 12345, quantity: 2, coupon: percent(10) },
    { finalDiscountAmount: 2470 },
  ],
  [
    'a percentage coupon, without floating-point errors',
    { coupon: percent(7) },
    { finalDiscountAmount: 700, amount: 9300 },
  ],
  [
    'a percentage coupon, up to its maximum discount',
    { quantity: 3, coupon: percent(10, { maxDiscountAmount: 2000 }) },
    { amount: 28000 },
  ],
  [
    'a percentage coupon on an item below 100 won',
    { unitPrice: 90, coupon: percent(10) },
    { amount: 90 },
  ],
  [
    'a coupon of an unknown type',
    { coupon: { discountType: 'gift', value: 9000 } },
    { amount: 10000 },
  ],
  [
    'an invite link on a first purchase',
    { unitPrice: 9990, isInvited: true },
    { initialLinkShareDiscountAmount: 500, amount: 9490 },
  ],
  [
    'an invite link and a coupon',
    { shippingFee: 3000, coupon: won(3000), isInvited: true },
    { totalPrice: 7000, initialLinkShareDiscountAmount: 500, amount: 9500 },
  ],
  [
    'an invite link and a coupon that leaves 150 won',
    { coupon: won(9850), isInvited: true },
    { initialLinkShareDiscountAmount: 50, amount: 100 },
  ],
  ['an invite link on an item below 100 won', { unitPrice: 90, isInvited: true }, { amount: 90 }],
])('calculates the price of a cart item with %s', (_label, cartItem, price) => {
  const singleEntry = { unitPrice: 10000, quantity: 1, shippingFee: 0 };
  expect(calculateCartItemPrice({ ...singleEntry, ...cartItem })).toMatchObject(price);
});
