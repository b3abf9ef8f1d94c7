import type { TeamDealInfo } from '../net/records/Order';

/** Also uses `membersNum`, because `membersInfo` may contain only the first members of a large team. */
export const getMemberCount = ({
  membersInfo = [],
  membersNum,
}: Partial<TeamDealInfo> = {}): number => Math.max(membersNum || 1, membersInfo.length);
