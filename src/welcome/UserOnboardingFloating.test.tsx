/*
 * Checks who gets the floating button, what pressing it does to other popups, and where it's
 * placed. The user is put into the store before each render.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';
import { UserOnboardingFloating } from './UserOnboardingFloating';

/**
 * Supplies fixed insets through the context that the component's hook reads; only the bottom one
 * varies.
 */
const renderAbove = (navigationBarHeight: number) => {
  const insets = { top: 24, right: 0, bottom: navigationBarHeight, left: 0 };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
  );
  return render(<UserOnboardingFloating />, { wrapper });
};

test.each([
  ['무료 농장 그로비오 시작하기', { needsLogin: true }],
  ['시작 퀘스트', { needsLogin: false, registeredAt: new Date().toISOString() }],
])('tapping "%s" prevents optional popups', async (name, user) => {
  UserStore.changeUserInfo(user);
  await renderAbove(0);
  await fireEvent.press(screen.getByLabelText(name));
  expect(AutoPopupStore.canShow('firstPurchase')).toBe(false);
});

// The first member is new, so only the mark can hide the button. The second has no mark, so the
// registration date must do it.
test.each([
  [
    'has completed the quests',
    { registeredAt: new Date().toISOString(), permanentMarks: { onboardingQuestDone: true } },
  ],
  ['registered long ago', { registeredAt: '2024-01-01' }],
])('shows nothing to a member who %s', async (_label, user) => {
  UserStore.changeUserInfo({ needsLogin: false, ...user });
  await renderAbove(0);
  expect(screen.toJSON()).toBeNull();
});

test("moves up by the height of the phone's navigation bar", async () => {
  UserStore.changeUserInfo({ needsLogin: true });
  // Comparing two renders keeps the test independent of the base offset: 136 and 184 differ by 48.
  const positions: number[] = [];
  for (const height of [0, 48]) {
    await renderAbove(height);
    const button = screen.getByLabelText('무료 농장 그로비오 시작하기');
    positions.push(Number(StyleSheet.flatten(button.props.style).bottom));
    // Leaves just one button for the next query.
    screen.unmount();
  }
  expect(positions[1]! - positions[0]!).toBe(48);
});
