/*
 * Checks for which start links a guest is offered the sign-up coupons. Each row holds the link
 * parameters and the expected decision. The tests set up the shared stores directly and render
 * nothing.
 */
import type { UserInfo } from '../net/records/UserInfo';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { checkShowNonSignUpFirstModal } from './checkShowNonSignUpFirstModal';

test.each([
  ['offers the coupons to a guest without a link', {}, true],
  [
    'offers the coupons to a guest whose link leads to a product',
    { shareType: 'itemShare', screen: 'ProductDetailScreen' },
    true,
  ],
  [
    'offers no coupons to a guest whose link leads to the farming game',
    { shareType: 'GrovioDailyInvite' },
    false,
  ],
  [
    'offers no coupons to a guest whose link leads to the short videos',
    { screen: 'Shorts' },
    false,
  ],
  [
    'offers no coupons to a guest who was invited to the check-in',
    { shareType: 'CheckInInviteFriends' },
    false,
  ],
])('%s', (_label, initialDynamicLinkParams, isOffered) => {
  UserStore.setUserInfo({ needsLogin: true, initialDynamicLinkParams } as UserInfo);
  // Starts from the opposite of the expected value, so the test fails if the function leaves the
  // flag alone.
  UserStore.setShowSignUpModal(!isOffered);
  checkShowNonSignUpFirstModal();
  expect(UserStore.showSignUpModal).toBe(isOffered);
  if (isOffered) {
    // The origin is the screen of the link, or an empty string without one. It is checked only
    // with an offer, because otherwise the function doesn't set it.
    expect(MainStackStore.origin).toBe(
      (initialDynamicLinkParams as { screen?: string }).screen ?? '',
    );
  }
});

test('offers no coupons to a member', () => {
  UserStore.setUserInfo({ needsLogin: false } as UserInfo);
  // The function returns early for members, so this value has to survive the call.
  UserStore.setShowSignUpModal(false);
  checkShowNonSignUpFirstModal();
  expect(UserStore.showSignUpModal).toBe(false);
});
