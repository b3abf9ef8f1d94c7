import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { fetchGifticonData } from './gifticonData';

const day = 86_400_000;

function untilMidnight() {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate()).getTime() + day - now.getTime();
}

/** The user's vouchers, whenever the screen comes to the front and when a new day begins. */
export function useGetGifticonData() {
  const [gifticons, setGifticons] = useState<Awaited<ReturnType<typeof fetchGifticonData>>>();
  useFocusEffect(
    useCallback(() => {
      let timer: ReturnType<typeof setTimeout>;
      const load = () => {
        fetchGifticonData().then(setGifticons);
        timer = setTimeout(load, untilMidnight());
      };
      load();
      return () => clearTimeout(timer);
    }, []),
  );
  return gifticons;
}
