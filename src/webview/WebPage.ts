import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import { newId } from '../platform/newId';
import type { WebViewHandle, WebViewNavigation } from '../platform/WebView';

/** The page sends this message if it can't handle the back key. The app then goes back. */
export const unhandledBackKeyMessage = 'unheardBackKey';

/**
 * Returns a JavaScript condition that is true only on our own pages. The condition calls no built-in functions, because
 * a foreign page may have replaced them.
 */
const trustedOriginCondition = () =>
  AppConfig.allowedPageOrigins
    .map((origin) => `location.origin === ${JSON.stringify(origin)}`)
    .join(' || ');
const dispatchMessageScript = (text: string) =>
  `document.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }))`;

type PageLocation = Pick<WebViewNavigation, 'url' | 'canGoBack' | 'canGoForward'>;

/** Sends messages to the page in a web view, and tracks the page's URL and history. */
export class WebPage {
  /** `null` while no web view is mounted. */
  view: WebViewHandle | null = null;
  /** The last reported URL, which may be from a previous web view. */
  url = '';
  canGoBack = false;
  private canGoForward = false;
  private visitedUrls = new Set<string>();
  /** Proves that a message comes from the script in `trackNavigation`, and not from a frame in the page. */
  private readonly secret = newId();
  /** Whether a page in this web view has sent the message "ready". */
  isReady = false;
  /** Messages that wait until the web view has reported its first URL. */
  private queuedMessages: string[] | undefined;

  setView = (view: WebViewHandle | null) => {
    this.view = view;
    // A new web view has no history.
    this.canGoBack = false;
    this.canGoForward = false;
    this.isReady = false;
    this.queuedMessages = view ? [] : undefined;
    this.visitedUrls.clear();
  };
  updateLocation = ({ url, canGoBack, canGoForward }: PageLocation) => {
    this.url = url;
    this.canGoBack = canGoBack;
    this.canGoForward = canGoForward;
    this.visitedUrls.add(url);
    const { queuedMessages = [] } = this;
    this.queuedMessages = undefined;
    queuedMessages.forEach(this.sendText);
  };
  /** Marks the open document as able to handle the back key. The next document starts without this mark. */
  markReady = () => {
    this.isReady = true;
    this.view?.injectJavaScript('window.hearsBackKey = true; true;');
  };
  isOurs = () => !this.queuedMessages && isAllowedOrigin(this.url);

  /**
   * Our pages send commands by changing the part of their URL after "#". The script stores the initial part in
   * `enteredWith`, so that only later changes count as commands.
   */
  trackNavigation = (navigation: PageLocation) => {
    const { url, canGoForward } = navigation;
    // Detects that the user went back: the web view can now go forward, and has visited the URL before.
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
  /** Returns the URL that the script in `trackNavigation` has posted, or `undefined` for any other message. */
  parseOwnNavigation = (text: string) =>
    text.startsWith(this.secret) ? text.slice(this.secret.length) : undefined;

  /**
   * Sends a message to our own pages. The script checks the origin again, because the web view may have just opened a
   * foreign page.
   */
  send = (message: object) => this.sendText(JSON.stringify(message));
  sendText = (text: string) => {
    if (this.queuedMessages) this.queuedMessages.push(text);
    else if (this.isOurs())
      this.view?.injectJavaScript(
        `if (${trustedOriginCondition()}) ${dispatchMessageScript(text)}; true;`,
      );
  };

  /** Sends a message to the page, even if the page isn't ours. The message must not contain private data. */
  sendToAnyPage = (message: object) => this.view?.postMessage(JSON.stringify(message));

  /**
   * Returns whether the key was sent to the page. A page that can't handle the key answers with
   * `unhandledBackKeyMessage`.
   */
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
