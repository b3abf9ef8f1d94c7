import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';

const isSame = (one: object = {}, other: object = {}) => {
  const members = Object.entries(other);
  return (
    members.length === Object.keys(one).length &&
    members.every(([name, value]) => Object.is(value, one[name as never]))
  );
};

/**
 * A tab that is opened again gets its parameters as a new record, and every product card in it would be drawn anew for
 * that. Here a route stays the same object for as long as it says the same.
 */
export const keepRoutes = <State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    const next = original.getStateForAction(state, action, options);
    if (!next || next === state) return next;
    const routes = next.routes.map((route) => {
      const before = state.routes.find(({ key }) => key === route.key);
      const isKept =
        before &&
        isSame(before.params, route.params) &&
        isSame({ ...before, params: null }, { ...route, params: null });
      return isKept ? before : route;
    });
    return { ...next, routes } as typeof next;
  },
});
