/*
 * Keeps the voucher groups in the state of the screen and reloads them on focus, after midnight
 * and on `retry`. A failed load sets only the flag, so vouchers from an earlier load remain
 * available.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { rolloverDelayMs, serverNow } from '../../stores/serverClock';
import { toKoreanTime } from '../../text/toKoreanTime';
import { fetchGifticonData } from './gifticonData';

/**
 * At 23:00 in Korea this is one hour. It uses the server's clock, so a wrong clock on the phone
 * doesn't shift it.
 */
const untilMidnight = () =>
  toKoreanTime(serverNow()).startOfDay().add(1, 'day').valueOf() - serverNow();

type Gifticons = NonNullable<Awaited<ReturnType<typeof fetchGifticonData>>>;

/** Loads the user's vouchers whenever the screen gets focus, and at midnight in Korea while the screen is focused. */
export function useGetGifticonData() {
  const [gifticons, setGifticons] = useState<Gifticons>();
  const [hasFailed, setHasFailed] = useState(false);
  const load = useCallback(async () => {
    setHasFailed(false);
    const loaded = await fetchGifticonData();
    if (loaded) setGifticons(loaded);
    else setHasFailed(true);
  }, []);
  useFocusEffect(
    useCallback(() => {
      // Each run replaces the timer, so the cleanup on blur cancels the latest one.
      let timer: ReturnType<typeof setTimeout>;
      const loadDaily = () => {
        load();
        timer = setTimeout(loadDaily, untilMidnight() + rolloverDelayMs);
      };
      loadDaily();
      return () => clearTimeout(timer);
    }, [load]),
  );
  return { gifticons, hasFailed, retry: load };
}
