import { useEffect, useState } from 'react';
import { currentAppState, onAppStateChange } from './appState';
import { backoffDelay } from './backoffDelay';
import { notifyReconnect, onNextReconnect } from './connection';
import { prefetchPicture } from './prefetchPicture';

const firstBackoffMs = 5000;

/** Retries failed images with backoff, and immediately when the app returns to the foreground or is online again. */
export function usePictureRetry(url: string | null | undefined) {
  const [failedUrl, setFailedUrl] = useState<string>();
  const hasFailed = Boolean(url) && url === failedUrl;
  useEffect(() => {
    if (!hasFailed || !url) return;
    let timer: ReturnType<typeof setTimeout>;
    let failures = 0;
    let restarts = 0;
    let isStopped = false;
    const scheduleRetry = () => {
      clearTimeout(timer);
      failures++;
      timer = setTimeout(
        () => {
          // Listens again only now, because after a reconnect each loaded image would trigger a retry of the others.
          onNextReconnect(retryNow);
          retry();
        },
        backoffDelay(failures, firstBackoffMs),
      );
    };
    const retry = async () => {
      const isLoaded = currentAppState() !== 'background' && (await prefetchPicture(url));
      if (isStopped) return;
      if (!isLoaded) return scheduleRetry();
      stopRetrying();
      // Makes other failed images retry, too.
      notifyReconnect();
    };
    const retryNow = () => {
      // Starts the backoff again, because the first request after a reconnect or a resume may still fail. Each time from
      // a longer delay: if one service is down, every request to another service counts as a reconnect.
      failures = restarts++;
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
      // Forgets the failure, so that the app tries to load the image again.
      setFailedUrl((latest) => (latest === url ? undefined : latest));
    };
    scheduleRetry();
    return stopRetrying;
  }, [hasFailed, url]);
  return { hasFailed, onError: () => setFailedUrl(url ?? undefined) };
}
