import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { UserStore } from '../stores/UserStore';
import { showFailureToast, showToast } from '../stores/user/toast';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { couponUnavailableText } from './getCouponInvalidReason';

/** Covers the screen while the coupon from a link is loading. */
export const PendingCouponOverlay = observer(function PendingCouponOverlay({
  couponId,
}: {
  couponId?: string;
}) {
  const [hasTimedOut, setHasTimedOut] = useState(false);
  const hasCoupon = () => UserStore.couponsInfo.some(({ _id }) => _id === couponId);
  const isCouponMissing = couponId !== undefined && !hasCoupon();
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads again only for another coupon
  useEffect(() => {
    if (!isCouponMissing) return;
    setHasTimedOut(false);
    UserStore.loadUserCoupons().then((coupons) => {
      setHasTimedOut(true);
      // Even if this request failed, another request may have loaded the coupon.
      if (hasCoupon()) return;
      if (coupons) showToast(couponUnavailableText, 2000);
      else showFailureToast();
    });
  }, [couponId]);
  return isCouponMissing && !hasTimedOut ? <FullPageLoading /> : null;
});
