import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { UserStore } from '../stores/UserStore';
import { showToast, toastFailure } from '../stores/user/toast';
import { FullPageLoading } from '../ui/FullPageLoading';
import { couponUnavailableText } from './couponInvalidReason';

/** Covers the screen until the user holds the coupon that they were told of, or it is clear that it won't come. */
export const PendingCouponOverlay = observer(function AwaitedCoupon({
  couponId,
}: {
  couponId?: string;
}) {
  const [isOver, setIsOver] = useState(false);
  const holds = () => UserStore.couponsInfo.some(({ _id }) => _id === couponId);
  const isMissing = couponId !== undefined && !holds();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another coupon is another wait
  useEffect(() => {
    if (!isMissing) return;
    setIsOver(false);
    UserStore.loadUserCoupons().then((coupons) => {
      setIsOver(true);
      // Somebody else's load may have brought it.
      if (holds()) return;
      if (coupons) showToast(couponUnavailableText, 2000);
      else toastFailure();
    });
  }, [couponId]);
  return isMissing && !isOver ? <FullPageLoading /> : null;
});
