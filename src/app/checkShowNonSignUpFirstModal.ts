import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';

// Whoever came for one of these services gets its own welcome.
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

/** Decides whether a guest is offered the coupons of a sign-up. */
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
