import { StyleSheet, type ViewStyle } from 'react-native';
import { WebView, type WebViewProps } from '../platform/WebView';
import { isHttpUrlOrPath } from './isHttpUrlOrPath';

export const webViewStyles = StyleSheet.create({
  // A fully opaque web view makes some phones crash when its screen goes.
  opacityHack: { opacity: 0.99, minHeight: 1 },
});

/** For a page that has to run without being seen. */
export const HIDDEN_WEBVIEW_STYLE: ViewStyle = { flex: 0, width: 1, height: 1 };

/** Every web page in the application is shown through this. Nothing else has an address here, least of all a script. */
export function BaseWebView({ style, containerStyle, ...props }: WebViewProps) {
  const { source } = props;
  if (source && 'uri' in source && !isHttpUrlOrPath(source.uri)) return null;
  return (
    <WebView
      {...props}
      // The frame around the page would take all free space also when the page takes none.
      containerStyle={containerStyle ?? (style === HIDDEN_WEBVIEW_STYLE ? style : undefined)}
      style={[webViewStyles.opacityHack, style]}
    />
  );
}
