import { useCallback, useEffect, useRef, useState } from 'react';
import type { WebViewProps } from '../platform/WebView';

/** After this time, a page that has started to load is shown, and any other page counts as failed. */
const timeoutMs = 20_000;

/**
 * Tracks whether a page is loading, shown or failed. An HTTP status of `minErrorStatus` or higher counts as a failure.
 * Spread `events` over the web view, and use `number` as its `key`.
 */
export function usePageLoad(pageUrl: string, minErrorStatus = 400) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const [visit, setVisit] = useState({ pageUrl, uri: pageUrl, number: 0 });
  const hasStartedLoading = useRef(false);
  /** The latest URL of the page, after any links that the user has followed. */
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
  /** Opens a new web view at the URL that the user has reached. */
  const reopen = () =>
    open((lastLocation.current.pageUrl === pageUrl && lastLocation.current.uri) || pageUrl);

  const events: WebViewProps = {
    onLoadStart: ({ nativeEvent: { url } }) => {
      hasStartedLoading.current = true;
      lastLocation.current = { pageUrl, uri: url };
    },
    onLoad: ({ nativeEvent: { url } }) => {
      // Android also calls this for a page that fails to load, before `onError`. Stores the URL, so that a retry opens
      // that page.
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
