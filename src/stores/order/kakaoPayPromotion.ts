import { applyRate } from '../../text/applyRate';
import { AB } from '../experiments/AB';
import { UserStore } from '../UserStore';
import { getAmountToPay } from './getAmountToPay';
import { orderState } from './orderState';

const minPromotionPrice = 5000;
const discountRate = 0.06;
const maxPromotionDiscount = 1000;

/** Whether the user is among those to whom KakaoPay's discount is offered. */
export function isInKakaoPayPromotion(): boolean {
  const toggle = UserStore.toggles.find(({ kakaoPayDiscount }) => kakaoPayDiscount);
  return (
    toggle !== undefined && AB(UserStore.userInfo._id, toggle.testName, toggle.abRatio) === 'b'
  );
}

/** Whether this cart would cost less with KakaoPay. `isOpen` is what the backend says of the promotion. */
export const hasKakaoPayOffer = (isOpen: boolean): boolean =>
  isOpen &&
  (orderState.currentUserOrdersList[0]?.totalPrice ?? 0) >= minPromotionPrice &&
  isInKakaoPayPromotion();

/** What KakaoPay takes off this payment by itself, once for the whole cart. */
export const kakaoPayDiscount = (isOpen: boolean): number =>
  orderState.paymentMethodType === 'kakao-pay' && hasKakaoPayOffer(isOpen)
    ? Math.min(
        applyRate(getAmountToPay(orderState.currentUserOrdersList), discountRate),
        maxPromotionDiscount,
      )
    : 0;
