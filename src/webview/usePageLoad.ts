import { useCallback, useEffect, useRef, useState } from 'react';
import type { WebViewProps } from '../platform/WebView';

/**
 * After this time, a slow page is shown even if it is incomplete. If the page hasn't started to load, it counts as
 * failed.
 */
const timeoutMs = 20_000;

/** Pass `events` to the web view, and `number` as its `key`. */
export function usePageLoad(pageUrl: string, minErrorStatus = 400) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const [visit, setVisit] = useState({ pageUrl, uri: pageUrl, number: 0 });
  const hasStartedLoading = useRef(false);
  /** The latest URL of the page. */
  const lastLocation = useRef({ pageUrl, uri: '' });
  const failedUrl = useRef('');

  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(
      () => setState(hasStartedLoading.current ? 'shown' : 'failed'),
      timeoutMs,
    );
    return () => clearTimeout(timer);
  }, [state]);

  const restart = useCallback(() => {
    hasStartedLoading.current = false;
    failedUrl.current = '';
    setState('loading');
  }, []);

  const open = (uri: string) => {
    restart();
    setVisit({ pageUrl, uri, number: visit.number + 1 });
  };
  const reopen = () =>
    open((lastLocation.current.pageUrl === pageUrl && lastLocation.current.uri) || pageUrl);

  const events: WebViewProps = {
    onLoadStart: ({ nativeEvent: { url } }) => {
      hasStartedLoading.current = true;
      lastLocation.current = { pageUrl, uri: url };
    },
    onLoad: ({ nativeEvent: { url } }) => {
      lastLocation.current = { pageUrl, uri: url };
      if (url !== failedUrl.current) setState('shown');
    },
    onHttpError: ({ nativeEvent: { statusCode, url } }) => {
      if (statusCode < minErrorStatus) return;
      failedUrl.current = url;
      setState('failed');
    },
    onError: () => setState('failed'),
    onProcessKilled: reopen,
  };

  return {
    state,
    /** Shows the page at once. Call this function when the page reports that it is ready. */
    show: useCallback(() => setState('shown'), []),
    /**
     * Returns to the loading state. Call this function before the same web view reloads, or goes back from a failed
     * page.
     */
    restart,
    open,
    reopen,
    // A new `pageUrl` replaces the URL of the last `open` call.
    uri: visit.pageUrl === pageUrl ? visit.uri : pageUrl,
    number: visit.number,
    events,
  };
}
