import { useEffect, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { notifiedPayments } from '../../stores/order/applyPaymentOutcome';
import { UserStore } from '../../stores/UserStore';

async function isOpenToUser() {
  const open = await BackendApis.getExternalSupportPriceLimit('kakao-pay');
  const unused = await BackendApis.checkExternalSupportUnbenefitted('kakao-pay');
  return open?.data === true && unused?.data === true;
}

/** Returns whether the user can still get the KakaoPay discount. Use this hook in an `observer`. */
export function useIsKakaoPayDiscountOpen(): boolean {
  const { _id, needsLogin } = UserStore.userInfo;
  const userId = needsLogin ? '' : _id;
  const { orderIds } = notifiedPayments;
  const [eligibleUserId, setEligibleUserId] = useState('');
  // biome-ignore lint/correctness/useExhaustiveDependencies: refetches after each payment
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
