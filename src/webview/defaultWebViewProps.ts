import { isProduction } from '../config/AppConfig';
import type { WebViewProps } from '../platform/WebView';

export const defaultWebViewProps: WebViewProps = {
  bounces: false,
  decelerationRate: 0.998,
  mixedContentMode: 'always',
  overScrollMode: 'never',
  textZoom: 100,
  webviewDebuggingEnabled: !isProduction,
};
