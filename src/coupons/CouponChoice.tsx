import type { UserCoupon } from '../net/records/UserCoupon';

interface Props {
  /** The place of the entry in the cart. */
  index: number;
  /** The id of that entry. */
  itemId?: string;
  itemPrice: number;
  /** What the buyer may choose from. */
  couponsInfo: UserCoupon[];
  isCouponSelected: boolean;
}

/** Offers the buyer's coupons for an entry of the cart. */
export const CouponChoice = (_props: Props) => null;
