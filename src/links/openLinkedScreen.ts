import { mainStack } from '../navigation/mainStack';
import {
  MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS,
  MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  MAIN_STACK_NAVIGATOR_SCREENS,
  type RouteName,
} from '../navigation/routes';
import { paymentScreens } from './paymentScreens';
import { sanitizeLinkParams } from './sanitizeLinkParams';

const routes: Record<string, RouteName> = {
  ...MAIN_STACK_NAVIGATOR_SCREENS,
  ...MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  ...MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS,
};

/** They take money, thank for it, or let the user earn something for whoever or whatever the opener names. */
const closedToLinks: string[] = [
  ...paymentScreens,
  'OrderMain',
  'Payment',
  'AddPayCard',
  'EndOrderScreen',
  'CheckInPushSettingSuccessScreen',
  'PlaytimeWebScreen',
  'BrowsingCPCVAdScreen',
  'GrovioSellerFarmPurchaseScreen',
];

/**
 * Opens the screen that a link names, with what the link may tell it and what the application adds. Links come from
 * anybody: a screen that nobody knows, one that takes money and a foreign page stay closed.
 */
export function openLinkedScreen(
  name: string | undefined,
  linkParams: object = {},
  {
    open = 'navigate',
    extraParams = {},
  }: { open?: 'navigate' | 'push'; extraParams?: object } = {},
) {
  if (!name || !Object.hasOwn(routes, name) || closedToLinks.includes(name)) return;
  const params = sanitizeLinkParams(name as RouteName, linkParams);
  if (params) mainStack[open](name as RouteName, { ...params, ...extraParams });
}
