import type { UserInfo } from '../net/records/UserInfo';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { checkShowNonSignUpFirstModal } from './checkShowNonSignUpFirstModal';

test.each([
  ['a guest without a link', {}, true],
  ['a guest who came for a product', { shareType: 'itemShare', screen: 'Payment' }, true],
  ['a guest of the farming game', { shareType: 'GrovioDailyInvite' }, false],
  ['a guest of the short videos', { screen: 'Shorts' }, false],
  ['a guest invited to the check-in', { shareType: 'CheckInInviteFriends' }, false],
])('%s', (_label, initialDynamicLinkParams, isOffered) => {
  UserStore.setUserInfo({ needsLogin: true, initialDynamicLinkParams } as UserInfo);
  UserStore.setShowSignUpModal(!isOffered);
  checkShowNonSignUpFirstModal();
  expect(UserStore.showSignUpModal).toBe(isOffered);
  if (isOffered) {
    expect(MainStackStore.origin).toBe(
      (initialDynamicLinkParams as { screen?: string }).screen ?? '',
    );
  }
});

test('a member is left alone', () => {
  UserStore.setUserInfo({ needsLogin: false } as UserInfo);
  UserStore.setShowSignUpModal(false);
  checkShowNonSignUpFirstModal();
  expect(UserStore.showSignUpModal).toBe(false);
});
