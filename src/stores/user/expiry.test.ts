import { isAttendanceOver, isEnvelopeMissionOver, isMeetUpOver } from './expiry';

const now = new Date('2026-05-29T00:30:00+09:00');
const before = (hours: number) => new Date(now.getTime() - hours * 3_600_000).toISOString();

test.each([
  ['three days ago, three visits', 72, 3, false],
  ['three days ago, two visits', 72, 2, true],
  ['late yesterday is one day ago', 1, 0, true],
  ['the 28th day', 28 * 24, 28, true],
  ['a missed day', 28 * 24, 27, true],
])('attendance: %s', (_label, hours, attendanceNumber, isOver) => {
  const streak = { attendanceId: '1', startedAt: before(hours), attendanceNumber };
  expect(isAttendanceOver(streak, now)).toBe(isOver);
});

test.each([
  [23, false],
  [24, true],
  [25, true],
])('an envelope mission after %s hours', (hours, isOver) => {
  const mission = { envelopeMissionId: '1', accumulatedAmount: 100, startedAt: before(hours) };
  expect(isEnvelopeMissionOver(mission, now)).toBe(isOver);
});

test.each([
  ['completed and ended', { meetUpCompleted: true, meetUpEndsAt: before(1) }, true],
  [
    'completed, its gathering long over',
    { meetUpCompleted: true, cancelGatheringAt: before(1) },
    false,
  ],
  ['gathering', { cancelGatheringAt: before(-1), meetUpEndsAt: before(1) }, false],
  ['gathered in vain', { cancelGatheringAt: before(1) }, true],
  ['without dates', {}, false],
  ['that never ends', { meetUpCompleted: true, meetUpEndsAt: null }, false],
])('a meet-up: %s', (_label, dates, isOver) => {
  expect(isMeetUpOver({ _id: '1', membersInfo: [], ...dates } as never, now)).toBe(isOver);
});
