import type { WebViewHandle } from '../WebView';

/** What a page in a frame tells of itself, through the script that hosted pages include. */
export interface PageReport {
  webView: 'started' | 'loaded' | 'moved' | 'asked' | 'opened' | 'message' | 'backKey';
  url: string;
  title: string;
  /** The browser's name for the place of this page in its history. */
  entry?: string;
  /** It stands there in the place of the page before it. */
  hasReplaced?: boolean;
  canGoBack: boolean;
  canGoForward: boolean;
  data?: string;
  /** The address that the page is about to load, or wants to see in a window of its own. */
  target?: string;
}

/** How long after its load event a frame may leave open whether its page speaks, in milliseconds. */
const reportTimeoutMs = 500;

/** Browser only: gives orders to the page in a frame, and hears its reports. */
export class FramedPage implements WebViewHandle {
  /** Unknown while no page speaks. "*" is a page without an origin, which no other name reaches. */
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
    // The browser keeps the order from a page of another origin that the frame may show by now.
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
    // One that hides its start would be taken for the page before it, and hear what that is told.
    if (senderOrigin !== this.origin) return;
    // The browser knows who speaks; the text may claim anything.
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
