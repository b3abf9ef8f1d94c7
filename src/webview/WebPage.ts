import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import { newId } from '../platform/newId';
import type { WebViewHandle, WebViewNavigation } from '../platform/WebView';

/** What a document posts that has not said that it is ready. */
export const unhandledBackKeyMessage = 'unheardBackKey';

/** No page can replace `location`, a comparison or a text. A function, such as that of a list, it can. */
const trustedOriginCondition = () =>
  AppConfig.allowedPageOrigins
    .map((origin) => `location.origin === ${JSON.stringify(origin)}`)
    .join(' || ');
const dispatchMessageScript = (text: string) =>
  `document.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }))`;

/** What a web view reports of where it is. */
type PageLocation = Pick<WebViewNavigation, 'url' | 'canGoBack' | 'canGoForward'>;

/** The page in a web view, for those who answer it. By the time they do it may be gone, or another page. */
export class WebPage {
  /** Nothing while no page is shown: whatever is told then is lost. */
  view: WebViewHandle | null = null;
  /** As a web view last reported it, perhaps the one before. */
  url = '';
  canGoBack = false;
  private canGoForward = false;
  /** Where this web view has been. */
  private visitedUrls = new Set<string>();
  /** Known to documents of ours alone, and to no frame in them. */
  private readonly secret = newId();
  /** It has said so: from then on it hears. */
  isReady = false;
  /** What was told before the web view has said where it is. */
  private queuedMessages: string[] | undefined;

  setView = (view: WebViewHandle | null) => {
    this.view = view;
    // Another one has no way back.
    this.canGoBack = false;
    this.canGoForward = false;
    this.isReady = false;
    this.queuedMessages = view ? [] : undefined;
    this.visitedUrls.clear();
  };
  /** The web view reports where it is now. */
  updateLocation = ({ url, canGoBack, canGoForward }: PageLocation) => {
    this.url = url;
    this.canGoBack = canGoBack;
    this.canGoForward = canGoForward;
    this.visitedUrls.add(url);
    const { queuedMessages = [] } = this;
    this.queuedMessages = undefined;
    queuedMessages.forEach(this.sendText);
  };
  /** The document remembers it: one that takes its place, of which no phone tells for certain, has to say so itself. */
  markReady = () => {
    this.isReady = true;
    this.view?.injectJavaScript('window.hearsBackKey = true; true;');
  };
  isOurs = () => !this.queuedMessages && isAllowedOrigin(this.url);

  /**
   * The web view reports a step, which may have led to another document or stayed in the one that is there: no phone tells
   * the two apart. So the document remembers with which fragment it has been entered. Once it has changed that by itself, it
   * says so in a message that `parseOwnNavigation` reads. Many pages write the address that led there into their history
   * anew.
   */
  trackNavigation = (navigation: PageLocation) => {
    const { url, canGoForward } = navigation;
    // Only a way back leads to where the page has been, with something ahead.
    const isBackNavigation =
      canGoForward && (url === this.url ? !this.canGoForward : this.visitedUrls.has(url));
    const canBeOwnNavigation = this.isOurs() && !isBackNavigation;
    this.updateLocation(navigation);
    if (!this.isOurs()) return;
    const fragment = JSON.stringify(new URL(url).hash);
    const messageScript = `window.ReactNativeWebView.postMessage(${JSON.stringify(this.secret + url)})`;
    this.view?.injectJavaScript(`if (${trustedOriginCondition()}) {
      if (!${canBeOwnNavigation} || window.enteredWith === undefined) window.enteredWith = ${fragment};
      else if (window.enteredWith !== ${fragment}) {
        window.enteredWith = null;
        ${messageScript};
      }
    } true;`);
  };
  /** The address to which a document of ours has changed its own. */
  parseOwnNavigation = (text: string) =>
    text.startsWith(this.secret) ? text.slice(this.secret.length) : undefined;

  /**
   * For a page of Vesma's alone. The script looks once more where it runs: the web view may have moved on to a foreign
   * page before the application hears of it.
   */
  send = (message: object) => this.sendText(JSON.stringify(message));
  sendText = (text: string) => {
    if (this.queuedMessages) this.queuedMessages.push(text);
    else if (this.isOurs())
      this.view?.injectJavaScript(
        `if (${trustedOriginCondition()}) ${dispatchMessageScript(text)}; true;`,
      );
  };

  /** For what every page may know. */
  sendToAnyPage = (message: object) => this.view?.postMessage(JSON.stringify(message));

  /** Leaves the back key to a page that wants it. One that is not there to answer never gets it. */
  sendBackKey = (message: object) => {
    if (!this.isReady || !this.isOurs()) return false;
    const messageScript = dispatchMessageScript(JSON.stringify(message));
    this.view?.injectJavaScript(
      `if ((${trustedOriginCondition()}) && window.hearsBackKey) ${messageScript};
      else window.ReactNativeWebView.postMessage('${unhandledBackKeyMessage}');
      true;`,
    );
    return true;
  };
}
