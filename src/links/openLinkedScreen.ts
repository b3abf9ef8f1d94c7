import { AppConfig } from '../config/AppConfig';
import { mainStack } from '../navigation/mainStack';
import {
  MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS,
  MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  MAIN_STACK_NAVIGATOR_SCREENS,
  type RouteName,
} from '../navigation/routes';
import { payingScreens } from './isPaying';

const routes: Record<string, RouteName> = {
  ...MAIN_STACK_NAVIGATOR_SCREENS,
  ...MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  ...MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS,
};

/** They take money, thank for it, or let the user earn some for whoever the opener names. */
const closedToLinks: string[] = [
  ...payingScreens,
  'OrderMain',
  'Payment',
  'AddPayCard',
  'EndOrderScreen',
  'PlaytimeWebScreen',
];

/** What a screen would run, and what speaks to the navigators instead of the screen. */
const neverTaken = /html|script|headers|useragent|^animation|^(state|initial|pop|merge)$/i;

const originOf = (address: unknown) => {
  try {
    return new URL(String(address)).origin;
  } catch {
    return undefined;
  }
};

/** Whether an address leads to one of the places that the application itself uses. */
function isOurs(address: string) {
  const origin = originOf(address);
  return (
    origin !== undefined &&
    Object.values(AppConfig)
      .flat()
      .some((place) => originOf(place) === origin)
  );
}

/** "//host" and "@host" would lead away from the address that they are appended to. */
const isPath = (text: string) => /^\/(?![/\\])/.test(text);

/** Whether a screen may get this from a link: nothing leads to a foreign page. */
function isHarmless(name: string, value: unknown): boolean {
  if (typeof value === 'object' && value !== null) {
    return Object.entries(value).every(([key, inner]) => isHarmless(key, inner));
  }
  if (typeof value !== 'string') return true;
  if (/path$|^sendTo$/i.test(name)) return isPath(value);
  if (/ur[il]$/i.test(name)) return isPath(value) || isOurs(value);
  return !/^\s*([a-z][a-z\d+.-]*:)?[/\\]{2}/i.test(value) || isOurs(value);
}

/**
 * Opens the screen that a link names, with what the link says. Links come from anybody: a screen that nobody knows, one
 * that takes money and a foreign page stay closed.
 */
export function openLinkedScreen(
  name: string | undefined,
  params: object = {},
  open: 'navigate' | 'push' = 'navigate',
) {
  if (!name || !Object.hasOwn(routes, name) || closedToLinks.includes(name)) return;
  const entries = Object.entries(params).filter(([key]) => !neverTaken.test(key));
  if (!entries.every(([key, value]) => isHarmless(key, value))) return;
  const taken = Object.fromEntries(entries);
  // A path alone is one of the shop's site.
  if (name === 'WebviewScreen' && isPath(String(taken.url))) taken.webviewPrefixType = 'shop';
  mainStack[open](name as RouteName, taken);
}
