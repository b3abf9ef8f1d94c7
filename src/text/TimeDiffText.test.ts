import { TimeDiffText } from './TimeDiffText';

const minute = 60_000;
const day = 1440 * minute;

test.each([
  ['that has just passed', '0분 전', 0],
  ['half a minute ago', '1분 전', minute / 2],
  ['59.5 minutes ago', '1시간 전', 59.5 * minute],
  ['a day ago', '1일 전', day],
  ['29 days ago', '4주 전', 29 * day],
  ['30 days ago', '1달 전', 30 * day],
  ['364 days ago', '12달 전', 364 * day],
  ['365 days ago', '1년 전', 365 * day],
  ['45 seconds ahead', '1분 후', -45_000],
])('a time %s is shown as "%s"', (_label, text, ago) => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  expect(TimeDiffText(new Date(Date.now() - ago))).toBe(text);
});
