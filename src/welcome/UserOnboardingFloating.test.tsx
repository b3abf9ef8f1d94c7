import { fireEvent, render, screen } from '@testing-library/react-native';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';
import { UserOnboardingFloating } from './UserOnboardingFloating';

test.each([
  ['무료 농장 그로비오 시작하기', { needsLogin: true }],
  ['시작 퀘스트', { needsLogin: false, registeredAt: new Date().toISOString() }],
])('tapping "%s" prevents optional popups', async (name, user) => {
  UserStore.changeUserInfo(user);
  await render(<UserOnboardingFloating />);
  await fireEvent.press(screen.getByLabelText(name));
  expect(AutoPopupStore.canShow('firstPurchase')).toBe(false);
});

test.each([
  [
    'has completed the quests',
    { registeredAt: new Date().toISOString(), permanentMarks: { onboardingQuestDone: true } },
  ],
  ['registered long ago', { registeredAt: '2024-01-01' }],
])('shows nothing to a member who %s', async (_label, user) => {
  UserStore.changeUserInfo({ needsLogin: false, ...user });
  await render(<UserOnboardingFloating />);
  expect(screen.toJSON()).toBeNull();
});
