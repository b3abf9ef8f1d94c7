import { observer } from 'mobx-react-lite';
import { UserStore } from '../stores/UserStore';
import { BottomBarStore } from '../ui/screens/BottomBar';
import { ExpiringCouponPill } from './ExpiringCouponPill';
import { getExpiringCoupons } from './getExpiringCoupons';
import { shouldShowCouponModal } from './shouldShowCouponModal';

/** Leaves room for the bottom tab bar. */
const defaultBottom = 80;

/** Floating button that reminds the user of coupons that expire within a day. */
export const CouponFloatingButton = observer(function CouponFloatingButton() {
  const [coupon] = getExpiringCoupons();
  if (!coupon || !shouldShowCouponModal(UserStore)) return null;
  return (
    <ExpiringCouponPill
      bottom={Math.max(defaultBottom, BottomBarStore.bar.height + 16)}
      coupon={coupon}
    />
  );
});
