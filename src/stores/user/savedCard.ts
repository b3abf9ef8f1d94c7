import type { CardInfo } from '../../net/records/UserInfo';

/**
 * The default card that the backend has. For the next purchase, the app charges `representativeCardInfo` of the user's
 * record.
 */
export const savedCard: { current?: CardInfo } = {};
