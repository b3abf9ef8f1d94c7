import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';

type Members = Record<string, unknown>;
const isSame = (one: Members = {}, other: Members = {}) =>
  Object.keys({ ...one, ...other }).every((name) => Object.is(one[name], other[name]));

/**
 * A tab that is opened again gets its parameters as a new record, and every product card in it would be drawn anew for
 * that. Here a route stays the same object for as long as it says the same.
 */
export const reuseUnchangedRoutes = <
  State extends NavigationState,
  Action extends NavigationAction,
>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    const next = original.getStateForAction(state, action, options);
    if (!next || next === state) return next;
    const routes = next.routes.map((route) => {
      const before = state.routes.find(({ key }) => key === route.key);
      const isKept =
        before &&
        isSame(before.params as Members, route.params as Members) &&
        isSame({ ...before, params: null }, { ...route, params: null });
      return isKept ? before : route;
    });
    return { ...next, routes } as typeof next;
  },
});
