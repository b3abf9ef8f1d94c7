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
export function usePictureRetry(url: string | null | undefined) {
  const [failedUrl, setFailedUrl] = useState<string>();
  const hasFailed = Boolean(url) && url === failedUrl;
  useEffect(() => {
    if (!hasFailed || !url) return;
    let timer: ReturnType<typeof setTimeout>;
    let failures = 0;
    let isStopped = false;
    const scheduleRetry = () => {
      clearTimeout(timer);
      failures++;
      timer = setTimeout(retry, backoffDelay(failures, firstBackoffMs));
    };
    const retry = async () => {
      const isLoaded = currentAppState() !== 'background' && (await prefetchPicture(url));
      if (isStopped) return;
      if (!isLoaded) return scheduleRetry();
      stopRetrying();
      // Others were lost with it.
      notifyReconnect();
    };
    const retryNow = () => {
      // A line that is just back, or a phone that wakes up, may still stumble.
      failures = 0;
      retry();
    };
    const unsubscribers = [
      onNextReconnect(retryNow),
      onAppStateChange((state) => state === 'active' && retryNow()),
    ];
    const stopRetrying = () => {
      isStopped = true;
      clearTimeout(timer);
      for (const unsubscribe of unsubscribers) unsubscribe();
      // A reused view that shows the picture once more tries it again.
      setFailedUrl((latest) => (latest === url ? undefined : latest));
    };
    scheduleRetry();
    return stopRetrying;
  }, [hasFailed, url]);
  return { hasFailed, onError: () => setFailedUrl(url ?? undefined) };
}
