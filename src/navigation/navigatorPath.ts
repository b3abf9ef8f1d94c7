import { checkoutSubscreens } from '../stores/checkoutScreens';
import type { ProductDetailScreenParams } from './ProductDetailScreenParams';
import {
  MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS,
  MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  MAIN_STACK_NAVIGATOR_SCREENS,
} from './routes';

type Params = Record<string, unknown>;

/** Adds `previous_screen_name`. If `params` open a nested screen, the name is added to that screen's parameters. */
export function withPreviousScreen(params: Params | null | undefined, routeName: string): Params {
  const addPreviousScreen = (record: Params | null | undefined) => ({
    ...record,
    previous_screen_name: record?.previous_screen_name || routeName,
  });
  return params?.screen
    ? { ...params, params: addPreviousScreen(params.params as Params) }
    : addPreviousScreen(params);
}

/** Returns the navigators that contain the route, outermost first, and then the route itself. */
export function navigatorPath(name: string): [string, ...string[]] {
  if (Object.hasOwn(MAIN_STACK_NAVIGATOR_SCREENS, name)) return ['MainStackNavigator', name];
  if (Object.hasOwn(MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS, name)) {
    return ['MainStackNavigator', 'MainBottomTabNavigator', name];
  }
  if (Object.hasOwn(MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS, name)) {
    return ['MainStackNavigator', 'MainBottomTabNavigator', 'MainALargeCategoryTabNavigator', name];
  }
  return [name];
}

interface OpenRoute {
  name: string;
  params?: object;
}
const paramsOf = ({ params }: OpenRoute) => (params ?? {}) as ProductDetailScreenParams;

/**
 * Also compares the team, the inviter and the reward (`enteringComponent`), because a link can open the same product for
 * another team or reward.
 */
const isSameVisit = (params: ProductDetailScreenParams, openPage: ProductDetailScreenParams) =>
  (['itemId', 'teamDealId', 'zumivoInvitorId', 'enteringComponent'] as const).every(
    (name) => (params[name] || '') === (openPage[name] || ''),
  );

/** Whether the user would lose the cart or an invitation to a team if the screen closed. */
export const holdsPurchase = (route: OpenRoute) =>
  route.name === 'OrderMain' ||
  (route.name === 'ProductDetailScreen' && Boolean(paramsOf(route).teamDealId));

/** Returns whether to push a second instance of a screen that is already open. */
export function shouldPush(name: string, params: Params, routes: readonly OpenRoute[]): boolean {
  const open = routes.findLastIndex((route) => route.name === name);
  // Never pushes a second instance of the tabs.
  if (open < 0 || name === 'MainBottomTabNavigator') return false;
  const above = routes.slice(open + 1);
  if (name === 'ProductDetailScreen')
    return above.length > 0 || !isSameVisit(params, paramsOf(routes[open]!));
  if (name === 'OrderMain') return above.some((route) => !checkoutSubscreens.includes(route.name));
  return above.some(holdsPurchase);
}

/** Nests `params` in new objects, because a navigator ignores an object that it has handled before. */
export const nestParams = (inner: string[], params: Params) =>
  inner.reduceRight<Params>(
    (innerParams, screen) => ({ screen, params: innerParams, pop: true }),
    params,
  );
