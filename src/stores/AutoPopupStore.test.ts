import { AutoPopupStore } from './AutoPopupStore';
import { UserStore } from './UserStore';

test('greetings come one at a time, the most important first, until the buyer begins', () => {
  AutoPopupStore.offer('adSheet');
  AutoPopupStore.offer('firstImpression');
  AutoPopupStore.offer('reviewNudge');
  expect(AutoPopupStore.shown).toBe('adSheet');
  AutoPopupStore.close('adSheet');
  expect(AutoPopupStore.shown).toBe('reviewNudge');
  AutoPopupStore.begin();
  AutoPopupStore.close('reviewNudge');
  expect(AutoPopupStore.shown).toBeUndefined();
  AutoPopupStore.offer('adSheet');
  expect(AutoPopupStore.shown).toBeUndefined();
  UserStore.changeUserInfo({ _id: 'member', needsLogin: false });
  AutoPopupStore.offer('adSheet');
  expect(AutoPopupStore.shown).toBe('adSheet');
});

test('a new member learns what is theirs, whatever they have begun', () => {
  AutoPopupStore.offer('adSheet');
  AutoPopupStore.begin();
  AutoPopupStore.offer('welcomeCoupon');
  AutoPopupStore.offer('consentResult');
  AutoPopupStore.close('adSheet');
  expect(AutoPopupStore.shown).toBe('consentResult');
  AutoPopupStore.close('consentResult');
  expect(AutoPopupStore.shown).toBe('welcomeCoupon');
});

test('a popup that another screen hides keeps no other waiting, and has its turn afterwards', () => {
  UserStore.setCurrentScreenName('추천');
  AutoPopupStore.offer('friendRequest');
  UserStore.setCurrentScreenName('MainBMyInfoScreen');
  AutoPopupStore.offer('consentResult');
  expect(AutoPopupStore.shown).toBe('consentResult');
  AutoPopupStore.close('consentResult');
  expect(AutoPopupStore.shown).toBe('friendRequest');
});
