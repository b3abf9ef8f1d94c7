import { act, renderHook } from '@testing-library/react-native';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { useGreeting, useReleaseGreeting } from './useGreeting';

test('a greeting that nobody can draw any more lets the next one come, from its place in line as well', async () => {
  const drawn = renderHook(
    ({ canBeDrawn }: { canBeDrawn: boolean }) => useReleaseGreeting('imageSheet', canBeDrawn),
    {
      initialProps: { canBeDrawn: true },
    },
  );
  const due = renderHook(({ isDue }: { isDue: boolean }) => useGreeting('quests', isDue), {
    initialProps: { isDue: true },
  });
  AutoPopupStore.offer('imageSheet');
  AutoPopupStore.offer('quests');
  AutoPopupStore.offer('adSheet');
  due.rerender({ isDue: false });
  expect(AutoPopupStore.shown).toBe('imageSheet');
  drawn.rerender({ canBeDrawn: false });
  expect(AutoPopupStore.shown).toBe('adSheet');
});

test('a question that a touch has put off comes with the next visit', async () => {
  jest.useFakeTimers();
  const { rerender } = renderHook(() => useGreeting('reviewNudge', true));
  const after = async (happens: () => void) => {
    happens();
    rerender({});
    await act(() => jest.advanceTimersByTimeAsync(2000));
    return AutoPopupStore.shown;
  };
  expect(await after(AutoPopupStore.begin)).toBeUndefined();
  expect(await after(AutoPopupStore.arrive)).toBe('reviewNudge');
  jest.useRealTimers();
});
