import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../net/isAllowedOrigin';
import type { WebViewHandle } from '../platform/WebView';

/** The page in a web view, for those who answer it. By the time they do it may be gone, or another page. */
export class Page {
  /** Nothing while no page is shown: whatever is told then is lost. */
  view: WebViewHandle | null = null;
  /** As the web view last reported it. */
  address = '';
  canGoBack = false;
  /** It has said so since it began to load: from then on it hears. */
  isReady = false;

  hold = (view: WebViewHandle | null) => {
    this.view = view;
  };
  isOurs = () => isAllowedOrigin(this.address);

  /**
   * For a page of Vesma's alone. It looks itself where it stands, at the moment of reading: the web view may have moved
   * on to a foreign page before the application hears of it.
   */
  tell = (message: object) => this.tellText(JSON.stringify(message));
  tellText = (text: string) => {
    const data = JSON.stringify(text);
    const origins = JSON.stringify(AppConfig.allowedPageOrigins);
    this.view?.injectJavaScript(
      `${origins}.includes(location.origin) && document.dispatchEvent(new MessageEvent('message', { data: ${data} })); true;`,
    );
  };

  /** For what every page may know. */
  tellAnybody = (message: object) => this.view?.postMessage(JSON.stringify(message));

  /** Leaves the back key to a page that wants it. One that is not there to answer never gets it. */
  tellBackKey = (message: object) => {
    if (!this.isReady || !this.isOurs()) return false;
    this.tell(message);
    return true;
  };
}
