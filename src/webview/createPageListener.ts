import { isAllowedOrigin } from '../net/isAllowedOrigin';
import { vibrate } from '../platform/vibration';
import type { WebViewMessageEvent } from '../platform/WebView';
import { attempt } from './attempt';
import type { Page } from './Page';
import { type PageMessage, readPageMessage } from './PageMessage';

/** By the type of the message. */
export type PageMessages = Record<string, (message: PageMessage) => unknown>;

export interface PageListener {
  messages: PageMessages;
  /** Looks at a text before the table does. Answers whether that was all. */
  takeFirst?: (text: string) => Promise<boolean>;
  /** Tells a page that it gets nothing, where pages wait for an answer. */
  refuse?: (text: string) => void;
}

interface Host {
  onReady: () => void;
  /** One step back inside the page, or out of it. */
  goBack: () => void;
  close: () => void;
  /** Another screen lies over the page. */
  isCovered: () => boolean;
}

/** How pages call what would lie over every screen: dialogs, sheets, ads, other applications, the system's questions. */
const opener =
  /^(REQ_)?(open|show|share|alert|ask|choose|select|send)|permission|(share|browser)$/i;

function wantsToOpen(text: string) {
  const { type, method }: Partial<PageMessage> = readPageMessage(text) ?? {};
  return opener.test(type ?? method ?? '');
}

const actionFor = ({ type }: PageMessage, messages: PageMessages) =>
  Object.hasOwn(messages, type) ? messages[type] : undefined;

/** Longer texts of a foreign page are not even read. */
const longestForeignText = 2000;
const hapticMs = 100;

/**
 * Hears what a page says. Who speaks is what the browser says at that moment, whatever was loaded at first and whatever
 * the text claims: a foreign page can close itself, and that is all.
 */
export function createPageListener(
  page: Page,
  { messages, takeFirst, refuse }: PageListener,
  { onReady, goBack, close, isCovered }: Host,
) {
  const forEverybody: PageMessages = {
    ready: () => onReady(),
    goBack: () => goBack(),
    REQ_router_Back: () => goBack(),
    pop: () => close(),
    close: () => close(),
    REQ_router_Pop: () => close(),
  };

  return async ({ nativeEvent: { data, url } }: WebViewMessageEvent) => {
    if (!isAllowedOrigin(url)) {
      // A frame inside a page of ours is no page.
      if (page.isOurs() || data.length > longestForeignText) return;
      const message = readPageMessage(data);
      const act = message && actionFor(message, forEverybody);
      if (act) act(message);
      else refuse?.(data);
      return;
    }
    // Its user may be paying by now.
    if (isCovered() && wantsToOpen(data)) return refuse?.(data);
    if (await takeFirst?.(data)) return;
    const message = readPageMessage(data);
    if (!message) return;
    if (message.haptic) vibrate(hapticMs);
    if (message.type === 'ready') onReady();
    const act = actionFor(message, messages) ?? actionFor(message, forEverybody);
    await attempt(() => act?.(message));
  };
}
