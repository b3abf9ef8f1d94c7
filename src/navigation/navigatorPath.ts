import type { ProductDetailScreenParams } from './ProductDetailScreenParams';
import {
  MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS,
  MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  MAIN_STACK_NAVIGATOR_SCREENS,
} from './routes';

type Params = Record<string, unknown>;

/** Only one level is stamped: the named route's own parameters, or those of the route inside it. */
export function withPreviousScreen(params: Params | null | undefined, routeName: string): Params {
  const addPreviousScreen = (record: Params | null | undefined) => ({
    ...record,
    previous_screen_name: record?.previous_screen_name || routeName,
  });
  return params?.screen
    ? { ...params, params: addPreviousScreen(params.params as Params) }
    : addPreviousScreen(params);
}

/** The chain of navigators that holds the name, from the outside in; the name itself comes last. */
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

/** A friend's link can lead to the product of the page in front, which knows another team or none. */
const isSameVisit = (params: ProductDetailScreenParams, other: ProductDetailScreenParams) =>
  params.itemId === other.itemId &&
  (params.teamDealId || '') === (other.teamDealId || '') &&
  (params.zumivoInvitorId || '') === (other.zumivoInvitorId || '');

/** Whether closing the screen loses a cart, or a friend's team that only a link leads to. */
export const holdsPurchase = (route: OpenRoute) =>
  route.name === 'OrderMain' ||
  (route.name === 'ProductDetailScreen' && Boolean(paramsOf(route).teamDealId));

/** Checkout opens these for its own cart, and they return to it. Any other screen brings a new cart. */
const checkoutSubscreens = [
  'Payment',
  'AddPayCard',
  'PaypleScreen',
  'KakaoPayScreen',
  'ShippingAddress',
  'AddShippingAddress',
  'AddShippingAddressTwo',
  'LoginPhoneAndAuthScreen',
  'LoginDetailInfoInputScreen',
];

/**
 * Whether to push the screen although one of its name is open. Returning to that one would close all screens above it,
 * or replace the parameters of the one in front.
 */
export function shouldPush(name: string, params: Params, routes: readonly OpenRoute[]): boolean {
  const open = routes.findLastIndex((route) => route.name === name);
  // There is only one set of tabs.
  if (open < 0 || name === 'MainBottomTabNavigator') return false;
  const above = routes.slice(open + 1);
  if (name === 'ProductDetailScreen')
    return above.length > 0 || !isSameVisit(params, paramsOf(routes[open]!));
  if (name === 'OrderMain') return above.some((route) => !checkoutSubscreens.includes(route.name));
  return above.some(holdsPurchase);
}

/**
 * Nests the parameters along the way. Every level is told to return to a screen that is open already, and gets a
 * record of its own: a navigator ignores the very object that it has seen before.
 */
export const nestParams = (inner: string[], params: Params) =>
  inner.reduceRight<Params>(
    (innerParams, screen) => ({ screen, params: innerParams, pop: true }),
    params,
  );
