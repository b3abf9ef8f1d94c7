import type { Order } from '../net/records/Order';
import { serverNow } from '../stores/serverClock';
import { timeFormatterV2 } from '../text/timeFormatterV2';
import { toEpochMs } from '../text/toKoreanTime';

const day = 86_400_000;

interface Gathering {
  createdAt?: string | null;
  restartedAt?: string | null;
}

/** A team looks for members for a day after the start or the last restart. */
export const getGatheringEndTime = ({ restartedAt, createdAt }: Gathering): number =>
  toEpochMs(restartedAt || createdAt) + day;

export const hasGatheringEnded = ({ isFinishedGathering, teamDealInfo }: Order): boolean =>
  Boolean(isFinishedGathering) ||
  (teamDealInfo ? serverNow() >= getGatheringEndTime(teamDealInfo) : false);

/** For example "23:59:58.7". */
export const getTeamDealLeftTimeText = (remaining: number): string =>
  timeFormatterV2(remaining, 100, { isEventDeal: true });
