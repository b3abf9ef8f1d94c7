import type { Order } from '../../net/records/Order';
import { UserStore } from '../UserStore';
import { kakaoPayDiscount } from './kakaoPayPromotion';
import { orderState } from './orderState';

const forEverybody = { kakaoPayDiscount: true, testName: 'kakaoPay', abRatio: [0, 100] };
const forNobody = { ...forEverybody, abRatio: [100] };

test.each([
  [[9500], true, forEverybody, 720],
  [[17500], true, forEverybody, 1000],
  [[5000], true, forEverybody, 450],
  // Only the price of the first product has to reach the minimum.
  [[4999, 10_000], true, forEverybody, 0],
  [[5000, 1000], true, forEverybody, 660],
  [[9500], false, forEverybody, 0],
  [[9500], true, forNobody, 0],
  [[9500], true, undefined, 0],
])(
  'calculates the KakaoPay discount for products of %j (promotion open: %s)',
  (prices, isOpen, toggle, discount) => {
    UserStore.setUserInfo({ ...UserStore.userInfo, _id: 'buyer' });
    UserStore.setToggles(toggle ? [{ testName: 'other' }, toggle] : []);
    orderState.setCurrentUserOrdersList(
      prices.map((totalPrice) => ({ totalPrice, shippingFee: 2500 }) as Order),
    );
    orderState.setPaymentMethodType('kakao-pay');
    expect(kakaoPayDiscount(isOpen)).toBe(discount);
    orderState.setPaymentMethodType('nice-pay');
    expect(kakaoPayDiscount(isOpen)).toBe(0);
  },
);
