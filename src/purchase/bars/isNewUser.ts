import type { UserInfo } from '../../net/records/UserInfo';
import { serverNow } from '../../stores/serverClock';
import { toEpochMs } from '../../text/toKoreanTime';

const week = 604_800_000;

/** Users are new in the first week after signing up, until they buy something. Guests are new users, too. */
export const isNewUser = ({ isPayedUser, registeredAt }: Partial<UserInfo>, now = serverNow()) =>
  !isPayedUser && (!registeredAt || toEpochMs(registeredAt) > now - week);
