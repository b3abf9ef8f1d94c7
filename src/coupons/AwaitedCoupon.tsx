import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { UserStore } from '../stores/UserStore';
import { showToast, toastFailure } from '../stores/user/toast';
import { FullPageLoading } from '../ui/FullPageLoading';
import { goneText } from './lostCoupon';

/** Covers the screen until the user holds the coupon that they were told of, or it is clear that it won't come. */
export const AwaitedCoupon = observer(function AwaitedCoupon({ couponId }: { couponId?: string }) {
  const [isOver, setIsOver] = useState(false);
  const isMissing =
    couponId !== undefined && !UserStore.couponsInfo.some(({ _id }) => _id === couponId);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another coupon is another wait
  useEffect(() => {
    if (!isMissing) return;
    setIsOver(false);
    UserStore.loadUserCoupons().then((coupons) => {
      setIsOver(true);
      if (!coupons) toastFailure();
      else if (!coupons.some(({ _id }) => _id === couponId)) showToast(goneText, 2000);
    });
  }, [couponId]);
  return isMissing && !isOver ? <FullPageLoading /> : null;
});
