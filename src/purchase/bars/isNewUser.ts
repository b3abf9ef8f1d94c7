import type { UserInfo } from '../../net/records/UserInfo';
import { serverNow } from '../../stores/serverClock';
import { toEpochMs } from '../../text/toKoreanTime';

const week = 604_800_000;

/** Returns whether the user hasn't paid yet, and signed up less than a week ago or not at all. */
export const isNewUser = ({ isPayedUser, registeredAt }: Partial<UserInfo>, now = serverNow()) =>
  !isPayedUser && (!registeredAt || toEpochMs(registeredAt) > now - week);
