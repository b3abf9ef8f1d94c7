import { useNavigation } from '@react-navigation/native';
import { reaction } from 'mobx';
import { type ComponentProps, useEffect } from 'react';
import { BridgedPage } from '../../webview/BridgedPage';
import { type PageMessage, parsePageMessage } from '../../webview/PageMessage';
import type { WebPage } from '../../webview/WebPage';
import { appBridge } from './appBridge';

/** What the application posts to the page, by the name of the event. */
interface AppPostMessages {
  notifyAdReward: { placement: string };
  appLovinRewardAdReady: { isRewardedAdReady: true } | { isReadyAd: boolean };
  /** The products that a shopping screen of the farm has shown. */
  requestCPMExposedItems: string[];
  completeBrowsingMission: { referenceId: string };
  backPress: true;
}

let shownPage: WebPage | undefined;

/** Posts an event to the page that is open, and answers whether there is one. */
export const postMessage = <Event extends keyof AppPostMessages>(
  event: Event,
  payload: AppPostMessages[Event],
): boolean => {
  shownPage?.tell({ type: 'appBridge.event', event, payload });
  return shownPage !== undefined;
};

/** The functions stay here, so that only the values arrive. */
const tellValues = (page: WebPage) => page.tell({ type: 'appBridge.values', values: appBridge });

/** For a page that another screen covers: its user may be paying there. */
const allowedWhileCovered = [
  'getUserInfo',
  'getOfferwallAdId',
  'isRewardedAdReady',
  'setIsRewardedAdReady',
  'setIsReadyWebView',
  'setMissionCompleteData',
  'reqLogEvent',
];

/** Calls an operation for the page, which matches the answer by its id. */
async function answerCall(page: WebPage, { id, name, args = [] }: PageMessage, isInFront: boolean) {
  const operation = Object.hasOwn(appBridge, name) && appBridge[name as keyof typeof appBridge];
  try {
    if (!isInFront && !allowedWhileCovered.includes(name)) throw new Error('The page is covered.');
    if (typeof operation !== 'function') throw new Error(`There is no operation "${name}".`);
    const result = await (operation as (...given: unknown[]) => unknown)(...args);
    page.tell({ type: 'appBridge.answer', id, result });
  } catch (error) {
    page.tell({ type: 'appBridge.answer', id, error: (error as Error).message });
  }
}

type Props = Omit<ComponentProps<typeof BridgedPage>, 'messages'>;

/**
 * Shows the newer farming page, which uses `appBridge` as if it were its own: it calls the operations by name, and is told
 * every change of a value.
 */
export function AppBridgePage({ page, ...host }: Props) {
  const navigation = useNavigation();
  useEffect(() => {
    shownPage = page;
    const stop = reaction(
      () => ({ ...appBridge }),
      () => tellValues(page),
    );
    return () => {
      stop();
      if (shownPage === page) shownPage = undefined;
    };
  }, [page]);

  return (
    <BridgedPage
      {...host}
      messages={{
        'appBridge.read': () => tellValues(page),
        'appBridge.call': (call) => answerCall(page, call, navigation.isFocused()),
      }}
      page={page}
      refuse={(text) => {
        const call = parsePageMessage(text);
        if (call?.type !== 'appBridge.call') return;
        const error = 'This page may not call.';
        page.tellAnybody({ type: 'appBridge.answer', id: call.id, error });
      }}
    />
  );
}
