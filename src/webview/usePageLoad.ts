import { useCallback, useEffect, useRef, useState } from 'react';
import type { WebViewProps } from '../platform/WebView';

/** How long a page may take, in milliseconds, before its visitor gets a way out. */
const timeoutMs = 20_000;

/**
 * One visit of a page, from the first request to what the visitor sees: whether it still loads, is there or has failed. A
 * status from `failsFrom` on is a failure. Spread the events over the web view, and give it the number as its key.
 */
export function usePageLoad(address: string, failsFrom = 400) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const [visit, setVisit] = useState({ of: address, uri: address, number: 0 });
  const hasArrived = useRef(false);
  /** Where the visitor has got to. */
  const place = useRef({ of: address, uri: '' });
  const refusedAddress = useRef('');

  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(() => setState(hasArrived.current ? 'shown' : 'failed'), timeoutMs);
    return () => clearTimeout(timer);
  }, [state]);

  const startAgain = useCallback(() => {
    hasArrived.current = false;
    refusedAddress.current = '';
    setState('loading');
  }, []);

  /** Opens this address in a new web view. */
  const open = (uri: string) => {
    startAgain();
    setVisit({ of: address, uri, number: visit.number + 1 });
  };
  /** Opens the page anew where the visitor was. */
  const resume = () => open((place.current.of === address && place.current.uri) || address);

  const events: WebViewProps = {
    onLoadStart: ({ nativeEvent: { url } }) => {
      hasArrived.current = true;
      place.current = { of: address, uri: url };
    },
    onLoad: ({ nativeEvent: { url } }) => {
      // Before a page that does not come, nothing else tells where that was to be.
      place.current = { of: address, uri: url };
      if (url !== refusedAddress.current) setState('shown');
    },
    onHttpError: ({ nativeEvent: { statusCode, url } }) => {
      if (statusCode < failsFrom) return;
      refusedAddress.current = url;
      setState('failed');
    },
    onError: () => setState('failed'),
    onGone: resume,
  };

  return {
    state,
    /** The page says itself that it is there. */
    show: useCallback(() => setState('shown'), []),
    /** The same web view loads once more. */
    startAgain,
    open,
    resume,
    // The owner's next address goes before one that was opened here.
    uri: visit.of === address ? visit.uri : address,
    number: visit.number,
    events,
  };
}
