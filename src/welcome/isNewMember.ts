import type { UserInfo } from '../net/records/UserInfo';
import { serverNow } from '../stores/serverClock';
import { toEpochMs } from '../text/toKoreanTime';

const newForDays = 5;

/** Returns `undefined` if the user never registered. */
export function isNewMember({ registeredAt }: UserInfo): boolean | undefined {
  const registered = toEpochMs(registeredAt);
  if (Number.isNaN(registered)) return undefined;
  const limit = new Date(serverNow());
  limit.setDate(limit.getDate() - newForDays);
  return registered > limit.getTime();
}
