import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { fetchGifticonData } from './gifticonData';

const day = 86_400_000;

function untilMidnight() {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate()).getTime() + day - now.getTime();
}

/**
 * The user's vouchers, whenever the screen comes to the front and when a new day begins. A later failure leaves them as
 * they are.
 */
export function useGetGifticonData() {
  const [gifticons, setGifticons] = useState<Awaited<ReturnType<typeof fetchGifticonData>>>();
  const [isLoading, setIsLoading] = useState(true);
  const load = useCallback(async () => {
    setIsLoading(true);
    const loaded = await fetchGifticonData();
    setGifticons((before) => loaded ?? before);
    setIsLoading(false);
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
  return { gifticons, isLoading, load };
}
