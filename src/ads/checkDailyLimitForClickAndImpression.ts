import { readStored, writeStored } from '../platform/storage';

interface AdDailyCount {
  /** When the first event of the day happened. */
  date: string;
  count: number;
}

export const generateEventKey = (eventType: string, adId: string | number, placement: string) =>
  `ad_event_${eventType}_${adId}_${placement}`;

function parseDailyCount(stored: string | null): AdDailyCount | undefined {
  if (!stored) return undefined;
  try {
    return JSON.parse(stored);
  } catch {
    // Earlier versions stored only the time, and allowed one event per day.
    return { date: stored, count: Number.MAX_SAFE_INTEGER };
  }
}

/** Returns whether the event is within the ad's daily limit. If so, counts the event. */
export async function checkDailyLimitForClickAndImpression(
  eventType: string,
  adId: string | number,
  placement: string,
  limit = 0,
): Promise<boolean> {
  const key = generateEventKey(eventType, adId, placement);
  const now = new Date();
  try {
    const stored = parseDailyCount(await readStored(key));
    const isFromToday = stored && new Date(stored.date).toDateString() === now.toDateString();
    const dailyCount = isFromToday ? stored : { date: now.toISOString(), count: 0 };
    if (limit && dailyCount.count >= limit) return false;
    await writeStored(key, JSON.stringify({ ...dailyCount, count: dailyCount.count + 1 }));
  } catch {
    // If the storage fails, there is no limit.
  }
  return true;
}
