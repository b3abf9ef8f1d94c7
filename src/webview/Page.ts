import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../net/isAllowedOrigin';
import type { WebViewHandle } from '../platform/WebView';

/** What a document posts that has not said that it is ready. */
export const unheardBackKey = 'unheardBackKey';

const ours = () => `${JSON.stringify(AppConfig.allowedPageOrigins)}.includes(location.origin)`;
const tellingOf = (text: string) =>
  `document.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }))`;

/** The page in a web view, for those who answer it. By the time they do it may be gone, or another page. */
export class Page {
  /** Nothing while no page is shown: whatever is told then is lost. */
  view: WebViewHandle | null = null;
  /** As the web view last reported it. */
  address = '';
  canGoBack = false;
  /** It has said so: from then on it hears. */
  isReady = false;

  hold = (view: WebViewHandle | null) => {
    this.view = view;
    this.isReady = false;
  };
  /** The document remembers it: one that takes its place, of which no phone tells for certain, has to say so itself. */
  noteReady = () => {
    this.isReady = true;
    this.view?.injectJavaScript('window.hearsBackKey = true; true;');
  };
  isOurs = () => isAllowedOrigin(this.address);

  /**
   * For a page of Vesma's alone. It looks itself where it stands, at the moment of reading: the web view may have moved
   * on to a foreign page before the application hears of it.
   */
  tell = (message: object) => this.tellText(JSON.stringify(message));
  tellText = (text: string) =>
    this.view?.injectJavaScript(`${ours()} && ${tellingOf(text)}; true;`);

  /** For what every page may know. */
  tellAnybody = (message: object) => this.view?.postMessage(JSON.stringify(message));

  /** Leaves the back key to a page that wants it. One that is not there to answer never gets it. */
  tellBackKey = (message: object) => {
    if (!this.isReady || !this.isOurs()) return false;
    const telling = tellingOf(JSON.stringify(message));
    this.view?.injectJavaScript(
      `if (window.hearsBackKey && ${ours()}) ${telling};
      else window.ReactNativeWebView.postMessage('${unheardBackKey}');
      true;`,
    );
    return true;
  };
}
