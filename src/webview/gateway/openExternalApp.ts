import { openOutside } from '../../platform/links';
import { isExternalAppUrl } from '../../platform/shouldStartLoad';
import type { WebViewHandle } from '../../platform/WebView';
import { toScriptLiteral } from '../../text/toScriptLiteral';

/**
 * Pages of gateways lead to the applications of banks and of KakaoPay. Answers whether the address was one of those. What
 * they offer to who lacks the application belongs to the same payment, and goes on in their place.
 */
export function openExternalApp(url: string, view: WebViewHandle | null): boolean {
  if (!isExternalAppUrl(url)) return false;
  const openHere = (page: string) =>
    view?.injectJavaScript(`location.href = ${toScriptLiteral(page)}; true;`);
  // One that is not installed, and of which nobody says where it is: the page offers another way.
  openOutside(url, openHere).catch(() => {});
  return true;
}
