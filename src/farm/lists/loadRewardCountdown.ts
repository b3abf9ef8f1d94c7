import { BackendApis } from '../../net/BackendApis';
import { timeOf } from '../../text/inKorea';

const newcomerMinutes = 3 * 24 * 60;
const scratchMinutes = 2 * 60;

/** How long a programme stays open for this user, between two texts. */
export interface RewardCountdown {
  since: string;
  minutes: number;
  before?: string;
  after: string;
}

const isOpen = (since: string, minutes: number, now: string | number) =>
  timeOf(since) + minutes * 60_000 > timeOf(now);

/** Nothing for a programme without an end, and while nobody knows it. */
export async function loadRewardCountdown(
  grovioRewardType: string,
): Promise<RewardCountdown | 'over' | undefined> {
  const now = (await BackendApis.getCurrentDate())?.data;
  if (!now) return undefined;
  if (grovioRewardType === 'newbieWater') {
    const since = (await BackendApis.getGrovioUserData())?.data?.createdAt;
    if (since && !isOpen(since, newcomerMinutes, now)) return 'over';
    if (since)
      return { since, minutes: newcomerMinutes, before: '이벤트 종료까지 ', after: ' 남았어요!' };
  }
  if (grovioRewardType === 'secretScratch') {
    const history = (await BackendApis.getGrovioSecretScratchHistory())?.data;
    const latest = history?.secretScratchHistory?.at(-1);
    if (latest && !isOpen(latest.createdAt, scratchMinutes, now)) return 'over';
    if (latest) {
      const water = Number(latest.prize) * Number(latest.multiply);
      return {
        since: latest.createdAt,
        minutes: scratchMinutes,
        after: ` 안에 구매하면 💧${water}g 획득!`,
      };
    }
  }
}
