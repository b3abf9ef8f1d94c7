import type { Ref } from 'react';
import { type WebViewProps as SystemProps, WebView as SystemWebView } from 'react-native-webview';
import { mayLoad } from './mayLoad';

export type { WebViewMessageEvent, WebViewNavigation } from 'react-native-webview';

/** What a screen can do with the page that it shows. */
export type WebViewHandle = Pick<
  SystemWebView,
  'postMessage' | 'injectJavaScript' | 'reload' | 'goBack' | 'goForward' | 'stopLoading'
>;

export interface WebViewProps extends SystemProps {
  ref?: Ref<WebViewHandle>;
}

/**
 * Shows a page. HTML without a `baseUrl` has no origin: it may be a seller's, and reaches neither the storage nor the
 * services of a page of ours. No page learns the position by itself, or every website would as soon as the shop may: the
 * application tells it to those of ours that ask.
 */
export const WebView = ({
  ref,
  originWhitelist,
  onShouldStartLoadWithRequest,
  ...props
}: WebViewProps) => (
  <SystemWebView
    ref={ref as Ref<SystemWebView>}
    {...props}
    geolocationEnabled={false}
    onShouldStartLoadWithRequest={(request) =>
      mayLoad(request, { originWhitelist, onShouldStartLoadWithRequest })
    }
    // The package would ask whether an application is there, and the system hides most.
    originWhitelist={['*']}
  />
);
