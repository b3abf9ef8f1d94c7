import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type WebViewProps as SystemProps, WebView as SystemWebView } from 'react-native-webview';
import { allowLoadOrOpenOutside, isExternalAppUrl } from './allowLoadOrOpenOutside';
import { runInForeground } from './appState';

export type { WebViewMessageEvent, WebViewNavigation } from 'react-native-webview';

export type WebViewHandle = Pick<
  SystemWebView,
  'postMessage' | 'injectJavaScript' | 'reload' | 'goBack' | 'goForward' | 'stopLoading'
>;

export interface WebViewProps extends Omit<SystemProps, 'onRenderProcessGone'> {
  ref?: Ref<WebViewHandle>;
  /**
   * Called after the system has ended the page's process to free memory. The web view stays blank until the callback
   * replaces or closes it.
   */
  onProcessKilled?: () => void;
}

/** Don't pass one of our origins as `baseUrl` of a seller's HTML. The HTML could read the storage of our pages. */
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: the ref must belong to the current web view
  useImperativeHandle(ref, () => view.current!, [endReason]);
  // Removes the web view, because it can't be used after its process has ended.
  if (endReason) return null;
  return (
    <SystemWebView
      ref={view}
      {...props}
      // Off, because any website could read the location once the app has the permission.
      geolocationEnabled={false}
      // Ignores errors for URLs of other apps. On a busy phone, the web view may start to load such a URL before
      // `allowLoadOrOpenOutside` refuses it.
      onError={(event) => {
        if (isExternalAppUrl(event.nativeEvent.url)) event.preventDefault();
        else onError?.(event);
      }}
      onLoad={(event) => {
        if (!isExternalAppUrl(event.nativeEvent.url)) onLoad?.(event);
      }}
      // Goes back if the web view has started to load a URL of another app. Don't move this to `onError`, where
      // `goBack` would skip a page.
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
        // Doesn't reload a crashed page automatically, because the page might crash again.
        if (didCrash) onError?.(event as never);
      }}
      onShouldStartLoadWithRequest={(request) =>
        allowLoadOrOpenOutside(request, { originWhitelist, onShouldStartLoadWithRequest })
      }
      // Turns off the URL check of react-native-webview, which would refuse most URLs of other apps.
      // `allowLoadOrOpenOutside` checks the URLs instead.
      originWhitelist={['*']}
    />
  );
}
