import { useCallback, useEffect, useRef, useState } from 'react';
import type { WebViewProps } from '../platform/WebView';

/** How long a page may take, in milliseconds, before its visitor gets a way out. */
const timeoutMs = 20_000;

/**
 * One visit of a page, from the first request to what the visitor sees: whether it still loads, is there or has failed. A
 * status from `minErrorStatus` on is a failure. Spread the events over the web view, and give it the number as its key.
 */
export function usePageLoad(pageUrl: string, minErrorStatus = 400) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const [visit, setVisit] = useState({ pageUrl, uri: pageUrl, number: 0 });
  const hasStartedLoading = useRef(false);
  /** Where the visitor has got to. */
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

  /** Opens this address in a new web view. */
  const open = (uri: string) => {
    restart();
    setVisit({ pageUrl, uri, number: visit.number + 1 });
  };
  /** Opens the page anew where the visitor was. */
  const reopen = () =>
    open((lastLocation.current.pageUrl === pageUrl && lastLocation.current.uri) || pageUrl);

  const events: WebViewProps = {
    onLoadStart: ({ nativeEvent: { url } }) => {
      hasStartedLoading.current = true;
      lastLocation.current = { pageUrl, uri: url };
    },
    onLoad: ({ nativeEvent: { url } }) => {
      // Before a page that does not come, nothing else tells where that was to be.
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
    /** The page says itself that it is there. */
    show: useCallback(() => setState('shown'), []),
    /** The same web view loads once more. */
    restart,
    open,
    reopen,
    // The owner's next address goes before one that was opened here.
    uri: visit.pageUrl === pageUrl ? visit.uri : pageUrl,
    number: visit.number,
    events,
  };
}
