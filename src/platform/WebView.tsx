import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type WebViewProps as SystemProps, WebView as SystemWebView } from 'react-native-webview';
import { runInForeground } from './appState';
import { isExternalAppUrl, shouldStartLoad } from './shouldStartLoad';

export type { WebViewMessageEvent, WebViewNavigation } from 'react-native-webview';

export type WebViewHandle = Pick<
  SystemWebView,
  'postMessage' | 'injectJavaScript' | 'reload' | 'goBack' | 'goForward' | 'stopLoading'
>;

export interface WebViewProps extends Omit<SystemProps, 'onRenderProcessGone'> {
  ref?: Ref<WebViewHandle>;
  /**
   * Called if the system has ended the page's process to free memory, as soon as the app is in the foreground. The
   * callback has to mount a new web view with another `key`. By default, the source is loaded again.
   */
  onProcessKilled?: () => void;
}

/**
 * Shows a web page. HTML from a seller must not have one of our origins as its `baseUrl`. Otherwise it could read the
 * storage of our pages.
 *
 * Geolocation is off. Otherwise any website could read the position once the app has the permission. Our own pages
 * request the position from the app.
 */
export function WebView({
  ref,
  onProcessKilled,
  onError,
  onLoadStart,
  onLoad,
  onNavigationStateChange,
  originWhitelist,
  onShouldStartLoadWithRequest,
  ...props
}: WebViewProps) {
  const [endReason, setEndReason] = useState<'taken away' | 'crashed'>();
  const reopen = useRef(() => {});
  reopen.current = onProcessKilled ?? (() => setEndReason(undefined));
  useEffect(
    () => (endReason === 'taken away' ? runInForeground(() => reopen.current()) : undefined),
    [endReason],
  );
  const view = useRef<SystemWebView>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new web view replaces one whose process has ended
  useImperativeHandle(ref, () => view.current!, [endReason]);
  // A web view can't be used after its process has ended.
  if (endReason) return null;
  return (
    <SystemWebView
      ref={view}
      {...props}
      geolocationEnabled={false}
      // On a busy phone, the web view may start to load a URL of another app before `shouldStartLoad` has refused the
      // URL. The load fails and replaces the current page. `onLoadStart` then goes back to that page. In `onError`,
      // going back would be too early, because the page is still open then. The screen gets no events for such a URL,
      // except an error if going back is impossible.
      onError={(event) => {
        if (isExternalAppUrl(event.nativeEvent.url)) event.preventDefault();
        else onError?.(event);
      }}
      onLoad={(event) => {
        if (!isExternalAppUrl(event.nativeEvent.url)) onLoad?.(event);
      }}
      onLoadStart={(event) => {
        const { url, canGoBack } = event.nativeEvent;
        if (!isExternalAppUrl(url)) onLoadStart?.(event);
        else if (canGoBack) view.current?.goBack();
        else onError?.(event as never);
      }}
      onNavigationStateChange={(location) => {
        if (!isExternalAppUrl(location.url)) onNavigationStateChange?.(location);
      }}
      onRenderProcessGone={(event) => {
        const { didCrash } = event.nativeEvent;
        setEndReason(didCrash ? 'crashed' : 'taken away');
        // Not reloaded automatically, because the page might crash again, together with all other web views.
        if (didCrash) onError?.(event as never);
      }}
      onShouldStartLoadWithRequest={(request) =>
        shouldStartLoad(request, { originWhitelist, onShouldStartLoadWithRequest })
      }
      // Allows all URLs, because `shouldStartLoad` checks the real whitelist. The package's own check doesn't find most
      // apps, because Android hides them.
      originWhitelist={['*']}
    />
  );
}
