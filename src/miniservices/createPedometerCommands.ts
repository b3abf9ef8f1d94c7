/*
 * Builds the table that maps markers sent by the pedometer pages to native actions: closing the
 * page, opening a purchase screen or vibrating. The caller supplies the page navigation, so both
 * services can share the table while each acts on its own screen.
 */
import { vibrate } from '../platform/vibration';
import type { PageCommand } from '../webview/pageCommands';
import type { ScreenNavigationForPage } from '../webview/useScreenNavigationForPage';

const vibrationMs = 75;

/** Commands that the pages of both pedometer services, Pemzi and Nubelo, can send. */
export const createPedometerCommands = (pageNavigation: ScreenNavigationForPage): PageCommand[] => [
  { marker: '#closeGame', run: () => pageNavigation.close() },
  {
    marker: '#purchase.',
    hasArgument: true,
    allowsFurtherCommands: true,
    // The argument becomes the prop `commonPurchaseReward` of one fixed screen.
    run: (commonPurchaseReward) =>
      pageNavigation.navigate({ screen: 'PemziPurchaseScreen', prop: { commonPurchaseReward } }),
  },
  {
    marker: '#specialPurchase.',
    hasArgument: true,
    allowsFurtherCommands: true,
    // Here the argument itself names the screen to open, and is also passed on whole as the prop.
    run: (commonPurchaseReward) =>
      pageNavigation.navigate({
        screen: commonPurchaseReward.screen,
        prop: { commonPurchaseReward },
      }),
  },
  { marker: '#vibrate', run: () => vibrate(vibrationMs) },
];
