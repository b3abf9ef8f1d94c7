import { byReference, createStore, userScoped } from './createStore';

/** Who invited the user to the daily check-in. */
export interface CheckInInvitation {
  webCheckIn?: boolean;
  zumivoInvitorId?: string;
  checkInInvitorName?: string;
  code?: string;
}

/** State of the overlays above the screens of the main stack. Links open most of them. */
export const MainStackStore = createStore({
  /** Id of the user whose friend request link was opened. */
  friendId: byReference(''),
  /** The user has just received a welcome coupon. Its modal comes before friend requests. */
  showWelcomeCouponModal: byReference(false),
  /** It isn't known yet whether the user gets a welcome coupon. */
  isWelcomeCouponAwaited: byReference(false),
  /** The member has closed the notice that their sign-up isn't approved yet. */
  hasReadSignUpWaiting: userScoped(byReference(false)),
  showCheckInInvitation: byReference(false),
  checkInInvitation: byReference<CheckInInvitation | undefined>(undefined),
  showCheckInSignUpNudge: byReference(false),
  showPedometerSignUpNudge: byReference(false),
  /** The screen that a guest came to see. The offer of the sign-up coupons depends on it. */
  origin: byReference(''),
});
