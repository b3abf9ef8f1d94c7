import { useEffect, useState } from 'react';
import { currentAppState, onAppStateChange } from './appState';
import { backoffDelay } from './backoffDelay';
import { notifyReconnect, onNextReconnect } from './connection';
import { prefetchPicture } from './prefetchPicture';

const firstBackoffMs = 5000;

/**
 * Whether a picture could not be loaded and hasn't come since. The views ask only once for an address. So it is asked for
 * here, ever more seldom, and at once when the line or the buyer is back.
 */
export function usePictureRetry(address: string | null | undefined) {
  const [lost, setLost] = useState<string>();
  const isLost = Boolean(address) && address === lost;
  useEffect(() => {
    if (!isLost || !address) return;
    let timer: ReturnType<typeof setTimeout>;
    let failures = 0;
    let isOver = false;
    const wait = () => {
      clearTimeout(timer);
      failures++;
      timer = setTimeout(ask, backoffDelay(failures, firstBackoffMs));
    };
    const ask = async () => {
      const hasCome = currentAppState() !== 'background' && (await prefetchPicture(address));
      if (isOver) return;
      if (!hasCome) return wait();
      end();
      // Others were lost with it.
      notifyReconnect();
    };
    const askAnew = () => {
      // A line that is just back, or a phone that wakes up, may still stumble.
      failures = 0;
      ask();
    };
    const stops = [
      onNextReconnect(askAnew),
      onAppStateChange((state) => state === 'active' && askAnew()),
    ];
    const end = () => {
      isOver = true;
      clearTimeout(timer);
      for (const stop of stops) stop();
      // A reused view that shows the picture once more tries it again.
      setLost((latest) => (latest === address ? undefined : latest));
    };
    wait();
    return end;
  }, [isLost, address]);
  return { isLost, onError: () => setLost(address ?? undefined) };
}
