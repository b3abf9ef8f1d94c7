import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import { newId } from '../platform/newId';
import type { WebViewHandle, WebViewNavigation } from '../platform/WebView';

/** Sent by a page that gets the back key before it has sent "ready". */
export const unhandledBackKeyMessage = 'unheardBackKey';

/**
 * Returns a JavaScript condition that checks the origin inside a page. The condition calls no functions, because the
 * page may have replaced them.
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
  /** `null` while no page is mounted. Messages are dropped during this time. */
  view: WebViewHandle | null = null;
  /** The last reported URL. After a remount, this is the old web view's URL until the new web view reports one. */
  url = '';
  canGoBack = false;
  private canGoForward = false;
  /** The URLs that this web view has shown. */
  private visitedUrls = new Set<string>();
  /** Proves that the message from `trackNavigation` was sent by the page itself, not by a frame inside the page. */
  private readonly secret = newId();
  /** Whether the page has sent "ready", so that it can handle the back key. */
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
  /**
   * Marks the page as ready, both here and in the document. Another document in the same web view lacks this mark, so
   * it gets no back key before it is ready.
   */
  markReady = () => {
    this.isReady = true;
    this.view?.injectJavaScript('window.hearsBackKey = true; true;');
  };
  isOurs = () => !this.queuedMessages && isAllowedOrigin(this.url);

  /**
   * Detects when one of our pages changes the fragment of its own URL. Phones report each navigation, but not whether
   * another document has loaded. So the document stores its first fragment, and sends a message when the fragment
   * changes. `parseOwnNavigation` reads this message.
   */
  trackNavigation = (navigation: PageLocation) => {
    const { url, canGoForward } = navigation;
    // If the URL was visited before and the user can go forward from it, the user has gone back.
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
  /** Returns the new URL if `text` is the message that `trackNavigation` makes the page send. */
  parseOwnNavigation = (text: string) =>
    text.startsWith(this.secret) ? text.slice(this.secret.length) : undefined;

  /**
   * Sends a message only to our own pages. The script checks the origin again, because a foreign page may have replaced
   * ours in the meantime.
   */
  send = (message: object) => this.sendText(JSON.stringify(message));
  sendText = (text: string) => {
    if (this.queuedMessages) this.queuedMessages.push(text);
    else if (this.isOurs())
      this.view?.injectJavaScript(
        `if (${trustedOriginCondition()}) ${dispatchMessageScript(text)}; true;`,
      );
  };

  /** Only for data that any website may see. */
  sendToAnyPage = (message: object) => this.view?.postMessage(JSON.stringify(message));

  /** Passes the back key to the page. Returns `false` if the page isn't ready for it. */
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
