/*
 * Plays a sequence of drags with fake timers and checks that the countdown runs only during a drag
 * and its two-second tail.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useScrollTimer } from './useScrollTimer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('counts down while the list is dragged, and for two seconds afterwards', async () => {
  const { result } = await renderHook(() => useScrollTimer({ initialSeconds: 6 }));
  const advanceTime = (ms: number) =>
    act(async () => {
      jest.advanceTimersByTime(ms);
    });
  const drag = async (ms: number) => {
    await act(async () => result.current.handleScrollBegin());
    await advanceTime(ms);
    await act(async () => result.current.handleScrollEnd());
  };
  await advanceTime(5000);
  expect(result.current.time).toBe(6);

  await drag(1000);
  await advanceTime(1000);
  // Another drag within two seconds keeps the countdown running.
  await drag(1000);
  // Three seconds have counted: the first drag, the pause after it and the second drag, so 6
  // became 3.
  expect(result.current.time).toBe(3);
  await advanceTime(2000);
  // A separate step, because React has to render and clear the interval first. In one long advance
  // the interval would go on ticking before that.
  await advanceTime(10_000);
  expect(result.current).toMatchObject({ time: 1, isScrolling: false, isFinished: false });

  await drag(3000);
  expect(result.current).toMatchObject({ time: 0, isFinished: true });
});
