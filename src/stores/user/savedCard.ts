import type { CardInfo } from '../../net/records/UserInfo';

/** The default card on the backend. The current purchase may use another card. */
export const savedCard: { current?: CardInfo } = {};
