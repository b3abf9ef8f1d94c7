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
   * Called if the system has ended the page's process to free memory, once the app is in the foreground. Has to mount a
   * new web view with another `key`. By default, the source is loaded again.
   */
  onProcessKilled?: () => void;
}

/**
 * Shows a web page. HTML whose `baseUrl` isn't one of our origins has no access to the storage of our pages, because it
 * may come from a seller.
 *
 * Geolocation is off, because otherwise any website could read the position once the app has the permission. Our own
 * pages request the position from the app.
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
      // On a busy phone, `shouldStartLoad` may decide too late that a URL belongs to another app. The web view then
      // tries to load the URL as a page, which fails and replaces the page that the user was on. `onLoadStart` goes
      // back to that page. `onError` comes too early for this, because the page is still open then, and going back
      // would leave it. The screen gets no events for such a URL, except an error if going back is impossible.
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
        // Not reloaded automatically, because the page might crash again and again, and all other web views with it.
        if (didCrash) onError?.(event as never);
      }}
      onShouldStartLoadWithRequest={(request) =>
        shouldStartLoad(request, { originWhitelist, onShouldStartLoadWithRequest })
      }
      // `shouldStartLoad` checks the real whitelist. The package would open other URLs only if it finds an app for
      // them, and Android hides most apps.
      originWhitelist={['*']}
    />
  );
}
