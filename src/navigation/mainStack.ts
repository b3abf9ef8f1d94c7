import { CommonActions, type NavigationAction, StackActions } from '@react-navigation/native';
import { navigationRef } from './navigationRef';
import { navigatorPath, nestParams, shouldPush, withPreviousScreen } from './navigatorPath';
import type { ProductDetailScreenParams } from './ProductDetailScreenParams';
import { ROOT_SCREENS, type RouteName } from './routes';

const findShopRoute = (root: ReturnType<typeof navigationRef.getRootState>) =>
  root?.routes.find(({ name }) => name === ROOT_SCREENS.MainStackNavigator);

/** Keys of the screens that were closed through `mainStack`, not by themselves or by the user. */
const closedKeys = new Set<string | undefined>();

/**
 * Runs the action in the main stack. Then closes the terms of service or another legal page that covers the main stack.
 */
function dispatch(action: NavigationAction) {
  const root = navigationRef.getRootState();
  const shop = findShopRoute(root);
  if (!root || !shop?.state) return;
  const keys = openKeys();
  navigationRef.dispatch({ ...action, target: shop.state.key });
  for (const key of keys) if (!openKeys().includes(key)) closedKeys.add(key);
  if (root.routes[root.index] !== shop) {
    navigationRef.dispatch({ ...StackActions.popTo(shop.name), target: root.key });
  }
}

const openRoutes = () =>
  (navigationRef.isReady() && findShopRoute(navigationRef.getRootState())?.state?.routes) || [];

interface OpenRoute {
  key?: string;
  state?: { index?: number; routes: readonly OpenRoute[] };
}

const focusedKeysOf = ({ key, state }: OpenRoute): (string | undefined)[] => [
  key,
  ...(state ? focusedKeysOf(state.routes[state.index ?? 0]!) : []),
];

const openKeys = () => openRoutes().map(({ key }) => key);
const focusedKey = () => openKeys().at(-1);

const open = (name: string, params: Record<string, unknown>, inner: string[] = []) =>
  dispatch(
    shouldPush(name, params, openRoutes())
      ? StackActions.push(name, params)
      : CommonActions.navigate(name, nestParams(inner, params), { pop: true }),
  );

/** Navigates the main stack from outside its screens. Each call takes effect immediately. */
export const mainStack = {
  /** Returns to the screen if it is already open, with some exceptions (see `shouldPush`). */
  navigate(name: RouteName, params?: object) {
    const [outermost, screen, ...inner] = navigatorPath(name);
    if (!screen) return navigationRef.dispatch(CommonActions.navigate(name, params));
    open(screen, withPreviousScreen({ ...params }, outermost), inner);
  },
  /** Opens the product page of a link. Unlike with `navigate`, its page view has no previous screen. */
  openLinkedProduct: (params: ProductDetailScreenParams) =>
    open('ProductDetailScreen', { ...params }),
  push: (name: RouteName, params?: object) => dispatch(StackActions.push(name, params)),
  pop: (count: number) => dispatch(StackActions.pop(count)),
  /** Closes all screens above the tabs. A form with unsaved text can prevent this (see `useUnsavedForm`). */
  clear() {
    if (openKeys().length > 1) dispatch(StackActions.popToTop());
  },
  /** The returned function returns `false` while a new screen is on top. */
  createStayCheck() {
    const keys = openKeys();
    return () => keys.length === 0 || keys.includes(focusedKey());
  },
  /** Returns a function that checks whether the user has left the current screen or bottom tab. */
  createLeaveCheck() {
    const currentKeys = () => openRoutes().slice(-1).flatMap(focusedKeysOf).slice(0, 2).join();
    const initialKeys = currentKeys();
    return () => currentKeys() !== initialKeys;
  },
  /** Returns a function that checks whether the current screen is still open above the tabs. */
  createOpenCheck() {
    const key = focusedKey();
    return () => openKeys().slice(1).includes(key);
  },
  /** Returns a function that checks whether a link or another call from outside has closed the current screen. */
  createOutsideCloseCheck() {
    const key = focusedKey();
    return () => closedKeys.has(key);
  },
  /** Returns a function that checks whether a newer screen or another tab is on top. */
  createNewScreenCheck() {
    const initialKeys = openRoutes().map((route) => focusedKeysOf(route).at(-1));
    return () => {
      const topRoute = openRoutes().at(-1);
      if (!topRoute || !initialKeys.length) return false;
      return !focusedKeysOf(topRoute).some((key) => initialKeys.includes(key));
    };
  },
};
