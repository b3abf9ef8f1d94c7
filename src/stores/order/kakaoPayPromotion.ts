import { shareOf } from '../../text/shareOf';
import { AB } from '../experiments/AB';
import { userState } from '../user/userState';
import { amountToPay } from './amountToPay';
import { orderState } from './orderState';

const leastPrice = 5000;
const share = 0.06;
const mostDiscount = 1000;

/** Whether the user is among those to whom KakaoPay's discount is offered. */
export function isInKakaoPayPromotion(): boolean {
  const toggle = userState.toggles.find(({ kakaoPayDiscount }) => kakaoPayDiscount);
  return (
    toggle !== undefined && AB(userState.userInfo._id, toggle.testName, toggle.abRatio) === 'b'
  );
}

/** What KakaoPay takes off this payment by itself, once for the whole cart. `isOpen` is what the backend says of it. */
export function kakaoPayDiscount(isOpen: boolean): number {
  const cart = orderState.currentUserOrdersList;
  const applies =
    isOpen &&
    orderState.paymentMethodType === 'kakao-pay' &&
    (cart[0]?.totalPrice ?? 0) >= leastPrice &&
    isInKakaoPayPromotion();
  return applies ? Math.min(shareOf(amountToPay(cart), share), mostDiscount) : 0;
}
