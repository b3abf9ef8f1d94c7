/*
 * Drives the greeting queue through offers, closings and the buyer's first action, and checks what
 * is shown after each step.
 */
import { GreetingStore } from './GreetingStore';
import { UserStore } from './UserStore';

test('greetings come one at a time, the most important first, until the buyer begins', () => {
  GreetingStore.offer('adSheet');
  GreetingStore.offer('firstImpression');
  GreetingStore.offer('reviewNudge');
  expect(GreetingStore.shown).toBe('adSheet');
  // Two greetings wait now. `close` searches in the sequence of `order`, so 'reviewNudge' precedes
  // 'firstImpression' although it was offered later.
  GreetingStore.close('adSheet');
  expect(GreetingStore.shown).toBe('reviewNudge');
  // Empties the waiting list, so 'firstImpression' is dropped, but the greeting on show stays
  // until it is closed.
  GreetingStore.begin();
  GreetingStore.close('reviewNudge');
  expect(GreetingStore.shown).toBeUndefined();
  GreetingStore.offer('adSheet');
  expect(GreetingStore.shown).toBeUndefined();
  UserStore.changeUserInfo({ _id: 'member', needsLogin: false });
  GreetingStore.offer('adSheet');
  expect(GreetingStore.shown).toBe('adSheet');
});

test('a new member learns what is theirs, whatever they have begun', () => {
  GreetingStore.offer('adSheet');
  GreetingStore.begin();
  GreetingStore.offer('welcomeCoupon');
  GreetingStore.offer('consentResult');
  GreetingStore.close('adSheet');
  expect(GreetingStore.shown).toBe('consentResult');
  GreetingStore.close('consentResult');
  expect(GreetingStore.shown).toBe('welcomeCoupon');
});
