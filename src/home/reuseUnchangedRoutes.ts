/*
 * Wraps `getStateForAction` of a router and replaces each route in the new state with the previous
 * object of the same key if their fields are equal.
 */
import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';

type Fields = Record<string, unknown>;
/**
 * Compares one level deep: two `{ id: 3 }` objects are the same, but two separate arrays in a
 * field are not. A missing field equals `undefined`.
 */
const isSame = (a: Fields = {}, b: Fields = {}) =>
  Object.keys({ ...a, ...b }).every((name) => Object.is(a[name], b[name]));

/**
 * Reuses route objects that haven't changed. Otherwise, all product cards in a tab would re-render when the tab opens
 * again.
 */
export const reuseUnchangedRoutes = <
  State extends NavigationState,
  Action extends NavigationAction,
>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    const next = router.getStateForAction(state, action, options);
    if (!next || next === state) return next;
    const routes = next.routes.map((route) => {
      const previousRoute = state.routes.find(({ key }) => key === route.key);
      // Params are compared separately, since a new object with equal fields would make the routes
      // differ. `null` takes them out of the second comparison.
      const isUnchanged =
        previousRoute &&
        isSame(previousRoute.params as Fields, route.params as Fields) &&
        isSame({ ...previousRoute, params: null }, { ...route, params: null });
      return isUnchanged ? previousRoute : route;
    });
    return { ...next, routes } as typeof next;
  },
});
