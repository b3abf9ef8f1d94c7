import {
  MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS,
  MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  MAIN_STACK_NAVIGATOR_SCREENS,
} from './routes';

type Params = Record<string, unknown>;

/** Only one level is stamped: the named route's own parameters, or those of the route inside it. */
export function withPreviousScreen(params: Params | null | undefined, routeName: string): Params {
  const stamp = (record: Params | null | undefined) => ({
    ...record,
    previous_screen_name: record?.previous_screen_name || routeName,
  });
  return params?.screen ? { ...params, params: stamp(params.params as Params) } : stamp(params);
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

/**
 * Whether the screen opens on top, though one of its name is open already: a product's page would change over to another
 * product, and forget the friend's team to which a link has led, or the list from which the buyer comes.
 */
export const shouldPush = (
  name: string,
  { itemId }: Params,
  front: { name: string; params?: object } | undefined,
) =>
  name === 'ProductDetailScreen' &&
  (front?.name !== name || (front.params as Params | undefined)?.itemId !== itemId);

/**
 * Nests the parameters along the way. Every level is told to return to a screen that is open already, and gets a
 * record of its own: a navigator ignores the very object that it has seen before.
 */
export const nestParams = (inner: string[], params: Params) =>
  inner.reduceRight<Params>((below, screen) => ({ screen, params: below, pop: true }), params);
