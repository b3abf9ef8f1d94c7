import { isAttendanceOver, isEnvelopeMissionOver, isMeetUpOver } from './expiry';

const now = new Date('2026-05-29T00:30:00+09:00');
const before = (hours: number) => new Date(now.getTime() - hours * 3_600_000).toISOString();

test.each([
  ['continues after three days with three visits', 72, 3, false],
  ['ends after three days with two visits', 72, 2, true],
  ['counts calendar days, not periods of 24 hours', 1, 0, true],
  ['ends after 28 days with 28 visits', 28 * 24, 28, true],
  ['ends after 28 days with 27 visits', 28 * 24, 27, true],
])('a check-in streak %s', (_label, hours, attendanceNumber, isOver) => {
  const streak = { attendanceId: '1', startedAt: before(hours), attendanceNumber };
  expect(isAttendanceOver(streak, now)).toBe(isOver);
});

test.each([
  [23, false],
  [24, true],
  [25, true],
])('after %s hours, `isEnvelopeMissionOver` returns %s', (hours, isOver) => {
  const mission = { envelopeMissionId: '1', accumulatedAmount: 100, startedAt: before(hours) };
  expect(isEnvelopeMissionOver(mission, now)).toBe(isOver);
});

test.each([
  [
    'returns `true` after `meetUpEndsAt` if the meet-up has enough members',
    { meetUpCompleted: true, meetUpEndsAt: before(1) },
    true,
  ],
  [
    'ignores `cancelGatheringAt` if the meet-up has enough members',
    { meetUpCompleted: true, cancelGatheringAt: before(1) },
    false,
  ],
  [
    'ignores `meetUpEndsAt` if the meet-up needs more members',
    { cancelGatheringAt: before(-1), meetUpEndsAt: before(1) },
    false,
  ],
  [
    'returns `true` after `cancelGatheringAt` if the meet-up needs more members',
    { cancelGatheringAt: before(1) },
    true,
  ],
  ['returns `false` without an end time', {}, false],
  [
    'returns `false` if the end time is `null`',
    { meetUpCompleted: true, meetUpEndsAt: null },
    false,
  ],
])('`isMeetUpOver` %s', (_label, dates, isOver) => {
  expect(isMeetUpOver({ _id: '1', membersInfo: [], ...dates } as never, now)).toBe(isOver);
});
