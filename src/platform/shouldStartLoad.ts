import type { WebViewProps } from 'react-native-webview';
import { openOutside } from './links';

type LoadFilter = NonNullable<WebViewProps['onShouldStartLoadWithRequest']>;

/** Whether only another application shows what lies there, such as that of a bank. */
export const isExternalAppUrl = (url: string) =>
  /^(?!https?:|about:|data:|blob:)[\w+.-]+:/.test(url);

/**
 * Whether a web view loads what its page asks for. What only another application shows opens there, unless its owner cares.
 */
export function shouldStartLoad(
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
