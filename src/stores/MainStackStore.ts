import type { UserCoupon } from '../net/records/UserCoupon';
import { byReference, createStore, unobserved, userScoped } from './createStore';

export interface CheckInInvitation {
  webCheckIn?: boolean;
  zumivoInvitorId?: string;
  checkInInvitorName?: string;
  code?: string;
}

/** State of the overlays above the screens of the main stack. */
export const MainStackStore = createStore({
  /** Id of the user whose friend request link was opened. */
  friendId: byReference(''),
  /** Returns `false` if the user was a guest when they tapped the friend's link, or has opened another screen since. */
  hasStayedSinceFriendLink: unobserved<() => boolean>(() => false),
  showWelcomeCouponModal: byReference(false),
  /** Whether the user has just tapped a link that gave them the coupon. The modal then doesn't wait for its turn. */
  isCouponLinkOpen: userScoped(byReference(false)),
  /** The coupon that the modal announces. */
  welcomeCoupon: unobserved<UserCoupon | undefined>(undefined),
  /** Whether the request for a welcome coupon is in flight. */
  isWelcomeCouponAwaited: byReference(false),
  /** Whether the member has closed the notice that their sign-up isn't approved yet. */
  hasReadSignUpWaiting: userScoped(byReference(false)),
  showCheckInInvitation: byReference(false),
  checkInInvitation: byReference<CheckInInvitation | undefined>(undefined),
  showCheckInSignUpNudge: byReference(false),
  showPedometerSignUpNudge: byReference(false),
  /** The `screen` param of the link that the guest has opened. */
  origin: byReference(''),
});
