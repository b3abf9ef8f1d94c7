import { BackendApis } from '../../net/BackendApis';
import { toEpochMs } from '../../text/toKoreanTime';

const newcomerMinutes = 3 * 24 * 60;
const scratchMinutes = 2 * 60;

export interface RewardCountdown {
  startedAt: string;
  minutes: number;
  textBefore?: string;
  textAfter: string;
}

const isOpen = (startedAt: string, minutes: number, now: string | number) =>
  toEpochMs(startedAt) + minutes * 60_000 > toEpochMs(now);

/** Returns "over" after the reward's time limit, and `undefined` if the reward has no limit or the request fails. */
export async function loadRewardCountdown(
  grovioRewardType: string,
): Promise<RewardCountdown | 'over' | undefined> {
  const now = (await BackendApis.getCurrentDate())?.data;
  if (!now) return undefined;
  if (grovioRewardType === 'newbieWater') {
    const startedAt = (await BackendApis.getGrovioUserData())?.data?.createdAt;
    if (startedAt && !isOpen(startedAt, newcomerMinutes, now)) return 'over';
    if (startedAt)
      return {
        startedAt,
        minutes: newcomerMinutes,
        textBefore: '이벤트 종료까지 ',
        textAfter: ' 남았어요!',
      };
  }
  if (grovioRewardType === 'secretScratch') {
    const history = (await BackendApis.getGrovioSecretScratchHistory())?.data;
    const latestScratch = history?.secretScratchHistory?.at(-1);
    if (latestScratch && !isOpen(latestScratch.createdAt, scratchMinutes, now)) return 'over';
    if (latestScratch) {
      const water = Number(latestScratch.prize) * Number(latestScratch.multiply);
      return {
        startedAt: latestScratch.createdAt,
        minutes: scratchMinutes,
        textAfter: ` 안에 구매하면 💧${water}g 획득!`,
      };
    }
  }
}
