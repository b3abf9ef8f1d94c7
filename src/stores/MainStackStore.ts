import { byReference, createStore, userScoped } from './createStore';

/** Who invited the user to the daily check-in. */
export interface CheckInInvitation {
  webCheckIn?: boolean;
  zumivoInvitorId?: string;
  checkInInvitorName?: string;
  code?: string;
}

/** State of the overlays above the screens of the main stack. Links open some of them. */
export const MainStackStore = createStore({
  /** Id of the user whose friend request link was opened. */
  friendId: byReference(''),
  /** Whether the user has just received a welcome coupon. Its modal opens before friend requests. */
  showWelcomeCouponModal: byReference(false),
  /** Whether the app is still waiting to find out if the user gets a welcome coupon. */
  isWelcomeCouponAwaited: byReference(false),
  /** Whether the member has closed the notice that their sign-up isn't approved yet. */
  hasReadSignUpWaiting: userScoped(byReference(false)),
  showCheckInInvitation: byReference(false),
  checkInInvitation: byReference<CheckInInvitation | undefined>(undefined),
  showCheckInSignUpNudge: byReference(false),
  showPedometerSignUpNudge: byReference(false),
  /** The screen that the guest's link leads to. The offer of the sign-up coupons depends on it. */
  origin: byReference(''),
});
