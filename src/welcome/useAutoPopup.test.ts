import { act, render, renderHook, waitFor } from '@testing-library/react-native';
import { autorun } from 'mobx';
import { createElement } from 'react';
import { Alert } from 'react-native';
import { alert } from '../platform/dialogs';
import { pause } from '../platform/pause';
import { type AutoPopupName, AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';
import { ScreenModal } from '../ui/modals/ScreenModal';
import { useAutoPopup, useLoadedAutoPopup } from './useAutoPopup';

test('closing a popup shows the next requested popup', async () => {
  const request = (popup: AutoPopupName) =>
    renderHook(({ isRequested }: { isRequested: boolean }) => useAutoPopup(popup, isRequested), {
      initialProps: { isRequested: true },
    });
  const [imageSheet, quests] = [request('imageSheet'), request('quests')];
  AutoPopupStore.enqueue('imageSheet');
  AutoPopupStore.enqueue('quests');
  AutoPopupStore.enqueue('adSheet');
  quests.rerender({ isRequested: false });
  expect(AutoPopupStore.shown).toBe('imageSheet');
  imageSheet.rerender({ isRequested: false });
  expect(AutoPopupStore.shown).toBe('adSheet');
});

test('popups wait until all other sheets and dialogs are closed, then the most important popup opens', async () => {
  const dialogSpy = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const sheet = render(createElement(ScreenModal));
  AutoPopupStore.enqueue('adSheet');
  AutoPopupStore.openInTurn('serviceNotice', () => alert('점검 안내'));
  AutoPopupStore.enqueue('firstPurchase');
  expect(AutoPopupStore.shown).toBeUndefined();
  expect(dialogSpy).not.toHaveBeenCalled();

  sheet.unmount();
  const nextSheet = render(createElement(ScreenModal));
  await pause(200);
  expect(dialogSpy).not.toHaveBeenCalled();
  nextSheet.unmount();
  await waitFor(() => expect(dialogSpy).toHaveBeenCalledTimes(1));
  await pause(200);
  expect(AutoPopupStore.shown).toBeUndefined();

  dialogSpy.mock.lastCall![2]![0]!.onPress!();
  expect(AutoPopupStore.shown).toBe('firstPurchase');
  AutoPopupStore.close('firstPurchase');
  expect(AutoPopupStore.shown).toBe('adSheet');
  AutoPopupStore.close('adSheet');
});

test.each([
  ['follows if the more important popup has no content', undefined, 'adSheet'],
  ['follows after the more important popup', 'news', 'imageSheet'],
])('a popup that loads faster waits, and %s', async (_label, content, next) => {
  let respond = (_content: string | undefined) => {};
  const loadContent = () =>
    new Promise<string | undefined>((resolve) => {
      respond = resolve;
    });
  const { unmount } = renderHook(() => useLoadedAutoPopup('imageSheet', true, loadContent));
  AutoPopupStore.enqueue('adSheet');
  expect(AutoPopupStore.shown).toBeUndefined();
  await act(async () => respond(content));
  expect(AutoPopupStore.shown).toBe(next);
  unmount();
  expect(AutoPopupStore.shown).toBe('adSheet');
  AutoPopupStore.close('adSheet');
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
