import type { Order } from '../net/records/Order';
import { serverNow } from '../stores/serverClock';
import { timeFormatterV2 } from '../text/timeFormatterV2';
import { toEpochMs } from '../text/toKoreanTime';

const day = 86_400_000;

interface Gathering {
  createdAt?: string | null;
  restartedAt?: string | null;
}

/** A team has a day to gather, from its last restart on. */
export const getGatheringEndTime = ({ restartedAt, createdAt }: Gathering): number =>
  toEpochMs(restartedAt || createdAt) + day;

/** A team that has not filled in its day can try once more. */
export const hasGatheringEnded = ({ isFinishedGathering, teamDealInfo }: Order): boolean =>
  Boolean(isFinishedGathering) ||
  (teamDealInfo ? serverNow() >= getGatheringEndTime(teamDealInfo) : false);

/** As "23:59:58.7". */
export const getTeamDealLeftTimeText = (remaining: number): string =>
  timeFormatterV2(remaining, 100, { isEventDeal: true });
