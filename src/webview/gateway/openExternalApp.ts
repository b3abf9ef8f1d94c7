import { isExternalAppUrl } from '../../platform/allowLoadOrOpenOutside';
import { openOutside } from '../../platform/links';
import type { WebViewHandle } from '../../platform/WebView';
import { toScriptLiteral } from '../../text/toScriptLiteral';

/** Opens the URL of another app, for example a bank's app. Returns `false` if the URL belongs to a web page. */
export function openExternalApp(url: string, view: WebViewHandle | null): boolean {
  if (!isExternalAppUrl(url)) return false;
  const openHere = (page: string) =>
    view?.injectJavaScript(`location.href = ${toScriptLiteral(page)}; true;`);
  // Errors are ignored, because the gateway's page offers other methods.
  openOutside(url, openHere).catch(() => {});
  return true;
}
