import { act, renderHook } from '@testing-library/react-native';
import { useInterval } from './useInterval';

test('pauses while the delay is null', () => {
  jest.useFakeTimers();
  const calls: string[] = [];
  const advanceTime = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
  const { rerender, unmount } = renderHook(
    ({ name, delay }: { name: string; delay: number | null }) =>
      useInterval(() => calls.push(name), delay),
    { initialProps: { name: 'a', delay: 1000 } as { name: string; delay: number | null } },
  );
  advanceTime(1500);
  rerender({ name: 'b', delay: 1000 });
  advanceTime(500);
  expect(calls).toEqual(['a', 'b']);
  rerender({ name: 'b', delay: null });
  advanceTime(5000);
  rerender({ name: 'c', delay: 1000 });
  advanceTime(900);
  expect(calls).toEqual(['a', 'b']);
  advanceTime(100);
  expect(calls).toEqual(['a', 'b', 'c']);
  unmount();
  advanceTime(5000);
  expect(calls).toHaveLength(3);
});
