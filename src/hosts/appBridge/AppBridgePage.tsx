import { useNavigation } from '@react-navigation/native';
import { reaction } from 'mobx';
import { type ComponentProps, useEffect } from 'react';
import { BridgedPage } from '../../webview/BridgedPage';
import { type PageMessage, parsePageMessage } from '../../webview/PageMessage';
import type { WebPage } from '../../webview/WebPage';
import { appBridge } from './appBridge';

interface AppPostMessages {
  notifyAdReward: { placement: string };
  appLovinRewardAdReady: { isRewardedAdReady: true } | { isReadyAd: boolean };
  /** Ids of the advertised products that the user saw on a shopping screen of the farm. */
  requestCPMExposedItems: string[];
  completeBrowsingMission: { referenceId: string };
  backPress: true;
}

let currentPage: WebPage | undefined;

/** Sends an event to the open page. Returns `false` if no page is open. */
export const postMessage = <Event extends keyof AppPostMessages>(
  event: Event,
  payload: AppPostMessages[Event],
): boolean => {
  currentPage?.send({ type: 'appBridge.event', event, payload });
  return currentPage !== undefined;
};

/** The page gets only the values of `appBridge`, because JSON can't contain functions. */
const sendValues = (page: WebPage) => page.send({ type: 'appBridge.values', values: appBridge });

/**
 * Operations that a covered page may call. All others are refused, because the user may be paying on the screen above.
 */
const allowedWhileCovered = [
  'getUserInfo',
  'getOfferwallAdId',
  'isRewardedAdReady',
  'setIsRewardedAdReady',
  'setIsReadyWebView',
  'setMissionCompleteData',
  'reqLogEvent',
];

async function handleCall(page: WebPage, { id, name, args = [] }: PageMessage, isInFront: boolean) {
  const operation = Object.hasOwn(appBridge, name) && appBridge[name as keyof typeof appBridge];
  try {
    if (!isInFront && !allowedWhileCovered.includes(name)) throw new Error('The page is covered.');
    if (typeof operation !== 'function') throw new Error(`Unknown operation "${name}".`);
    const result = await (operation as (...values: unknown[]) => unknown)(...args);
    page.send({ type: 'appBridge.answer', id, result });
  } catch (error) {
    page.send({ type: 'appBridge.answer', id, error: (error as Error).message });
  }
}

type Props = Omit<ComponentProps<typeof BridgedPage>, 'messages'>;

/** Shows the page of `GrovioMainV2`, the farming game. The page can call the functions of `appBridge` by name. */
export function AppBridgePage({ page, ...host }: Props) {
  const navigation = useNavigation();
  useEffect(() => {
    currentPage = page;
    const stop = reaction(
      () => ({ ...appBridge }),
      () => sendValues(page),
    );
    return () => {
      stop();
      if (currentPage === page) currentPage = undefined;
    };
  }, [page]);

  return (
    <BridgedPage
      {...host}
      messages={{
        'appBridge.read': () => sendValues(page),
        'appBridge.call': (call) => handleCall(page, call, navigation.isFocused()),
      }}
      page={page}
      sendRefusal={(text) => {
        const call = parsePageMessage(text);
        if (call?.type !== 'appBridge.call') return;
        const error = 'This page may not call.';
        page.sendToAnyPage({ type: 'appBridge.answer', id: call.id, error });
      }}
    />
  );
}
