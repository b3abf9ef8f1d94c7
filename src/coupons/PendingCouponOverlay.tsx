import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { UserStore } from '../stores/UserStore';
import { showFailureToast, showToast } from '../stores/user/toast';
import { FullPageLoading } from '../ui/FullPageLoading';
import { couponUnavailableText } from './getCouponInvalidReason';

/** Covers the screen until the user holds the coupon that they were told of, or it is clear that it won't come. */
export const PendingCouponOverlay = observer(function PendingCouponOverlay({
  couponId,
}: {
  couponId?: string;
}) {
  const [hasTimedOut, setHasTimedOut] = useState(false);
  const hasCoupon = () => UserStore.couponsInfo.some(({ _id }) => _id === couponId);
  const isCouponMissing = couponId !== undefined && !hasCoupon();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another coupon is another wait
  useEffect(() => {
    if (!isCouponMissing) return;
    setHasTimedOut(false);
    UserStore.loadUserCoupons().then((coupons) => {
      setHasTimedOut(true);
      // Another request may have loaded it.
      if (hasCoupon()) return;
      if (coupons) showToast(couponUnavailableText, 2000);
      else showFailureToast();
    });
  }, [couponId]);
  return isCouponMissing && !hasTimedOut ? <FullPageLoading /> : null;
});
