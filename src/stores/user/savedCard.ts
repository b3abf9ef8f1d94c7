import type { CardInfo } from '../../net/records/UserInfo';

/** The default card on the backend. The next purchase is charged to `representativeCardInfo` of the user's record. */
export const savedCard: { current?: CardInfo } = {};
