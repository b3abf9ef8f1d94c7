import type { PermanentMarks } from '../../net/records/UserInfo';
import { serverNow } from '../../stores/serverClock';
import { toEpochMs } from '../../text/toKoreanTime';

const dayMs = 86_400_000;

interface Invitation {
  eventDate?: string;
  /** Time of the member's latest purchase in the program. */
  payedAt?: string | Date;
  agreedReviewExperience?: string | Date;
}

export const getReviewInvitation = (marks?: PermanentMarks) =>
  marks?.reviewExperienceInfo as Invitation | undefined;

/** Returns whether the member can take part in the review program now. */
export function isInvited(marks: PermanentMarks | undefined, now = serverNow()): boolean {
  const { eventDate, payedAt } = getReviewInvitation(marks) ?? {};
  if (!eventDate) return false;
  const invitedAt = toEpochMs(eventDate);
  const boughtAt = payedAt ? toEpochMs(payedAt) : undefined;
  return (
    invitedAt > now - 3 * dayMs &&
    invitedAt < now + dayMs &&
    (boughtAt === undefined || boughtAt > now || boughtAt < now - 6 * dayMs)
  );
}
