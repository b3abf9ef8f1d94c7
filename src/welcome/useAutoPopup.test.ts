import { act, renderHook } from '@testing-library/react-native';
import { autorun } from 'mobx';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';
import { useAutoPopup, useLoadedAutoPopup, useReleaseAutoPopup } from './useAutoPopup';

test('closing a popup shows the next requested popup', async () => {
  const released = renderHook(
    ({ canBeShown }: { canBeShown: boolean }) => useReleaseAutoPopup('imageSheet', canBeShown),
    {
      initialProps: { canBeShown: true },
    },
  );
  const greeting = renderHook(({ isDue }: { isDue: boolean }) => useAutoPopup('quests', isDue), {
    initialProps: { isDue: true },
  });
  AutoPopupStore.enqueue('imageSheet');
  AutoPopupStore.enqueue('quests');
  AutoPopupStore.enqueue('adSheet');
  greeting.rerender({ isDue: false });
  expect(AutoPopupStore.shown).toBe('imageSheet');
  released.rerender({ canBeShown: false });
  expect(AutoPopupStore.shown).toBe('adSheet');
});

test('an optional popup waits until the next visit if the user has already tapped something', async () => {
  jest.useFakeTimers();
  const { rerender } = renderHook(() => useAutoPopup('reviewNudge', true));
  const runAndSettle = async (action: () => void) => {
    action();
    rerender({});
    await act(() => jest.advanceTimersByTimeAsync(2000));
    return AutoPopupStore.shown;
  };
  expect(await runAndSettle(AutoPopupStore.markInteraction)).toBeUndefined();
  expect(await runAndSettle(AutoPopupStore.resetInteraction)).toBe('reviewNudge');
  jest.useRealTimers();
});

test('when the tab changes, the open popup closes and is queued again', async () => {
  jest.useFakeTimers();
  UserStore.setCurrentScreenName('추천');
  const { rerender } = renderHook(() => useAutoPopup('reviewNudge', true));
  await act(() => jest.advanceTimersByTimeAsync(2000));
  AutoPopupStore.enqueue('friendRequest');
  expect(AutoPopupStore.shown).toBe('reviewNudge');
  UserStore.setCurrentScreenName('식품');
  rerender({});
  expect(AutoPopupStore.shown).toBe('friendRequest');
  AutoPopupStore.close('friendRequest');
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(AutoPopupStore.shown).toBe('reviewNudge');
  jest.useRealTimers();
});

test.each([
  ['is waiting in the queue', true],
  ['is still loading', false],
])('a popup that %s does not open on another screen', async (_label, isLoaded) => {
  UserStore.setCurrentScreenName('추천');
  AutoPopupStore.enqueue('quests');
  let respond = (_content: string) => {};
  const loadContent = () =>
    new Promise<string>((resolve) => {
      respond = resolve;
    });
  // Without an `observer`, store changes don't re-render the hook, so the test calls `rerender`.
  const { rerender } = renderHook(() =>
    useLoadedAutoPopup('imageSheet', UserStore.currentScreenName === '추천', loadContent),
  );
  if (isLoaded) await act(async () => respond('news'));
  expect(AutoPopupStore.waiting).toEqual(isLoaded ? ['imageSheet'] : []);

  const shown: unknown[] = [];
  const stop = autorun(() => shown.push(AutoPopupStore.shown));
  UserStore.setCurrentScreenName('식품');
  AutoPopupStore.close('quests');
  if (!isLoaded) await act(async () => respond('news'));
  expect(shown).toEqual(['quests', undefined]);
  stop();

  rerender({});
  UserStore.setCurrentScreenName('추천');
  rerender({});
  await act(async () => respond('news'));
  expect(AutoPopupStore.shown).toBe('imageSheet');
});
