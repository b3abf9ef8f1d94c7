import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { ItemInfoFormulator } from './ItemInfoFormulator';

const timeDeal = { dealType: 'timeDeal', dealTeamPurchasePrice: 7900 };
const item = { _id: 'abc', teamPurchasePrice: 10000 };
const hour = 3_600_000;

test('in each hour, a time deal has a 10% chance of being hidden', () => {
  const start = Date.UTC(2026, 11, 20, 4, 30);
  const visibleHours = Array.from({ length: 1000 }, (_, hours) =>
    ItemInfoFormulator.getDealOptionsInfo(
      { ...item, timeDealItemInfo: timeDeal },
      start + hours * hour,
    ),
  ).filter(Boolean).length;
  expect(visibleHours).toBeGreaterThan(850);
  expect(visibleHours).toBeLessThan(950);
});

test('returns the price of the deal with the highest priority, or else the minimum deal price', () => {
  const familyDealInfo = {
    dealType: 'familyDeal',
    dealTeamPurchasePrice: '8,900'.replace(',', ''),
  };
  const itemWithTwoDeals = {
    ...item,
    timeDealItemInfo: timeDeal,
    familyDealInfo: familyDealInfo as never,
  };
  expect(ItemInfoFormulator.getDisplayedPrice(itemWithTwoDeals)).toBe(8900);
  expect(ItemInfoFormulator.getDisplayedPrice({ ...item, minDealTeamPurchasePrice: 9000 })).toBe(
    9000,
  );
});

test('returns the deal badge first, then customer satisfaction, then coupon', () => {
  const dealTagInfo = { title: '블랙프라이데이', backgroundColor: '#000', fontColor: '#FFF' };
  ItemStore.setBigDealInfo({ dealType: 'bigDeal2026', dealTagInfo });
  const titles = (more: object) =>
    ItemInfoFormulator.getBadgeList({ ...item, ...more }).map(({ title }) => title);
  const bigDealInfo = { dealType: 'bigDeal2026', dealTeamPurchasePrice: 1 };
  const characteristicItem = { couponAvailable: true, isGreenLabel: true };
  expect(titles({ bigDealInfo, characteristicItem })).toEqual([
    '블랙프라이데이',
    '고객만족',
    '쿠폰',
  ]);
  expect(titles({ dealType: 'newBrandDeal' })).toEqual(['브랜드딜']);
  expect(titles({ dealType: 'unknown' })).toEqual([]);
});

const coupon = (couponInfo: object, more: object = {}) => ({
  _id: 'c',
  expiresAt: '2999-01-01',
  couponInfo,
  ...more,
});
const percent = (value: number, more = {}) =>
  coupon({ discountType: 'percentage', value, ...more });
const amount = (value: number, more = {}) => coupon({ discountType: 'amount', value, ...more });
const couponFor = (condition: object) =>
  coupon({ discountType: 'amount', value: 1000 }, { condition });

test.each([
  [
    'uses the second of two coupons if it is a percentage coupon',
    {},
    [amount(3000), percent(0.1)],
    9000,
  ],
  [
    'uses the first of two coupons if the fixed discount of the second is lower',
    {},
    [percent(0.1), amount(500)],
    9000,
  ],
  [
    'uses the second of two coupons if its fixed discount is higher',
    {},
    [percent(0.1), amount(1500)],
    8500,
  ],
  [
    'a percentage coupon has a maximum discount',
    {},
    [percent(0.5, { maxDiscountAmount: 2000 })],
    8000,
  ],
  ['the price never falls below 100 won', {}, [amount(9950)], 100],
  [
    "a coupon doesn't apply below its minimum order",
    {},
    [amount(2000, { minOrderPrice: 12000 })],
    10000,
  ],
  ["a used coupon doesn't apply", {}, [{ ...amount(2000), usedAt: '2026-01-01' }], 10000],
  ['a coupon of the seller applies', {}, [couponFor({ type: 'bySeller', sellerId: 's1' })], 9000],
  [
    "a coupon of another seller doesn't apply",
    {},
    [couponFor({ type: 'bySeller', sellerId: 's2' })],
    10000,
  ],
  [
    "a coupon for the product's theme applies",
    {},
    [couponFor({ type: 'ThemeDeal', themeDealLargeCategory: 'spring' })],
    9000,
  ],
  [
    "a coupon for another theme doesn't apply",
    {},
    [couponFor({ type: 'ThemeDeal', themeDealLargeCategory: 'ski' })],
    10000,
  ],
  ["an event coupon doesn't apply outside the event", {}, [couponFor({ type: 'TenKDeal' })], 10000],
  [
    'an event coupon applies in the event',
    { isEventDeal: true },
    [couponFor({ type: 'TenKDeal' })],
    9000,
  ],
  [
    "a coupon of the seller doesn't apply in an event",
    { isEventDeal: true },
    [couponFor({ type: 'bySeller', sellerId: 's1' })],
    10000,
  ],
])('%s', (_name, more, coupons, price) => {
  UserStore.setUserInfo({ ...UserStore.userInfo, _id: 'u1', needsLogin: false });
  UserStore.setCouponsInfo(coupons as never);
  ItemStore.setThemeDealInfos([
    {
      themeDealLargeCategory: 'spring',
      themeDealMediumCategories: [{ categoryItems: ['x'] }, { categoryItems: ['abc'] }],
    },
  ]);
  const itemOfSeller = { ...item, sellerInfo: { sellerId: 's1' }, ...more };
  expect(ItemInfoFormulator.getDisplayedPrice(itemOfSeller)).toBe(price);
  expect(ItemInfoFormulator.getDisplayPriceType(itemOfSeller)).toBe(
    price < 10000 ? 'couponPrice' : 'default',
  );
});
