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
   * The system has ended the page's process to free memory, mostly while the app was in the background. This is called
   * once the app is in the foreground again, to mount a new web view with another `key`. By default, the source is
   * loaded again.
   */
  onProcessKilled?: () => void;
}

/**
 * Shows a web page. HTML without one of our origins as its `baseUrl` may be a seller's: it has no access to the storage
 * and services of our pages. Geolocation is off, because otherwise any website could read the position once the app has
 * the permission. Our own pages request it from the app.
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
      // loads the URL as a page, which fails and replaces the page that the user was on. So go back to that page, but
      // only in `onLoadStart`, which comes last: during `onError` it is still open, and going back would leave it. The
      // screen isn't told of such a URL, except by `onError` if there is no way back.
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
        // No automatic reload: the page might crash again and again, and all other web views with it.
        if (didCrash) onError?.(event as never);
      }}
      onShouldStartLoadWithRequest={(request) =>
        shouldStartLoad(request, { originWhitelist, onShouldStartLoadWithRequest })
      }
      // `shouldStartLoad` checks the whitelist instead. The package would first ask whether an app for the URL is
      // installed, and Android hides most apps.
      originWhitelist={['*']}
    />
  );
}
