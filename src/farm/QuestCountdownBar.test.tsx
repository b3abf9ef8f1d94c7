import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { RewardClaimResult } from '../missions/useRewardClaim';
import { BackendApis } from '../net/BackendApis';
import { QuestCountdownBar } from './QuestCountdownBar';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const advanceTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

const delayClockResponse = () =>
  jest
    .spyOn(BackendApis, 'getCurrentDate')
    .mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 10, undefined)));

test.each<[string, RewardClaimResult, string | RegExp]>([
  ['congratulates the user when the reward is paid', 'paid', /축하합니다/],
  ["says that today's reward was already paid", 'already', '오늘은 이미 받았어요'],
])('the countdown bar %s', async (_label, claimResult, expectedText) => {
  delayClockResponse();
  const onEnd = jest.fn(async () => claimResult);
  await render(<QuestCountdownBar textAfter="초" minutes={0.05} claimReward={onEnd} />);
  await advanceTime(10);
  await advanceTime(5000);
  expect(onEnd).toHaveBeenCalledTimes(1);
  expect(screen.getByText(expectedText)).toBeTruthy();
});

test('shows a retry button if the request for the reward fails', async () => {
  delayClockResponse();
  await render(
    <QuestCountdownBar
      textAfter="초"
      minutes={0.05}
      claimReward={() => Promise.reject(new Error())}
    />,
  );
  await advanceTime(10);
  await advanceTime(5000);
  screen.getByText('다시 시도');
});

test('the retry button claims the reward again after a failure', async () => {
  delayClockResponse();
  const onEnd = jest
    .fn<Promise<RewardClaimResult>, []>(async () => 'paid')
    .mockResolvedValueOnce('failed');
  await render(<QuestCountdownBar textAfter="초" minutes={0.05} claimReward={onEnd} />);
  await advanceTime(10);
  await advanceTime(5000);
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: '다시 시도' })));
  expect(screen.getByText(/축하합니다/)).toBeTruthy();
  expect(onEnd).toHaveBeenCalledTimes(2);
});

test("a phone clock that is ahead doesn't shorten the quest", async () => {
  const fast = { status: 200, data: new Date(Date.now() - 60_000).toISOString() };
  jest.spyOn(BackendApis, 'getCurrentDate').mockResolvedValue(fast as never);
  const onEnd = jest.fn(async () => 'paid' as const);
  const onStart = jest.fn();
  await render(
    <QuestCountdownBar textAfter="초" minutes={0.05} claimReward={onEnd} onStart={onStart} />,
  );
  await advanceTime(1000);
  expect(onEnd).not.toHaveBeenCalled();
  expect(onStart).toHaveBeenCalledWith(new Date(fast.data));
  await advanceTime(4000);
  expect(onEnd).toHaveBeenCalledTimes(1);
});
