import { isAllowedOrigin } from '../net/isAllowedOrigin';
import { vibrate } from '../platform/vibration';
import type { WebViewMessageEvent } from '../platform/WebView';
import { attempt } from './attempt';
import { type Page, unheardBackKey } from './Page';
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

/**
 * How pages call what only the one in front may do: whatever would lie over every screen, such as a dialog, an ad or a
 * question of the system, and filling the cart, which its user may be paying by now.
 */
const needsFront =
  /^(REQ_)?(open|show|share|alert|ask|choose|select|send)|permission|(share|browser|OrdersList)$/i;

function isForFront(text: string) {
  const { type, method }: Partial<PageMessage> = readPageMessage(text) ?? {};
  return needsFront.test(type ?? method ?? '');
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
    [unheardBackKey]: () => goBack(),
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
    if (isCovered() && isForFront(data)) return refuse?.(data);
    if (await takeFirst?.(data)) return;
    const message = readPageMessage(data);
    if (!message) return;
    if (message.haptic) vibrate(hapticMs);
    if (message.type === 'ready') onReady();
    const act = actionFor(message, messages) ?? actionFor(message, forEverybody);
    await attempt(() => act?.(message));
  };
}
