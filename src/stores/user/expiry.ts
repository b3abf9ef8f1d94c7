import { BackendApis } from '../../net/BackendApis';
import type {
  AttendanceInfo,
  EnvelopeMissionInfo,
  MeetUpInfo,
  UserInfo,
} from '../../net/records/UserInfo';
import { toEpochMs, toKoreanTime } from '../../text/toKoreanTime';
import { readServerClock, serverNow } from '../serverClock';

const oneDayMs = 24 * 60 * 60 * 1000;

/** A period without a date (`null`, `undefined` or '') never ends. */
const endTimeOf = (date: string | Date | null | undefined) =>
  date ? toEpochMs(date) : Number.POSITIVE_INFINITY;

/** A streak is over if a day was missed, or after 28 days. */
export function isAttendanceOver({ startedAt, attendanceNumber }: AttendanceInfo, now: Date) {
  const days = toKoreanTime(now).daysSince(toKoreanTime(startedAt));
  return days > attendanceNumber || (days === 28 && attendanceNumber === 28);
}

export const isEnvelopeMissionOver = ({ startedAt }: EnvelopeMissionInfo, now: Date) =>
  now.getTime() - endTimeOf(startedAt) >= oneDayMs;

export function isMeetUpOver(
  { meetUpCompleted, meetUpEndsAt, cancelGatheringAt }: MeetUpInfo,
  now: Date,
) {
  return endTimeOf(meetUpCompleted ? meetUpEndsAt : cancelGatheringAt) < now.getTime();
}

/** Returns `undefined` for expired data. Calls `deleteOnBackend` only if the server's clock confirms the expiry. */
function unlessOver<Part>(
  part: Part | undefined,
  isOver: (part: Part, now: Date) => boolean,
  deleteOnBackend: (part: Part) => unknown,
): Part | undefined {
  if (!part || !isOver(part, new Date(serverNow()))) return part;
  readServerClock().then((now) => {
    if (now && isOver(part, new Date(now))) deleteOnBackend(part);
  });
  return undefined;
}

export const deleteExpired = (record: UserInfo): UserInfo => ({
  ...record,
  attendanceInfo: unlessOver(record.attendanceInfo, isAttendanceOver, ({ attendanceId }) =>
    BackendApis.deleteAttendance(attendanceId),
  ),
  envelopeMissionInfo: unlessOver(
    record.envelopeMissionInfo,
    isEnvelopeMissionOver,
    ({ envelopeMissionId }) => BackendApis.deleteUserEnvelopeMission(envelopeMissionId),
  ),
  meetUpInfo: unlessOver(record.meetUpInfo, isMeetUpOver, () => BackendApis.deleteMeetUp()),
});
