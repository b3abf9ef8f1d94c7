import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type WebViewProps as SystemProps, WebView as SystemWebView } from 'react-native-webview';
import { runInForeground } from './appState';
import { isExternalAppUrl, shouldStartLoad } from './shouldStartLoad';

export type { WebViewMessageEvent, WebViewNavigation } from 'react-native-webview';

/** What a screen can do with the page that it shows. */
export type WebViewHandle = Pick<
  SystemWebView,
  'postMessage' | 'injectJavaScript' | 'reload' | 'goBack' | 'goForward' | 'stopLoading'
>;

export interface WebViewProps extends Omit<SystemProps, 'onRenderProcessGone'> {
  ref?: Ref<WebViewHandle>;
  /**
   * The phone has taken the page away to have its memory, mostly while the buyer was in another application, and they are
   * back. A new web view helps, under another key. Without this the source is loaded anew.
   */
  onProcessKilled?: () => void;
}

/**
 * Shows a page. HTML has an origin of ours only by its `baseUrl`. Without that it may be a seller's, and reaches neither
 * the storage nor the services of a page of ours. No page learns the position by itself, or every website would as soon
 * as the shop may: the application tells it to those of ours that ask.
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: after an end there is another one
  useImperativeHandle(ref, () => view.current!, [endReason]);
  // Nothing can be done any more with one whose page has ended.
  if (endReason) return null;
  return (
    <SystemWebView
      ref={view}
      {...props}
      geolocationEnabled={false}
      // A busy phone answers too late that an address is for another application. The system then tries it as a page, which
      // fails and takes the place of the one that was there. That happens after the failure: going back sooner would lead
      // one page too far. Nobody else hears of an address at which no page ever is.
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
        // Loaded anew by itself, it would crash again and again, and all other pages with it.
        if (didCrash) onError?.(event as never);
      }}
      onShouldStartLoadWithRequest={(request) =>
        shouldStartLoad(request, { originWhitelist, onShouldStartLoadWithRequest })
      }
      // The package would ask whether an application is there, and the system hides most.
      originWhitelist={['*']}
    />
  );
}
