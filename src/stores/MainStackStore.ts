import { byReference, createStore, userScoped } from './createStore';

/** Who invited the user to the daily check-in. */
export interface CheckInInvitation {
  webCheckIn?: boolean;
  zumivoInvitorId?: string;
  checkInInvitorName?: string;
  code?: string;
}

/** What lies over the screens of the main stack. Links open most of it. */
export const MainStackStore = createStore({
  /** Who sent the friend request that the user followed. */
  friendId: byReference(''),
  /** The user has just got a welcome coupon, which goes before friend requests. */
  showWelcomeCouponModal: byReference(false),
  /** Whether one comes is not known yet. */
  isWelcomeCouponAwaited: byReference(false),
  /** The member has left the notice that they are not let in yet. */
  hasReadSignUpWaiting: userScoped(byReference(false)),
  showCheckInInvitation: byReference(false),
  checkInInvitation: byReference<CheckInInvitation | undefined>(undefined),
  showCheckInSignUpNudge: byReference(false),
  showPedometerSignUpNudge: byReference(false),
  /** The screen for which a guest came, for the offer of the sign-up coupons. */
  origin: byReference(''),
});
