import { act, render, screen } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { QuestBar } from './QuestBar';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test.each([
  ['congratulates for a reward that was booked', true, /축하합니다/],
  ['says that a reward was not booked', false, '보상을 아직 받지 못했어요'],
])('%s', async (_case, isBooked, words) => {
  jest
    .spyOn(BackendApis, 'getCurrentDate')
    .mockImplementation(() => new Promise((answer) => setTimeout(answer, 10, undefined)));
  const onEnd = jest.fn(async () => isBooked);
  await render(<QuestBar after="초" minutes={0.05} onEnd={onEnd} />);
  await pass(10);
  await pass(5000);
  expect(onEnd).toHaveBeenCalledTimes(1);
  expect(screen.getByText(words)).toBeTruthy();
});
