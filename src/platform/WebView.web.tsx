import { useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import { allowLoadOrOpenOutside } from './allowLoadOrOpenOutside';
import { FramedPage, type PageReport } from './browser/FramedPage';
import { FrameHistory, pressBackKey } from './browser/guardedHistory';
import { openOutside } from './links';
import type * as Android from './WebView';

type Source = { uri?: string; headers?: Record<string, string>; html?: string; baseUrl?: string };

/** Iframes can't send custom headers, so a cookie carries the headers to the local backend. */
function setHeadersCookie({ uri = '', headers }: Source) {
  const url = new URL(uri, window.location.href);
  if (!headers || url.hostname !== window.location.hostname) return;
  const value = encodeURIComponent(JSON.stringify(headers));
  // biome-ignore lint/suspicious/noDocumentCookie: `cookieStore` would set the cookie after the page's request
  document.cookie = `web-view-headers=${value}; path=${url.pathname}; max-age=10; samesite=strict`;
}

/** Adds the script that connects a framed page to the app. */
const withPageScript = ({ html, baseUrl }: Source) =>
  `<script src="${window.location.origin}/__page.js"></script>${baseUrl ? `<base href="${baseUrl}">` : ''}${html}`;

/** Returns the HTTP status of a page, or 0 if the page can't be loaded. */
async function fetchStatus(url: string): Promise<number> {
  const [timing] = performance.getEntriesByName(url).slice(-1) as PerformanceResourceTiming[];
  if (timing?.responseStatus) return timing.responseStatus;
  // Only pages of the same origin reveal their status. The local backend's pages are available at the app's origin,
  // too.
  const { hostname, pathname, search } = new URL(url);
  const isLocal = hostname === window.location.hostname;
  return fetch(isLocal ? pathname + search : url, { mode: 'no-cors' }).then(
    ({ status }) => status || 200,
    () => 0,
  );
}

function isCovered(frame: Element) {
  const dialog = [...document.querySelectorAll('[aria-modal]')].at(-1);
  return frame.closest('[inert]') !== null || dialog?.contains(frame) === false;
}

function Frame({ ref, source, ...props }: Android.WebViewProps) {
  const { uri, html, baseUrl } = source as Source;
  const hasNoOrigin = html !== undefined && !isAllowedOrigin(baseUrl ?? '');
  const frame = useRef<HTMLIFrameElement>(null);
  const page = useRef<FramedPage>(null);
  const latestProps = useRef(props);
  latestProps.current = props;
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new source mounts a new frame
  useLayoutEffect(() => {
    const element = frame.current!;
    const emptyEvent = { title: '', canGoBack: false, canGoForward: false, lockIdentifier: 0 };
    const history = new FrameHistory();
    let hasReported = false;

    const reportLoading = (report: object, loading: boolean) => {
      const nativeEvent = { ...emptyEvent, ...report, loading, navigationType: 'other' };
      const { onLoadStart, onLoad, onLoadEnd, onNavigationStateChange } = latestProps.current;
      if (loading) onLoadStart?.({ nativeEvent } as never);
      else {
        onLoad?.({ nativeEvent } as never);
        onLoadEnd?.({ nativeEvent } as never);
      }
      onNavigationStateChange?.(nativeEvent as never);
    };

    const handleReport = (report: PageReport) => {
      const nativeEvent = { ...emptyEvent, ...report, loading: false };
      const { injectedJavaScript, onLoadStart, onMessage, onNavigationStateChange } =
        latestProps.current;
      hasReported = true;
      const hasReturned =
        !hasNoOrigin && report.entry && history.follow(report.entry, report.hasReplaced);
      // Foreign web pages must not close other screens of the app.
      const canPressBackKey = !hasNoOrigin && (isAllowedOrigin(report.url) || !isCovered(element));
      switch (report.webView) {
        case 'started':
          // The back button must close the covering screen, not navigate the page below.
          if (hasReturned && canPressBackKey && isCovered(element)) {
            window.history.forward();
            pressBackKey();
          }
          return reportLoading(report, true);
        case 'loaded':
          if (injectedJavaScript) framedPage.injectJavaScript(injectedJavaScript);
          setState('shown');
          return reportLoading(report, false);
        case 'moved':
          // Android's web view also calls `onLoadStart` for navigation within a page.
          onLoadStart?.({ nativeEvent } as never);
          return onNavigationStateChange?.(nativeEvent as never);
        case 'asked':
          return (
            allowLoadOrOpenOutside(
              { ...emptyEvent, ...report, url: report.target! } as never,
              latestProps.current,
            ) && framedPage.sendCommand('load', report.target)
          );
        case 'opened':
          return latestProps.current.onOpenWindow
            ? latestProps.current.onOpenWindow({
                nativeEvent: { targetUrl: report.target! },
              } as never)
            : openOutside(report.target!);
        case 'message':
          return onMessage?.({ nativeEvent } as never);
        case 'backKey':
          return canPressBackKey && pressBackKey();
      }
    };

    const handleSilence = async () => {
      const status = uri ? await fetchStatus(element.src) : 200;
      // If the user has followed a link, the page's URL is unknown, because `src` doesn't change.
      const url = hasReported ? '' : element.src;
      const nativeEvent = { ...emptyEvent, url, loading: false, description: '' };
      reportLoading(nativeEvent, true);
      if (status === 0) {
        // Unlike Android, doesn't call `onLoad` for a page that can't be loaded.
        const event = { nativeEvent: { ...nativeEvent, code: -1 } } as never;
        latestProps.current.onError?.(event);
        latestProps.current.onLoadEnd?.(event);
        return setState('failed');
      }
      if (status >= 400) {
        latestProps.current.onHttpError?.({
          nativeEvent: { ...nativeEvent, statusCode: status },
        } as never);
      }
      setState('shown');
      reportLoading(nativeEvent, false);
    };

    const framedPage = new FramedPage(element, handleReport, handleSilence);
    page.current = framedPage;
    if (uri) {
      setHeadersCookie(source as Source);
      element.src = uri;
    } else {
      element.srcdoc = withPageScript(source as Source);
    }
    return () => {
      framedPage.close();
      history.forget();
    };
  }, []);
  useImperativeHandle(ref, () => page.current!, []);

  const {
    javaScriptEnabled = true,
    startInLoadingState,
    renderLoading,
    renderError,
    style,
    containerStyle,
  } = props;
  return (
    <View style={[styles.container, containerStyle]}>
      <View style={[styles.container, styles.page, style]}>
        <iframe
          ref={frame}
          title="웹페이지"
          name={JSON.stringify({
            userAgent: props.userAgent,
            firstScript: props.injectedJavaScriptBeforeContentLoaded,
          })}
          // The HTML may come from a seller and must not access the app.
          sandbox={hasNoOrigin ? (javaScriptEnabled ? 'allow-scripts' : '') : undefined}
          allow={hasNoOrigin ? undefined : 'autoplay; clipboard-write'}
          style={{ border: 0, width: '100%', height: '100%' }}
        />
      </View>
      {state === 'loading' && startInLoadingState ? renderLoading?.() : null}
      {state === 'failed' ? renderError?.(undefined, -1, '') : null}
    </View>
  );
}

export const WebView: typeof Android.WebView = (props) => {
  const { uri, html } = (props.source ?? { html: '' }) as Source;
  return <Frame key={uri ?? html} {...props} />;
};

const styles = StyleSheet.create({
  container: { flex: 1, overflow: 'hidden' },
  page: { backgroundColor: '#FFFFFF' },
});
