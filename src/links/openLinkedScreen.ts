import { mainStack } from '../navigation/mainStack';
import {
  MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS,
  MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  MAIN_STACK_NAVIGATOR_SCREENS,
  type RouteName,
} from '../navigation/routes';
import { paymentScreens } from '../stores/checkoutScreens';
import { sanitizeLinkParams } from './sanitizeLinkParams';

const routes: Record<string, RouteName> = {
  ...MAIN_STACK_NAVIGATOR_SCREENS,
  ...MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  ...MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS,
};

/** Screens that links can't open, mostly for payments and rewards. */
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
 * Opens the screen that a link names. Ignores unknown screens, the screens in `closedToLinks`, and pages of other
 * websites, because anybody can write a link.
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
