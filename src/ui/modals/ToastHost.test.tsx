/*
 * Checks the order, duration, host, position and reward content of toasts by rendering real hosts
 * and moving a fake clock. `ToastStore` is shared by the tests, so each one lets its toasts run
 * out before it ends. Otherwise, a leftover toast would appear first in the next test.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AccessibilityInfo, DeviceEventEmitter, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { showToast } from '../../stores/user/toast';
import { showRewardToast } from './showRewardToast';
import { ToastHost } from './ToastHost';

/** Insets of a phone with three navigation buttons. */
const insets = { top: 24, right: 0, bottom: 48, left: 0 };
const Frame = ({ children }: { children: ReactNode }) => (
  <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const advanceTime = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

test('shows several toasts one after the other', async () => {
  await render(<ToastHost />, { wrapper: Frame });
  await act(() => {
    showToast('첫 번째', 1000);
    showToast('두 번째', 1000);
    // Repeated texts must not add toasts. With its two fades, a toast takes 1400 ms, so even three
    // would need 4200 ms, but the screen has to be empty after 4000 ms.
    showToast('두 번째', 1000);
    showToast('첫 번째', 1000);
  });
  expect(screen.getByText('첫 번째')).toBeTruthy();
  expect(screen.queryByText('두 번째')).toBeNull();
  await advanceTime(2000);
  expect(screen.queryByText('첫 번째')).toBeNull();
  expect(screen.getByText('두 번째')).toBeTruthy();
  await advanceTime(2000);
  expect(screen.toJSON()).toBeNull();
});

test('restarts a toast that is shown again while it is visible', async () => {
  const speaking = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');
  await render(<ToastHost />, { wrapper: Frame });
  await act(() => showToast('실패했어요', 1000));
  await advanceTime(1000);
  // Without a restart, the toast would be gone after 1400 ms. Restarted at 1000 ms, it lasts until
  // 2400 ms, so it is visible at 2000 ms and gone at 3000 ms. The repeat is also announced again.
  await act(() => showToast('실패했어요', 1000));
  await advanceTime(1000);
  expect(screen.getByText('실패했어요')).toBeTruthy();
  expect(speaking).toHaveBeenCalledTimes(2);
  await advanceTime(1000);
  expect(screen.toJSON()).toBeNull();
});

test('a toast stays visible when its sheet closes', async () => {
  const speaking = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');
  const layers = (isSheetOpen: boolean) => (
    <>
      <ToastHost />
      <View testID="sheet">{isSheetOpen && <ToastHost />}</View>
    </>
  );
  await render(layers(true), { wrapper: Frame });
  await act(() => showToast('복사했어요', 5000));
  // The host in the sheet registers last, so it alone shows the toast. `getByText` would throw if
  // both did.
  expect(screen.getByTestId('sheet')).toContainElement(screen.getByText('복사했어요'));
  await screen.rerender(layers(false));
  expect(screen.getByText('복사했어요')).toBeTruthy();
  // The remaining host mounts the toast anew, but must not announce it a second time.
  expect(speaking.mock.calls).toEqual([['복사했어요']]);
  // The toast takes 5400 ms including its fades, so this empties the store.
  await advanceTime(6000);
});

test('shows a toast above a keyboard that was already open', async () => {
  await render(<ToastHost />, { wrapper: Frame });
  // Sent before there is a toast, so the host has to listen to the keyboard even while it shows
  // nothing.
  await act(() =>
    DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 280, screenY: 500 } }),
  );
  await act(() => showToast('저장했어요', 1000));
  // `toJSON` returns one node, an array or null. `flat` makes the first node available in each
  // case.
  const [toast] = [screen.toJSON()].flat();
  expect(StyleSheet.flatten(toast?.props.style).bottom).toBeGreaterThan(280 + insets.bottom);
  await advanceTime(2000);
});

test.each([
  ['water', { water: 30 }, ['물 30g 받았어요']],
  [
    'water and fertilizer',
    { water: 30, fertilizer: 2 },
    ['물 30g 받았어요', '일반비료 2개 받았어요'],
  ],
  ['pearls', { coin: 1 }, ['🎉 퀘스트를 클리어하고', '진주 1개 받았어요 🎉']],
])('shows a reward of the farming game: %s', async (_label, reward, texts) => {
  await render(<ToastHost />, { wrapper: Frame });
  await act(() => showRewardToast(reward, 1000));
  // The pattern matches each text that isn't empty, so the comparison also proves that rewards
  // without an amount get no line.
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(texts);
  await advanceTime(2000);
});
