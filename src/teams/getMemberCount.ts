import type { TeamDealInfo } from '../net/records/Order';

/** How many buy together. Of a large team only the first ones may be listed. */
export const getMemberCount = ({
  membersInfo = [],
  membersNum,
}: Partial<TeamDealInfo> = {}): number => Math.max(membersNum || 1, membersInfo.length);
