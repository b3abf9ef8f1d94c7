import { isAllowedOrigin } from '../config/isAllowedOrigin';
import { vibrate } from '../platform/vibration';
import type { WebViewMessageEvent } from '../platform/WebView';
import { type PageMessage, parsePageMessage } from './PageMessage';
import { swallowErrors } from './swallowErrors';
import { unhandledBackKeyMessage, type WebPage } from './WebPage';

/** By the type of the message. */
export type PageMessageHandlers = Record<string, (message: PageMessage) => unknown>;

export interface PageListenerOptions {
  messages: PageMessageHandlers;
  /** By `eventType`, for a page that names some messages so: their `type` is a part of what they say. */
  events?: PageMessageHandlers;
  /** Looks at a text before the table does. Answers whether that was all. */
  interceptMessage?: (text: string) => Promise<boolean>;
  /** Tells a page that it gets nothing, where pages wait for an answer. */
  sendRefusal?: (text: string) => void;
}

interface PageHost {
  onReady: () => void;
  /** A document of ours, already there, has changed its own address to this one. */
  onOwnNavigation: (url: string) => void;
  /** One step back inside the page, or out of it. */
  goBack: () => void;
  close: () => void;
  /** Another screen lies over the page. */
  isCovered: () => boolean;
}

/**
 * All that a covered page is heard with: that it is there, what it wants to know, and what it reports. The rest could lie
 * over every screen, close one or change the cart, and its user may be paying by now.
 */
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
  // The host of these has a list of its own.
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

/** Pages put the name of what they want into one of three members. With two of them one could hide the other. */
function isAllowedWhileCovered(text: string, events: PageMessageHandlers) {
  const { type, method, eventType }: Partial<PageMessage> = parsePageMessage(text) ?? {};
  if (handlerFor(eventType, events)) return allowedWhileCovered.includes(eventType);
  const names = [type, method, eventType].filter((name) => name !== undefined);
  return names.length === 1 && allowedWhileCovered.includes(names[0]);
}

/** Longer texts of a foreign page are not even read. */
const maxForeignTextLength = 2000;
const hapticMs = 100;

/**
 * Hears what a page says. Who speaks is what the browser says at that moment, whatever was loaded at first and whatever
 * the text claims: a foreign page can close itself, and that is all.
 */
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
    // A frame inside a page of ours is no page.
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
