import type { CardInfo } from '../../net/records/UserInfo';

/**
 * The default card on the backend. The app charges `representativeCardInfo` of the user's record, which may be another
 * card chosen for the current purchase.
 */
export const savedCard: { current?: CardInfo } = {};
