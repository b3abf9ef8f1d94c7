import type { WebViewProps } from 'react-native-webview';
import { openOutside } from './links';

type LoadFilter = NonNullable<WebViewProps['onShouldStartLoadWithRequest']>;

/** Returns whether a URL belongs to an app, such as a bank's. */
export const isExternalAppUrl = (url: string) =>
  /^(?!https?:|about:|data:|blob:)[\w+.-]+:/.test(url);

/**
 * Returns whether a web view may load a URL. Opens URLs such as "kakaotalk://pay" in another app, unless
 * `onShouldStartLoadWithRequest` refuses them or `originWhitelist` contains "*".
 */
export function allowLoadOrOpenOutside(
  request: Parameters<LoadFilter>[0],
  {
    originWhitelist = [],
    onShouldStartLoadWithRequest,
  }: Pick<WebViewProps, 'originWhitelist' | 'onShouldStartLoadWithRequest'>,
): boolean {
  if (onShouldStartLoadWithRequest?.(request) === false) return false;
  if (/^(https?|about):/.test(request.url) || originWhitelist.includes('*')) return true;
  openOutside(request.url).catch(() => {});
  return false;
}
