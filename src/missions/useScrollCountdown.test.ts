/*
 * Drives `useScrollCountdown` with fake timers and reads the result from `MissionStore`, which the
 * tests share. Each scenario therefore sets its own number of seconds first. An advance of 950 ms
 * is exactly one tick.
 */
import { act, renderHook } from '@testing-library/react-native';
import { MissionStore } from '../stores/MissionStore';
import { useScrollCountdown } from './useScrollCountdown';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const advanceTime = (ms: number) =>
  act(async () => {
    jest.advanceTimersByTime(ms);
  });

test('counts down only while the user scrolls, and completes once', async () => {
  MissionStore.setBrowsingMissionLeftSeconds(2);
  const onComplete = jest.fn();
  const { result, unmount } = await renderHook(() => useScrollCountdown({ onComplete }));
  const left = () => MissionStore.browsingMissionLeftSeconds;
  const scroll = () => act(async () => result.current.listProps.onScroll());

  // Two scroll events within one tick count as one, so 2 becomes 1 and not 0.
  await scroll();
  await scroll();
  await advanceTime(950);
  expect(left()).toBe(1);
  // Ten seconds without a scroll event change nothing, because only an event starts a tick.
  await advanceTime(10_000);
  expect(left()).toBe(1);

  // Scrolls more often than needed: the first pass goes from 1 to 0 and completes, and the other
  // two must neither go below 0 nor complete again.
  for (let times = 0; times < 3; times++) {
    await scroll();
    await advanceTime(950);
  }
  expect(left()).toBe(0);
  expect(onComplete).toHaveBeenCalledTimes(1);

  // A tick is pending when the hook unmounts. The 5 stays only if the cleanup cancels that tick.
  MissionStore.setBrowsingMissionLeftSeconds(5);
  await scroll();
  await unmount();
  await advanceTime(950);
  expect(left()).toBe(5);
});

test('a visit to a product page earns an extra second only if `onBonus` is set', async () => {
  MissionStore.setBrowsingMissionLeftSeconds(3);
  const onBonus = jest.fn();
  const { result } = await renderHook(() => useScrollCountdown({ onBonus }));
  result.current.listProps.onPressProductItem();
  // The first tick after the visit takes two seconds, from 3 to 1, and the second takes one, from
  // 1 to 0. The bonus is used up by the first tick, so `onBonus` runs once.
  for (const left of [1, 0]) {
    await act(async () => result.current.listProps.onScroll());
    await advanceTime(950);
    expect(MissionStore.browsingMissionLeftSeconds).toBe(left);
  }
  expect(onBonus).toHaveBeenCalledTimes(1);

  MissionStore.setBrowsingMissionLeftSeconds(3);
  // Without `onBonus` the same visit is ignored, and the tick goes from 3 to 2.
  const { result: withoutBonus } = await renderHook(() => useScrollCountdown({}));
  withoutBonus.current.listProps.onPressProductItem();
  await act(async () => withoutBonus.current.listProps.onScroll());
  await advanceTime(950);
  expect(MissionStore.browsingMissionLeftSeconds).toBe(2);
});
