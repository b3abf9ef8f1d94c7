import { act, renderHook } from '@testing-library/react-native';
import { MissionStore } from '../stores/MissionStore';
import { useScrollCountdown } from './useScrollCountdown';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

test('the seconds pass only while the user scrolls, and the end comes once', async () => {
  MissionStore.setBrowsingMissionLeftSeconds(2);
  const onComplete = jest.fn();
  const { result, unmount } = await renderHook(() => useScrollCountdown(onComplete));
  const left = () => MissionStore.browsingMissionLeftSeconds;

  result.current();
  result.current();
  await wait(950);
  expect(left()).toBe(1);
  await wait(10_000);
  expect(left()).toBe(1);

  for (let times = 0; times < 3; times++) {
    result.current();
    await wait(950);
  }
  expect(left()).toBe(0);
  expect(onComplete).toHaveBeenCalledTimes(1);

  MissionStore.setBrowsingMissionLeftSeconds(5);
  result.current();
  await unmount();
  await wait(950);
  expect(left()).toBe(5);
});
