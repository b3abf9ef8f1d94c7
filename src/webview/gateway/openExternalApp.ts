import { openOutside } from '../../platform/links';
import { isExternalAppUrl } from '../../platform/shouldStartLoad';
import type { WebViewHandle } from '../../platform/WebView';
import { toScriptLiteral } from '../../text/toScriptLiteral';

/**
 * Opens a URL of another app, such as a bank's or KakaoPay. Returns false if the URL belongs to a web page. If the app
 * isn't installed, opens the URL's fallback page in the same web view, to continue the payment.
 */
export function openExternalApp(url: string, view: WebViewHandle | null): boolean {
  if (!isExternalAppUrl(url)) return false;
  const openHere = (page: string) =>
    view?.injectJavaScript(`location.href = ${toScriptLiteral(page)}; true;`);
  // Ignored, because the gateway's page offers other payment methods.
  openOutside(url, openHere).catch(() => {});
  return true;
}
