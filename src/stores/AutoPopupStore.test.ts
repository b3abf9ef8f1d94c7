import { AutoPopupStore } from './AutoPopupStore';
import { UserStore } from './UserStore';

test('popups come one at a time, the most important first, until the buyer begins', () => {
  AutoPopupStore.enqueue('adSheet');
  AutoPopupStore.enqueue('firstImpression');
  AutoPopupStore.enqueue('reviewNudge');
  expect(AutoPopupStore.shown).toBe('adSheet');
  AutoPopupStore.close('adSheet');
  expect(AutoPopupStore.shown).toBe('reviewNudge');
  AutoPopupStore.markInteraction();
  AutoPopupStore.close('reviewNudge');
  expect(AutoPopupStore.shown).toBeUndefined();
  AutoPopupStore.enqueue('adSheet');
  expect(AutoPopupStore.shown).toBeUndefined();
  UserStore.changeUserInfo({ _id: 'member', needsLogin: false });
  AutoPopupStore.enqueue('adSheet');
  expect(AutoPopupStore.shown).toBe('adSheet');
});

test('a new member learns what is theirs, whatever they have begun', () => {
  AutoPopupStore.enqueue('adSheet');
  AutoPopupStore.markInteraction();
  AutoPopupStore.enqueue('welcomeCoupon');
  AutoPopupStore.enqueue('consentResult');
  AutoPopupStore.close('adSheet');
  expect(AutoPopupStore.shown).toBe('consentResult');
  AutoPopupStore.close('consentResult');
  expect(AutoPopupStore.shown).toBe('welcomeCoupon');
});

test('a popup that another screen hides keeps no other waiting, and has its turn afterwards', () => {
  UserStore.setCurrentScreenName('추천');
  AutoPopupStore.enqueue('friendRequest');
  UserStore.setCurrentScreenName('MainBMyInfoScreen');
  AutoPopupStore.enqueue('consentResult');
  expect(AutoPopupStore.shown).toBe('consentResult');
  AutoPopupStore.close('consentResult');
  expect(AutoPopupStore.shown).toBe('friendRequest');
});
