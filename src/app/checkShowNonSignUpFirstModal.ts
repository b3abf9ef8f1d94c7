import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';

// Guests who open one of these links don't get the sign-up offer at the start.
const screensWithWelcome = ['Shorts', 'viral', 'LokriScreen', 'NubeloScreen', 'drama'];
const shareTypesWithWelcome = [
  'gameTest',
  'CheckInInviteFriends',
  'NewDailyCheckInScreen',
  'customerJourney',
];
const shareTypeParts = [
  'Grovio',
  'Pemzi_',
  'TreasureHunt_',
  'Watermelon_',
  'zumivoWeb_',
  'Drama',
  'drama',
];

/** Decides whether to offer a guest the coupons for signing up. */
export function checkShowNonSignUpFirstModal() {
  const { needsLogin, initialDynamicLinkParams: link } = UserStore.userInfo;
  if (!needsLogin) return;
  const screen = String(link?.screen ?? '');
  const shareType = String(link?.shareType ?? '');
  const hasOwnWelcome =
    screensWithWelcome.includes(screen) ||
    shareTypesWithWelcome.includes(shareType) ||
    shareTypeParts.some((part) => shareType.includes(part));
  if (!hasOwnWelcome) MainStackStore.setOrigin(screen);
  UserStore.setShowSignUpModal(!hasOwnWelcome);
}
