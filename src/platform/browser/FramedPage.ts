import type { WebViewHandle } from '../WebView';

/** Sent by `__page.js`, the script in the page. */
export interface PageReport {
  webView: 'started' | 'loaded' | 'moved' | 'asked' | 'opened' | 'message' | 'backKey';
  url: string;
  title: string;
  /** Key of the page's entry in the browser history. */
  entry?: string;
  /**
   * Whether the page took over the history entry of the previous page instead of adding its own (`location.replace`).
   */
  hasReplaced?: boolean;
  canGoBack: boolean;
  canGoForward: boolean;
  data?: string;
  /** The URL that the page is about to load, or wants to open in a new window. */
  target?: string;
}

/** How long to wait for the first report after the frame's `load` event. */
const reportTimeoutMs = 500;

/** Browser only: sends commands to the page in an iframe and receives its reports. */
export class FramedPage implements WebViewHandle {
  /** The page's origin, or "*" if the page is sandboxed. `undefined` until `__page.js` has reported from the page. */
  private origin: string | undefined;
  private startCount = 0;
  private loadCount = 0;

  constructor(
    private readonly frame: HTMLIFrameElement,
    private readonly onReport: (report: PageReport) => void,
    private readonly onSilence: () => void,
  ) {
    window.addEventListener('message', this.receive);
    frame.addEventListener('load', this.detectSilence);
  }

  close() {
    window.removeEventListener('message', this.receive);
    this.frame.removeEventListener('load', this.detectSilence);
  }

  sendCommand(webViewOrder: string, value?: unknown) {
    // The browser drops the message if the frame has moved on to another origin. Sandboxed pages ("*") get every
    // message.
    if (this.origin) this.frame.contentWindow?.postMessage({ webViewOrder, value }, this.origin);
  }

  postMessage = (text: string) => this.sendCommand('post', text);
  injectJavaScript = (script: string) => this.sendCommand('run', script);
  goBack = () => this.sendCommand('go', -1);
  goForward = () => this.sendCommand('go', 1);
  stopLoading = () => this.sendCommand('stop');
  reload = () => {
    if (this.origin) this.sendCommand('reload');
    else this.frame.src = this.frame.getAttribute('src') ?? '';
  };

  private receive = ({ source, origin, data }: MessageEvent<PageReport>) => {
    if (!data?.webView || source !== this.frame.contentWindow) return;
    const senderOrigin = origin === 'null' ? '*' : origin;
    if (data.webView === 'started') {
      this.startCount++;
      this.origin = senderOrigin;
    }
    // Accepts only messages from the origin that last reported `started`.
    if (senderOrigin !== this.origin) return;
    // Checks the origin of the URL, because a page may report a wrong URL.
    const isUrlGenuine = URL.canParse(data.url) && new URL(data.url).origin === origin;
    this.onReport({ ...data, url: isUrlGenuine ? data.url : origin });
  };

  private detectSilence = () => {
    const load = ++this.loadCount;
    setTimeout(() => {
      if (this.startCount >= load || this.loadCount > load) return;
      this.startCount = load;
      this.origin = undefined;
      this.onSilence();
    }, reportTimeoutMs);
  };
}
