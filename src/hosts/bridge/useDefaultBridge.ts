import { useEffect, useMemo } from 'react';
import { TabBarStore } from '../../navigation/TabBarStore';
import { vibrate } from '../../platform/vibration';
import {
  createBaseNativeBridge,
  parseBridgeRequest,
  toBridgeResponse,
} from '../../webview/createBaseNativeBridge';
import type { PageListenerOptions, PageMessageHandlers } from '../../webview/createPageListener';
import {
  openOutsideShopCartFlow,
  openOutsideShopSearch,
  openPageSheet,
} from '../../webview/openPageSheet';
import { outsideShopEvents } from '../../webview/outsideShopEvents';
import { parsePageMessage } from '../../webview/PageMessage';
import type { WebPage } from '../../webview/WebPage';
import { handleOpenInAppBrowser } from './handleOpenInAppBrowser';
import { handleStorageMessage, isStorageMessage, toStorageError } from './handleStorageMessage';
import { useBridgeHandlers } from './useBridgeHandlers';

const vibrationMs = 100;
const refusal = 'This page may not ask the application.';

/** Messages from older pages of the shop's website. */
const legacyMessages: PageMessageHandlers = {
  setTabBarVisible: ({ payload }) => TabBarStore.setVisible(payload.visible),
  openBottomSheet: ({ data }) => openPageSheet(data),
  openCartBottomSheet: ({ data }) => openOutsideShopCartFlow({ ...data, titles: data.title }),
  openBottomSheetForNaverSearch: ({ data }) =>
    openOutsideShopSearch({
      ...data,
      script: data.injectedJavascript ?? data.injectedJavaScript,
    }),
  openInAppBrowser: ({ data }) => handleOpenInAppBrowser(data.url),
  pmf_vibrate: () => vibrate(vibrationMs),
};

/** `screenMessages` are the message handlers of the screen that shows the page. */
export function useDefaultBridge(
  page: WebPage,
  screenMessages: PageMessageHandlers,
): PageListenerOptions {
  const handlers = useBridgeHandlers();
  useEffect(() => outsideShopEvents.subscribe(page.send), [page]);

  return useMemo(() => {
    const bridge = createBaseNativeBridge(handlers, { postMessage: page.sendText });
    return {
      messages: { ...legacyMessages, ...screenMessages },
      async interceptMessage(text) {
        const message = parsePageMessage(text);
        if (message && isStorageMessage(message)) {
          const response = await handleStorageMessage(message);
          if (response) page.send(response);
          return true;
        }
        if (message?.method === 'openBottomSheet' && message.params) {
          openPageSheet(message.params);
          return true;
        }
        return bridge.listener(text);
      },
      sendRefusal(text) {
        const request = parseBridgeRequest(text);
        const message = parsePageMessage(text);
        if (request) {
          page.sendToAnyPage(toBridgeResponse(request, { success: false, error: refusal }));
        } else if (message && isStorageMessage(message)) {
          page.sendToAnyPage(toStorageError(message, refusal));
        }
      },
    };
  }, [handlers, page, screenMessages]);
}
