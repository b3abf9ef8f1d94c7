import { StyleSheet, type ViewStyle } from 'react-native';
import { WebView, type WebViewProps } from '../../platform/WebView';
import { isHttpUrlOrPath } from './isHttpUrlOrPath';

export const webViewStyles = StyleSheet.create({
  // Slightly transparent, because an opaque web view crashes some phones when its screen closes.
  opacityHack: { opacity: 0.99, minHeight: 1 },
});

/** For a page that runs invisibly. Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const HIDDEN_WEBVIEW_STYLE: ViewStyle = { flex: 0, width: 1, height: 1 };

/** Use this component instead of `WebView`, because it refuses URLs such as `javascript:` and `file:`. */
export function BaseWebView({ style, containerStyle, ...props }: WebViewProps) {
  const { source } = props;
  if (source && 'uri' in source && !isHttpUrlOrPath(source.uri)) return null;
  return (
    <WebView
      {...props}
      // A hidden page needs a small container. By default, the container fills the free space.
      containerStyle={containerStyle ?? (style === HIDDEN_WEBVIEW_STYLE ? style : undefined)}
      style={[webViewStyles.opacityHack, style]}
    />
  );
}
