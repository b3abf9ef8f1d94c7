import { isAllowedOrigin } from '../config/isAllowedOrigin';
import { vibrate } from '../platform/vibration';
import type { WebViewMessageEvent } from '../platform/WebView';
import { type PageMessage, parsePageMessage } from './PageMessage';
import { swallowErrors } from './swallowErrors';
import { unhandledBackKeyMessage, type WebPage } from './WebPage';

export type PageMessageHandlers = Record<string, (message: PageMessage) => unknown>;

export interface PageListenerOptions {
  /** Handlers by the message's `type`. */
  messages: PageMessageHandlers;
  /** Handlers by the message's `eventType`. */
  events?: PageMessageHandlers;
  /** Returns whether the message was handled. */
  interceptMessage?: (text: string) => Promise<boolean>;
  /** Tells the page that its request was refused. */
  sendRefusal?: (text: string) => void;
}

interface PageHost {
  onReady: () => void;
  /** Called when one of our own pages has changed the fragment of its URL. */
  onOwnNavigation: (url: string) => void;
  goBack: () => void;
  close: () => void;
  isCovered: () => boolean;
}

/** Messages that a web page can send while another screen covers it. Other messages could interfere with a payment. */
const allowedWhileCovered = [
  'ready',
  'reloaded',
  'nubeloReady',
  'grovioMessageChannelReadySignal',
  'getUserDataFromZumivoApp',
  'requestCPMExposedItems',
  'requestSteps',
  'getIFA',
  'logEvent',
  'reqLogEvent',
  'logImpressionItem',
  'storage_getItem',
  'storage_multiGet',
  'storage_getAllKeys',
  // `AppBridgePage` refuses some calls while another screen covers the page.
  'appBridge.read',
  'appBridge.call',
  ...[
    'getAllowedMethods',
    'getAppInfo',
    'getUserInfo',
    'getAccumulatedPoints',
    'getPrePayAndInDeliveryOrderCounts',
    'getTeamGatheringOrders',
    'getIsBackgroundForNecessaryUtils',
    'getItemPayload',
    'getItemVisitLeftType',
    'getGrovioItemType',
    'getJourneyBlock',
    'getOfferwallAdIdInfo',
    'logEvent',
    'logProductImpression',
    'pageView',
    'updateVisitedProductInfo',
    'uploadUserUsage',
    'storage_getItem',
    'storage_multiGet',
  ].map((method) => `REQ_${method}`),
];

const handlerFor = (name: string, messages: PageMessageHandlers) =>
  Object.hasOwn(messages, name) ? messages[name] : undefined;

function isAllowedWhileCovered(text: string, events: PageMessageHandlers) {
  const { type, method, eventType }: Partial<PageMessage> = parsePageMessage(text) ?? {};
  if (handlerFor(eventType, events)) return allowedWhileCovered.includes(eventType);
  // Refuses messages with both a `type` and a `method`. Otherwise, an allowed `type` could hide a forbidden `method`.
  const names = [type, method, eventType].filter((name) => name !== undefined);
  return names.length === 1 && allowedWhileCovered.includes(names[0]);
}

const maxForeignTextLength = 2000;
const hapticMs = 100;

/** Returns the handler for a page's messages. A foreign page can only send "ready", go back and close itself. */
export function createPageListener(
  page: WebPage,
  { messages, events = {}, interceptMessage, sendRefusal }: PageListenerOptions,
  { onReady, onOwnNavigation, goBack, close, isCovered }: PageHost,
) {
  const handlersForAnyPage: PageMessageHandlers = {
    ready: () => onReady(),
    goBack: () => goBack(),
    [unhandledBackKeyMessage]: () => goBack(),
    REQ_router_Back: () => goBack(),
    pop: () => close(),
    close: () => close(),
    REQ_router_Pop: () => close(),
  };

  return async ({ nativeEvent: { data, url } }: WebViewMessageEvent) => {
    const isOurs = isAllowedOrigin(url);
    // Ignores messages from foreign websites that are embedded in our own pages.
    if (!isOurs && (page.isOurs() || data.length > maxForeignTextLength)) return;
    const isInFront = !isCovered();
    const ownUrl = isOurs && page.parseOwnNavigation(data);
    if (ownUrl) return isInFront && onOwnNavigation(ownUrl);
    if (!isInFront && !isAllowedWhileCovered(data, events)) return sendRefusal?.(data);
    if (!isOurs) {
      const message = parsePageMessage(data);
      const handler = message && handlerFor(message.type, handlersForAnyPage);
      if (handler) handler(message);
      else sendRefusal?.(data);
      return;
    }
    if (await interceptMessage?.(data)) return;
    const message = parsePageMessage(data);
    if (!message) return;
    const event = handlerFor(message.eventType, events);
    if (event) return swallowErrors(() => event(message));
    if (message.haptic && isInFront) vibrate(hapticMs);
    if (message.type === 'ready') onReady();
    const handler =
      handlerFor(message.type, messages) ?? handlerFor(message.type, handlersForAnyPage);
    await swallowErrors(() => handler?.(message));
  };
}
