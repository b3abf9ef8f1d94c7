import { openOutside } from '../../platform/links';
import { isExternalAppUrl } from '../../platform/shouldStartLoad';
import type { WebViewHandle } from '../../platform/WebView';
import { toScriptLiteral } from '../../text/toScriptLiteral';

/**
 * Opens the app of a bank or of KakaoPay, to which a gateway's page has led. Returns false if the URL doesn't belong to
 * an app. If the app isn't installed, its fallback page opens in the same web view, because it belongs to the same
 * payment.
 */
export function openExternalApp(url: string, view: WebViewHandle | null): boolean {
  if (!isExternalAppUrl(url)) return false;
  const openHere = (page: string) =>
    view?.injectJavaScript(`location.href = ${toScriptLiteral(page)}; true;`);
  // Ignored. If the app isn't installed and has no fallback, the gateway's page offers other ways to pay.
  openOutside(url, openHere).catch(() => {});
  return true;
}
