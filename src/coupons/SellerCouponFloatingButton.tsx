import { observer } from 'mobx-react-lite';
import type { UserCoupon } from '../net/records/UserCoupon';
import { ExpiringCouponPill } from './ExpiringCouponPill';
import { getExpiringCoupons } from './getExpiringCoupons';

export const SellerCouponFloatingButton = observer(function SellerCouponFloatingButton({
  bySellerCoupons,
}: {
  bySellerCoupons?: UserCoupon;
}) {
  const coupon = bySellerCoupons ?? getExpiringCoupons()[0];
  return coupon ? (
    <ExpiringCouponPill
      bottom={24}
      coupon={coupon}
      isSellerCoupon={bySellerCoupons !== undefined}
    />
  ) : null;
});
