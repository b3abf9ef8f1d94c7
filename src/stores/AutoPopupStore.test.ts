/*
 * Tests in which order popups appear and what holds them back. The store reacts synchronously to
 * changes of its own state, the user, the current screen and the modals, so the tests change one
 * of these and read `shown` or check the opener right away. Only the test of slow content needs
 * fake timers.
 */
import { AutoPopupStore } from './AutoPopupStore';
import { ModalStore } from './ModalStore';
import { UserStore } from './UserStore';

test('shows optional popups one at a time by priority, until the user interacts with the app', () => {
  AutoPopupStore.enqueue('adSheet');
  AutoPopupStore.enqueue('firstImpression');
  AutoPopupStore.enqueue('reviewNudge');
  expect(AutoPopupStore.shown).toBe('adSheet');
  AutoPopupStore.close('adSheet');
  // `reviewNudge` was enqueued last but ranks above `firstImpression`.
  expect(AutoPopupStore.shown).toBe('reviewNudge');
  // Drops the waiting `firstImpression`, but leaves the popup that is already shown open.
  AutoPopupStore.markInteraction();
  AutoPopupStore.close('reviewNudge');
  expect(AutoPopupStore.shown).toBeUndefined();
  AutoPopupStore.enqueue('adSheet');
  expect(AutoPopupStore.shown).toBeUndefined();
  // The recorded interaction belongs to the previous user, so it no longer counts after the
  // sign-in.
  UserStore.changeUserInfo({ _id: 'member', needsLogin: false });
  AutoPopupStore.enqueue('adSheet');
  expect(AutoPopupStore.shown).toBe('adSheet');
});

test('shows required popups even after the user has interacted with the screen', () => {
  AutoPopupStore.enqueue('adSheet');
  AutoPopupStore.markInteraction();
  AutoPopupStore.enqueue('welcomeCoupon');
  AutoPopupStore.enqueue('consentResult');
  AutoPopupStore.close('adSheet');
  // `adSheet` stays open until it is closed. Then rank decides, not the order of the calls.
  expect(AutoPopupStore.shown).toBe('consentResult');
  AutoPopupStore.close('consentResult');
  expect(AutoPopupStore.shown).toBe('welcomeCoupon');
});

test("a popup hidden by another screen doesn't block the next popup, and is shown again afterwards", () => {
  UserStore.setCurrentScreenName('추천');
  AutoPopupStore.enqueue('friendRequest');
  expect(AutoPopupStore.shown).toBe('friendRequest');
  // `friendRequest` remains in `shown`, but it counts as open only on the screen where it
  // appeared. When `consentResult` replaces it, it returns to the waiting popups.
  UserStore.setCurrentScreenName('MainBMyInfoScreen');
  AutoPopupStore.enqueue('consentResult');
  expect(AutoPopupStore.shown).toBe('consentResult');
  AutoPopupStore.close('consentResult');
  expect(AutoPopupStore.shown).toBe('friendRequest');
});

test('other popups wait only briefly for a popup whose content loads slowly', () => {
  jest.useFakeTimers();
  AutoPopupStore.expect('updateOffer');
  AutoPopupStore.enqueue('adSheet');
  jest.advanceTimersByTime(2000);
  expect(AutoPopupStore.shown).toBeUndefined();
  // The total is now 6000 ms, past the limit of 5000 ms, so `updateOffer` is no longer expected.
  jest.advanceTimersByTime(4000);
  expect(AutoPopupStore.shown).toBe('adSheet');
  jest.useRealTimers();
});

test.each(['OrderMain', 'AddShippingAddress', 'PrivacyConsent', 'KakaoPayScreen'])(
  'popups wait while %s is open, and follow after checkout',
  (screenName) => {
    const offerUpdate = jest.fn();
    UserStore.setCurrentScreenName(screenName);
    AutoPopupStore.openInTurn('updateOffer', offerUpdate);
    AutoPopupStore.enqueue('welcomeCoupon');
    expect(offerUpdate).not.toHaveBeenCalled();
    expect(AutoPopupStore.shown).toBeUndefined();
    UserStore.setCurrentScreenName('ProductDetailScreen');
    // Leaving checkout is enough to run the opener. It is removed before it runs, so it can't run
    // twice.
    expect(offerUpdate).toHaveBeenCalledTimes(1);
  },
);

test('no popup covers a required update', () => {
  const openNotice = jest.fn();
  ModalStore.setIsUpdateRequired(true);
  AutoPopupStore.openInTurn('serviceNotice', openNotice);
  expect(openNotice).not.toHaveBeenCalled();
  ModalStore.setIsUpdateRequired(false);
  expect(openNotice).toHaveBeenCalledTimes(1);
});
