import { observer } from 'mobx-react-lite';
import type { UserCoupon } from '../net/records/UserCoupon';
import { ExpiringCouponPill } from './ExpiringCouponPill';
import { getExpiringCoupons } from './getExpiringCoupons';

/** The coupon reminder on a seller's page. Prefers the coupon of this seller. */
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
