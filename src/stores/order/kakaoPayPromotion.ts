import { applyRate } from '../../text/applyRate';
import { AB } from '../experiments/AB';
import { UserStore } from '../UserStore';
import { getAmountToPay } from './getAmountToPay';
import { orderState } from './orderState';

const minPromotionPrice = 5000;
const discountRate = 0.06;
const maxPromotionDiscount = 1000;

export function isInKakaoPayPromotion(): boolean {
  const toggle = UserStore.toggles.find(({ kakaoPayDiscount }) => kakaoPayDiscount);
  return (
    toggle !== undefined && AB(UserStore.userInfo._id, toggle.testName, toggle.abRatio) === 'b'
  );
}

/** Whether the KakaoPay promotion applies to the cart. Only the first product has to reach the minimum price. */
export const hasKakaoPayOffer = (isOpen: boolean): boolean =>
  isOpen &&
  (orderState.currentUserOrdersList[0]?.totalPrice ?? 0) >= minPromotionPrice &&
  isInKakaoPayPromotion();

/** The discount in won. KakaoPay subtracts this discount on its own page. */
export const kakaoPayDiscount = (isOpen: boolean): number =>
  orderState.paymentMethodType === 'kakao-pay' && hasKakaoPayOffer(isOpen)
    ? Math.min(
        applyRate(getAmountToPay(orderState.currentUserOrdersList), discountRate),
        maxPromotionDiscount,
      )
    : 0;
