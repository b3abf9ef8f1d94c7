import { isCouponUsable } from '../../src/stores/user/isCouponUsable';
import type { Clock } from '../server/Clock';
import { newId } from '../server/newId';
import type { User } from '../server/User';

const hour = 60 * 60 * 1000;

export interface Coupon {
  _id: string;
  couponInfo: {
    couponTitle: string;
    discountType: 'amount' | 'percentage';
    value: number;
    minOrderPrice?: number;
    maxDiscountAmount?: number;
    origin: string;
    /** The seller's offer from which the coupon was claimed. */
    sellerMarketingId?: string;
    /** When the coupon's campaign ends. */
    endAt?: string;
  };
  /** `undefined` if the coupon is valid for any product. */
  condition?: { type: string; subType?: string; sellerId?: string; itemId?: string };
  expiresAt: string;
  usedAt?: string;
  paidOrderId?: string;
}

export class CouponRepository {
  private readonly byUser = new Map<User, Coupon[]>();

  constructor(private readonly clock: Clock) {}

  forUser = (user: User) => this.byUser.get(user) ?? [];

  /** Also finds used and expired coupons. */
  findForUser = (user: User, couponId: unknown) =>
    this.forUser(user).find(({ _id }) => _id === couponId);

  getUsable = (user: User) =>
    this.forUser(user).filter((coupon) => isCouponUsable(coupon, this.clock.now().getTime()));

  countClaims = (sellerMarketingId: string) =>
    [...this.byUser.values()]
      .flat()
      .filter(({ couponInfo }) => couponInfo.sellerMarketingId === sellerMarketingId).length;

  grant(
    user: User,
    hours: number,
    { couponInfo, condition }: Pick<Coupon, 'couponInfo' | 'condition'>,
  ) {
    const expiresAt = new Date(this.clock.now().getTime() + hours * hour).toISOString();
    const coupon: Coupon = { _id: newId(), couponInfo, condition, expiresAt };
    this.byUser.set(user, [...this.forUser(user), coupon]);
    return coupon;
  }
}
