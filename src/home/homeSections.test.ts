import { UserStore } from '../stores/UserStore';
import { offerBeforePurchase } from './homeSections';

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();

test.each([
  ['a guest', { needsLogin: true }, undefined],
  ['a new member', { registeredAt: daysAgo(1) }, 'quest'],
  [
    'a new member who has done the quest',
    { registeredAt: daysAgo(1), permanentMarks: { onboardingQuestDone: true } },
    undefined,
  ],
  ['an older member without a purchase', { registeredAt: daysAgo(9) }, 'freeShipping'],
  ['a buyer', { registeredAt: daysAgo(9), isPayedUser: true }, undefined],
])('what %s is reminded of', (_who, user, offer) => {
  UserStore.changeUserInfo({ needsLogin: false, ...user } as never);
  expect(offerBeforePurchase()).toBe(offer);
});
