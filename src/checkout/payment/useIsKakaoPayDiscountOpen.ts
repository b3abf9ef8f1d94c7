import { useEffect, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { notifiedPayments } from '../../stores/order/applyPaymentOutcome';
import { UserStore } from '../../stores/UserStore';

async function isOpenToUser() {
  const open = await BackendApis.getExternalSupportPriceLimit('kakao-pay');
  const unused = await BackendApis.checkExternalSupportUnbenefitted('kakao-pay');
  return open?.data === true && unused?.data === true;
}

/**
 * Whether KakaoPay's discount is open, and the user has not had it yet. Without an answer it is not. For observers: a
 * guest who signs in meanwhile is somebody else, and a purchase that was made above this checkout may have taken it.
 */
export function useIsKakaoPayDiscountOpen(): boolean {
  const { _id, needsLogin } = UserStore.userInfo;
  const userId = needsLogin ? '' : _id;
  const { orderIds } = notifiedPayments;
  const [eligibleUserId, setEligibleUserId] = useState('');
  // biome-ignore lint/correctness/useExhaustiveDependencies: each payment may change the answer
  useEffect(() => {
    let isCurrent = true;
    if (userId)
      isOpenToUser().then((isOpen) => isCurrent && setEligibleUserId(isOpen ? userId : ''));
    return () => {
      isCurrent = false;
    };
  }, [userId, orderIds]);
  return userId !== '' && eligibleUserId === userId;
}
