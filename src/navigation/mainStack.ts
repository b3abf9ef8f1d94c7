import { CommonActions, type NavigationAction, StackActions } from '@react-navigation/native';
import { navigationRef } from './navigationRef';
import { navigatorPath, nestParams, shouldPush, withPreviousScreen } from './navigatorPath';
import { ROOT_SCREENS, type RouteName } from './routes';

const findShopRoute = (root: ReturnType<typeof navigationRef.getRootState>) =>
  root?.routes.find(({ name }) => name === ROOT_SCREENS.MainStackNavigator);

/** A document that lies over the shop gives way: whatever opens has to be seen. */
function dispatch(action: NavigationAction) {
  const root = navigationRef.getRootState();
  const shop = findShopRoute(root);
  if (!root || !shop?.state) return;
  navigationRef.dispatch({ ...action, target: shop.state.key });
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

/** The keys of a screen and of the tabs that are in front in it, down to the innermost. */
const focusedKeysOf = ({ key, state }: OpenRoute): (string | undefined)[] => [
  key,
  ...(state ? focusedKeysOf(state.routes[state.index ?? 0]!) : []),
];

const openKeys = () => openRoutes().map(({ key }) => key);
const focusedKey = () => openKeys().at(-1);

/** Moves through the screens of the shop from outside of them. Each move has happened when the next one begins. */
export const mainStack = {
  /** Reaches any screen by its name alone; a screen that is open already is returned to. */
  navigate(name: RouteName, params?: object) {
    const [outermost, screen, ...inner] = navigatorPath(name);
    if (!screen) return navigationRef.dispatch(CommonActions.navigate(name, params));
    const stampedParams = withPreviousScreen({ ...params }, outermost);
    dispatch(
      shouldPush(screen, stampedParams, openRoutes())
        ? StackActions.push(screen, stampedParams)
        : CommonActions.navigate(screen, nestParams(inner, stampedParams), { pop: true }),
    );
  },
  /** Opens one more screen of that name. */
  push: (name: RouteName, params?: object) => dispatch(StackActions.push(name, params)),
  pop: (count: number) => dispatch(StackActions.pop(count)),
  /** Leaves the tabs alone for what opens next, and a form that somebody has written on. */
  clear() {
    if (openKeys().length > 1) dispatch(StackActions.popToTop());
  },
  /**
   * Gives the function that answers whether the user has stayed. Only a screen that wasn't open yet leads on: who goes
   * back, or sees the one in front close by itself, still waits for what they have come for.
   */
  watchStay() {
    const keys = openKeys();
    return () => keys.length === 0 || keys.includes(focusedKey());
  },
  /**
   * The same for whether the screen on top is still open, perhaps below others. The tabs always are, and count as nothing.
   */
  watchOpen() {
    const key = focusedKey();
    return () => openKeys().slice(1).includes(key);
  },
  /**
   * Gives the function that answers whether something else has opened since: a screen, or another tab. Who goes back, or
   * sees the screen in front close by itself, finds what was there already.
   */
  watchNewScreens() {
    const initialKeys = openRoutes().map((route) => focusedKeysOf(route).at(-1));
    return () => {
      const topRoute = openRoutes().at(-1);
      if (!topRoute || !initialKeys.length) return false;
      return !focusedKeysOf(topRoute).some((key) => initialKeys.includes(key));
    };
  },
};
