import type { Order } from '../../net/records/Order';
import { UserStore } from '../UserStore';
import { kakaoPayDiscount } from './kakaoPayPromotion';
import { orderState } from './orderState';

const forEverybody = { kakaoPayDiscount: true, testName: 'kakaoPay', abRatio: [0, 100] };
const forNobody = { ...forEverybody, abRatio: [100] };

test.each([
  ['6% of the amount', [9500], true, forEverybody, 720],
  ['at most 1,000 won', [17500], true, forEverybody, 1000],
  ['a discount if the first product costs 5,000 won', [5000], true, forEverybody, 450],
  ['nothing if the first product costs less than 5,000 won', [4999, 10_000], true, forEverybody, 0],
  [
    'a discount if only the second product costs less than 5,000 won',
    [5000, 1000],
    true,
    forEverybody,
    660,
  ],
  ['nothing while the promotion is closed', [9500], false, forEverybody, 0],
  ['nothing outside the test group', [9500], true, forNobody, 0],
  ['nothing if there is no test', [9500], true, undefined, 0],
])("KakaoPay's promotion gives %s", (_label, prices, isOpen, toggle, discount) => {
  UserStore.setUserInfo({ ...UserStore.userInfo, _id: 'buyer' });
  UserStore.setToggles(toggle ? [{ testName: 'other' }, toggle] : []);
  orderState.setCurrentUserOrdersList(
    prices.map((totalPrice) => ({ totalPrice, shippingFee: 2500 }) as Order),
  );
  orderState.setPaymentMethodType('kakao-pay');
  expect(kakaoPayDiscount(isOpen)).toBe(discount);
  orderState.setPaymentMethodType('nice-pay');
  expect(kakaoPayDiscount(isOpen)).toBe(0);
});
