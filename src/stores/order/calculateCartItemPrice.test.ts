import { calculateCartItemPrice } from './calculateCartItemPrice';

const won = (value: number, fields = {}) => ({ discountType: 'amount', value, ...fields });
const percent = (value: number, fields = {}) => ({
  discountType: 'percentage',
  value: value / 100,
  ...fields,
});

test.each<[string, object, object]>([
  ['pieces', { quantity: 2 }, { totalPrice: 20000, amount: 20000 }],
  ['a remote area', { shippingFee: 3000 }, { totalPrice: 10000, amount: 13000 }],
  [
    'a coupon that leaves 100 won',
    { unitPrice: 2000, coupon: won(3000) },
    { finalDiscountAmount: 1900, amount: 100 },
  ],
  [
    'a coupon that leaves only the shipping',
    { unitPrice: 2000, shippingFee: 3000, coupon: won(3000) },
    { totalPrice: 0, amount: 3000 },
  ],
  [
    'a coupon below its least order price',
    { coupon: won(3000, { minOrderPrice: 15000 }) },
    { finalDiscountAmount: 0, amount: 10000 },
  ],
  [
    'a coupon above its least order price',
    { quantity: 2, coupon: won(3000, { minOrderPrice: 15000 }) },
    { amount: 17000 },
  ],
  [
    'a share, rounded up for each piece',
    { unitPrice: 12345, quantity: 2, coupon: percent(10) },
    { finalDiscountAmount: 2470 },
  ],
  ['a share without dust', { coupon: percent(7) }, { finalDiscountAmount: 700, amount: 9300 }],
  [
    'a share up to its limit',
    { quantity: 3, coupon: percent(10, { maxDiscountAmount: 2000 }) },
    { amount: 28000 },
  ],
  ['a share of a very cheap item', { unitPrice: 90, coupon: percent(10) }, { amount: 90 }],
  [
    'a coupon that nobody knows yet',
    { coupon: { discountType: 'gift', value: 9000 } },
    { amount: 10000 },
  ],
  [
    'a first purchase by a link',
    { unitPrice: 9990, isInvited: true },
    { initialLinkShareDiscountAmount: 500, amount: 9490 },
  ],
  [
    'a link together with a coupon',
    { shippingFee: 3000, coupon: won(3000), isInvited: true },
    { totalPrice: 7000, initialLinkShareDiscountAmount: 500, amount: 9500 },
  ],
  [
    'a link where the coupon has left 150 won',
    { coupon: won(9850), isInvited: true },
    { initialLinkShareDiscountAmount: 50, amount: 100 },
  ],
  ['a link to what costs less than 100 won', { unitPrice: 90, isInvited: true }, { amount: 90 }],
])('the price of an entry with %s', (_label, cartItem, price) => {
  const singleEntry = { unitPrice: 10000, quantity: 1, shippingFee: 0 };
  expect(calculateCartItemPrice({ ...singleEntry, ...cartItem })).toMatchObject(price);
});
