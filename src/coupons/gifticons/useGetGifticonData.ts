import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { fetchGifticonData } from './gifticonData';

const day = 86_400_000;

function untilMidnight() {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate()).getTime() + day - now.getTime();
}

type Gifticons = NonNullable<Awaited<ReturnType<typeof fetchGifticonData>>>;

/** The user's vouchers, whenever the screen comes to the front and when a new day begins. */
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
      let timer: ReturnType<typeof setTimeout>;
      const loadDaily = () => {
        load();
        timer = setTimeout(loadDaily, untilMidnight());
      };
      loadDaily();
      return () => clearTimeout(timer);
    }, [load]),
  );
  return { gifticons, hasFailed, retry: load };
}
