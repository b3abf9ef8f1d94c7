import { act, renderHook } from '@testing-library/react-native';
import { GreetingStore } from '../stores/GreetingStore';
import { useGreeting, useGreetingPlace } from './useGreeting';

test('a greeting that nobody can draw any more lets the next one come, from its place in line as well', async () => {
  const drawn = renderHook(
    ({ canBeDrawn }: { canBeDrawn: boolean }) => useGreetingPlace('imageSheet', canBeDrawn),
    {
      initialProps: { canBeDrawn: true },
    },
  );
  const due = renderHook(({ isDue }: { isDue: boolean }) => useGreeting('quests', isDue), {
    initialProps: { isDue: true },
  });
  GreetingStore.offer('imageSheet');
  GreetingStore.offer('quests');
  GreetingStore.offer('adSheet');
  due.rerender({ isDue: false });
  expect(GreetingStore.shown).toBe('imageSheet');
  drawn.rerender({ canBeDrawn: false });
  expect(GreetingStore.shown).toBe('adSheet');
});

test('a question that a touch has put off comes with the next visit', async () => {
  jest.useFakeTimers();
  const { rerender } = renderHook(() => useGreeting('reviewNudge', true));
  const after = async (happens: () => void) => {
    happens();
    rerender({});
    await act(() => jest.advanceTimersByTimeAsync(2000));
    return GreetingStore.shown;
  };
  expect(await after(GreetingStore.begin)).toBeUndefined();
  expect(await after(GreetingStore.arrive)).toBe('reviewNudge');
  jest.useRealTimers();
});
