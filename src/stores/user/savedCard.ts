import type { CardInfo } from '../../net/records/UserInfo';

/** The card that the backend has as the usual one. The user's record names the one that is charged next. */
export const savedCard: { current?: CardInfo } = {};
