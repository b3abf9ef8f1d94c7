import { useEffect, useMemo } from 'react';
import { TabBarStore } from '../../navigation/TabBarStore';
import { vibrate } from '../../platform/vibration';
import {
  answerTo,
  createBaseNativeBridge,
  readRequest,
} from '../../webview/createBaseNativeBridge';
import type { PageListener, PageMessages } from '../../webview/createPageListener';
import { openCartFlow, openOutsideShopSearch, openPageSheet } from '../../webview/openPageSheet';
import { outsideShopEvents } from '../../webview/outsideShopEvents';
import type { Page } from '../../webview/Page';
import { readPageMessage } from '../../webview/PageMessage';
import { answerFromStore, isStoreMessage, refusalOf } from './deviceStore';
import { handleOpenInAppBrowser } from './handleOpenInAppBrowser';
import { useBridgeHandlers } from './useBridgeHandlers';

const vibrationMs = 100;
const refusal = 'This page may not ask the application.';

/** What older pages of the shop site still say instead of a request. */
const olderMessages: PageMessages = {
  setTabBarVisible: ({ payload }) => TabBarStore.setVisible(payload.visible),
  openBottomSheet: ({ data }) => openPageSheet(data),
  openCartBottomSheet: ({ data }) => openCartFlow({ ...data, titles: data.title }),
  openBottomSheetForNaverSearch: ({ data }) =>
    openOutsideShopSearch({
      ...data,
      script: data.injectedJavascript ?? data.injectedJavaScript,
    }),
  openInAppBrowser: ({ data }) => handleOpenInAppBrowser(data.url),
  pmf_vibrate: () => vibrate(vibrationMs),
};

/** Answers a page of the shop site: its requests, its older messages and those of the screen that shows it. */
export function useDefaultBridge(page: Page, screenMessages: PageMessages): PageListener {
  const handlers = useBridgeHandlers();
  useEffect(() => outsideShopEvents.subscribe(page.tell), [page]);

  return useMemo(() => {
    const bridge = createBaseNativeBridge(handlers, { postMessage: page.tellText });
    return {
      messages: { ...olderMessages, ...screenMessages },
      async takeFirst(text) {
        const message = readPageMessage(text);
        if (message && isStoreMessage(message)) {
          const answer = await answerFromStore(message);
          if (answer) page.tell(answer);
          return true;
        }
        if (message?.method === 'openBottomSheet' && message.params) {
          openPageSheet(message.params);
          return true;
        }
        return bridge.listener(text);
      },
      refuse(text) {
        const request = readRequest(text);
        const message = readPageMessage(text);
        if (request) {
          page.tellAnybody(answerTo(request, { success: false, error: refusal }));
        } else if (message && isStoreMessage(message)) {
          page.tellAnybody(refusalOf(message, refusal));
        }
      },
    };
  }, [handlers, page, screenMessages]);
}
