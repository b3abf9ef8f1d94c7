import { observer } from 'mobx-react-lite';
import type { UserCoupon } from '../net/records/UserCoupon';
import { CouponPill } from './CouponPill';
import { expiringCoupons } from './expiringCoupons';

/** The reminder on a seller's page: the coupon for this seller goes before all others. */
export const SellerCouponFloatingButton = observer(function SellerCouponFloatingButton({
  bySellerCoupons,
}: {
  bySellerCoupons?: UserCoupon;
}) {
  const coupon = bySellerCoupons ?? expiringCoupons()[0];
  return coupon ? (
    <CouponPill bottom={24} coupon={coupon} isSellerCoupon={bySellerCoupons !== undefined} />
  ) : null;
});
