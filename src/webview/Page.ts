import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../net/isAllowedOrigin';
import type { WebViewHandle } from '../platform/WebView';

/** What a document posts that has not said that it is ready. */
export const unheardBackKey = 'unheardBackKey';

/** No page can replace `location`, a comparison or a text. A function, such as that of a list, it can. */
const isStillOurs = () =>
  AppConfig.allowedPageOrigins
    .map((origin) => `location.origin === ${JSON.stringify(origin)}`)
    .join(' || ');
const tellingOf = (text: string) =>
  `document.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }))`;

/** The page in a web view, for those who answer it. By the time they do it may be gone, or another page. */
export class Page {
  /** Nothing while no page is shown: whatever is told then is lost. */
  view: WebViewHandle | null = null;
  /** As a web view last reported it, perhaps the one before. */
  address = '';
  canGoBack = false;
  /** It has said so: from then on it hears. */
  isReady = false;
  /** What was told before the web view has said where it is. */
  private untold: string[] | undefined;

  hold = (view: WebViewHandle | null) => {
    this.view = view;
    this.isReady = false;
    this.untold = view ? [] : undefined;
  };
  /** The web view reports where it is now. */
  follow = ({ url, canGoBack }: { url: string; canGoBack: boolean }) => {
    this.address = url;
    this.canGoBack = canGoBack;
    const { untold = [] } = this;
    this.untold = undefined;
    untold.forEach(this.tellText);
  };
  /** The document remembers it: one that takes its place, of which no phone tells for certain, has to say so itself. */
  noteReady = () => {
    this.isReady = true;
    this.view?.injectJavaScript('window.hearsBackKey = true; true;');
  };
  isOurs = () => !this.untold && isAllowedOrigin(this.address);

  /**
   * For a page of Vesma's alone. The script looks once more where it runs: the web view may have moved on to a foreign
   * page before the application hears of it.
   */
  tell = (message: object) => this.tellText(JSON.stringify(message));
  tellText = (text: string) => {
    if (this.untold) this.untold.push(text);
    else if (this.isOurs())
      this.view?.injectJavaScript(`if (${isStillOurs()}) ${tellingOf(text)}; true;`);
  };

  /** For what every page may know. */
  tellAnybody = (message: object) => this.view?.postMessage(JSON.stringify(message));

  /** Leaves the back key to a page that wants it. One that is not there to answer never gets it. */
  tellBackKey = (message: object) => {
    if (!this.isReady || !this.isOurs()) return false;
    const telling = tellingOf(JSON.stringify(message));
    this.view?.injectJavaScript(
      `if ((${isStillOurs()}) && window.hearsBackKey) ${telling};
      else window.ReactNativeWebView.postMessage('${unheardBackKey}');
      true;`,
    );
    return true;
  };
}
