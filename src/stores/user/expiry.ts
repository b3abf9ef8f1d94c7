import type { AttendanceInfo, EnvelopeMissionInfo, MeetUpInfo } from '../../net/records/UserInfo';
import { toEpochMs, toKoreanTime } from '../../text/toKoreanTime';

const oneDayMs = 24 * 60 * 60 * 1000;

/** A missing date never counts as passed, however the backend writes that there is none. */
const endTimeOf = (date: string | Date | null | undefined) =>
  date ? toEpochMs(date) : Number.POSITIVE_INFINITY;

/** A streak lasts while no day was left out; after the 28th it begins anew. */
export function isAttendanceOver({ startedAt, attendanceNumber }: AttendanceInfo, now: Date) {
  const days = toKoreanTime(now).daysSince(toKoreanTime(startedAt));
  return days > attendanceNumber || (days === 28 && attendanceNumber === 28);
}

export const isEnvelopeMissionOver = ({ startedAt }: EnvelopeMissionInfo, now: Date) =>
  now.getTime() - endTimeOf(startedAt) >= oneDayMs;

/** A meet-up that came about ends at one time, one that still gathers members is given up at another. */
export function isMeetUpOver(
  { meetUpCompleted, meetUpEndsAt, cancelGatheringAt }: MeetUpInfo,
  now: Date,
) {
  return endTimeOf(meetUpCompleted ? meetUpEndsAt : cancelGatheringAt) < now.getTime();
}
