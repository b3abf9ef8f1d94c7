import { type Ref, useEffect, useRef, useState } from 'react';
import { type WebViewProps as SystemProps, WebView as SystemWebView } from 'react-native-webview';
import { inForeground } from './appState';
import { mayLoad } from './mayLoad';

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
  onGone?: () => void;
}

/**
 * Shows a page. HTML without a `baseUrl` has no origin: it may be a seller's, and reaches neither the storage nor the
 * services of a page of ours. No page learns the position by itself, or every website would as soon as the shop may: the
 * application tells it to those of ours that ask.
 */
export function WebView({
  ref,
  onGone,
  originWhitelist,
  onShouldStartLoadWithRequest,
  ...props
}: WebViewProps) {
  const [isGone, setIsGone] = useState(false);
  const recover = useRef(() => {});
  recover.current = onGone ?? (() => setIsGone(false));
  useEffect(() => (isGone ? inForeground(() => recover.current()) : undefined), [isGone]);
  // Nothing can be done any more with one whose page was taken away.
  if (isGone) return null;
  return (
    <SystemWebView
      ref={ref as Ref<SystemWebView>}
      {...props}
      geolocationEnabled={false}
      onRenderProcessGone={() => setIsGone(true)}
      onShouldStartLoadWithRequest={(request) =>
        mayLoad(request, { originWhitelist, onShouldStartLoadWithRequest })
      }
      // The package would ask whether an application is there, and the system hides most.
      originWhitelist={['*']}
    />
  );
}
