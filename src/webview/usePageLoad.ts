import { useCallback, useEffect, useRef, useState } from 'react';
import type { WebViewProps } from '../platform/WebView';

/**
 * After this time, a slow page is shown as far as it has loaded. A page that hasn't started to load counts as failed.
 */
const timeoutMs = 20_000;

/**
 * Tracks whether a page is loading, shown or failed. An HTTP status of `minErrorStatus` or higher counts as a failure.
 * Spread `events` over the web view, and use `number` as its `key`.
 */
export function usePageLoad(pageUrl: string, minErrorStatus = 400) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const [visit, setVisit] = useState({ pageUrl, uri: pageUrl, number: 0 });
  const hasStartedLoading = useRef(false);
  /** The page's latest URL, which changes when the user follows links. */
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

  /** Opens the URL in a new web view. */
  const open = (uri: string) => {
    restart();
    setVisit({ pageUrl, uri, number: visit.number + 1 });
  };
  /** Opens the latest URL in a new web view. */
  const reopen = () =>
    open((lastLocation.current.pageUrl === pageUrl && lastLocation.current.uri) || pageUrl);

  const events: WebViewProps = {
    onLoadStart: ({ nativeEvent: { url } }) => {
      hasStartedLoading.current = true;
      lastLocation.current = { pageUrl, uri: url };
    },
    onLoad: ({ nativeEvent: { url } }) => {
      // Android also calls this before `onError`. Stores the URL, so that a retry opens the page that has failed.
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
    /** For pages that send a message when they are ready. */
    show: useCallback(() => setState('shown'), []),
    /** For a reload in the same web view. */
    restart,
    open,
    reopen,
    // A new `pageUrl` takes precedence over a URL that was passed to `open`.
    uri: visit.pageUrl === pageUrl ? visit.uri : pageUrl,
    number: visit.number,
    events,
  };
}
