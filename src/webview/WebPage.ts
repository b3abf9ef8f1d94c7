import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import { newId } from '../platform/newId';
import type { WebViewHandle, WebViewNavigation } from '../platform/WebView';

/** A document sends this if it gets the back key without having sent "ready". */
export const unhandledBackKeyMessage = 'unheardBackKey';

/**
 * Returns a condition for scripts that run inside a page. It calls no functions, because the page may have replaced
 * them.
 */
const trustedOriginCondition = () =>
  AppConfig.allowedPageOrigins
    .map((origin) => `location.origin === ${JSON.stringify(origin)}`)
    .join(' || ');
const dispatchMessageScript = (text: string) =>
  `document.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }))`;

type PageLocation = Pick<WebViewNavigation, 'url' | 'canGoBack' | 'canGoForward'>;

/**
 * The page in a web view, for code that responds to it. By the time of the response, the page may be closed or replaced
 * by another page.
 */
export class WebPage {
  /** `null` while no page is mounted. Messages are dropped during this time. */
  view: WebViewHandle | null = null;
  /**
   * The last reported URL. After a remount it is still the URL of the old web view until the new one reports its own.
   */
  url = '';
  canGoBack = false;
  private canGoForward = false;
  /** The URLs that this web view has shown. */
  private visitedUrls = new Set<string>();
  /** Proves that a message comes from one of our own documents, not from a frame inside it. */
  private readonly secret = newId();
  /** Whether the page has sent "ready", so that it can handle the back key. */
  isReady = false;
  /** Messages from before the web view has reported its first URL. */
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
   * Also sets a flag in the document, because phones don't reliably report when another document replaces it. The other
   * document lacks the flag until it sends "ready" as well.
   */
  markReady = () => {
    this.isReady = true;
    this.view?.injectJavaScript('window.hearsBackKey = true; true;');
  };
  isOurs = () => !this.queuedMessages && isAllowedOrigin(this.url);

  /**
   * Detects when one of our documents changes its own fragment. Phones report each navigation, but not whether it has
   * loaded another document. So the document stores the fragment with which it was opened. When the document itself
   * changes the fragment, it sends a message, which `parseOwnNavigation` reads. Many pages also rewrite their first URL
   * in the history, which doesn't count as a change.
   */
  trackNavigation = (navigation: PageLocation) => {
    const { url, canGoForward } = navigation;
    // Only going back leads to a visited URL from which the user can go forward.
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
  /** Returns the new URL if `text` is the message for which `trackNavigation` has prepared the document. */
  parseOwnNavigation = (text: string) =>
    text.startsWith(this.secret) ? text.slice(this.secret.length) : undefined;

  /**
   * Sends a message to the page if it is one of our own. The script checks the origin again inside the page, because
   * the web view may have moved on to a foreign page before the app is notified.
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
