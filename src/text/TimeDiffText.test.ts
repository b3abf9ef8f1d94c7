import { TimeDiffText } from './TimeDiffText';

const minute = 60_000;
const day = 1440 * minute;

test.each([
  [0, '0분 전'],
  [minute / 2, '1분 전'],
  [59.5 * minute, '1시간 전'],
  [day, '1일 전'],
  [29 * day, '4주 전'],
  [30 * day, '1달 전'],
  [364 * day, '12달 전'],
  [365 * day, '1년 전'],
  [-45_000, '1분 후'],
])('%d ms ago is shown as "%s"', (ago, text) => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  expect(TimeDiffText(new Date(Date.now() - ago))).toBe(text);
});
