import { renderHook } from '@testing-library/react-native';
import { useThrottle } from './useThrottle';

test('runs the first call after the delay, and ignores calls in the meantime', () => {
  jest.useFakeTimers();
  const { result, unmount } = renderHook(useThrottle);
  const calls: number[] = [];
  result.current(() => calls.push(1), 500);
  jest.advanceTimersByTime(499);
  result.current(() => calls.push(2), 500);
  expect(calls).toEqual([]);
  jest.advanceTimersByTime(1);
  result.current(() => calls.push(3), 500);
  jest.advanceTimersByTime(500);
  expect(calls).toEqual([1, 3]);
  result.current(() => calls.push(4), 500);
  unmount();
  jest.advanceTimersByTime(500);
  expect(calls).toEqual([1, 3]);
});
