/*
 * Opens `home` and returns to `food` through the wrapped router, then checks that both route
 * objects survived and that new params still get through.
 */
import { TabActions, TabRouter } from '@react-navigation/native';
import { reuseUnchangedRoutes } from './reuseUnchangedRoutes';

test('keeps the same route object when a tab opens again with the same params', () => {
  const router = TabRouter({});
  const { getStateForAction } = reuseUnchangedRoutes(router);
  const options = {
    routeNames: ['food', 'home'],
    routeParamList: { food: { id: 3 }, home: { id: 5 } },
    routeGetIdList: {},
  };
  // Tabs are numbered in the order of `routeNames`, so `food` is 0 and `home` is 1.
  const start = router.getInitialState(options);
  const open = (state: typeof start, name: string, params?: object) =>
    getStateForAction!(state, TabActions.jumpTo(name, params), options) as typeof start;

  const homeState = open(start, 'home');
  const back = open(homeState, 'food');
  expect([homeState.index, back.index]).toEqual([1, 0]);
  // `toBe` compares identity. `toEqual` would accept a copy as well.
  expect(back.routes[0]).toBe(start.routes[0]);
  expect(back.routes[1]).toBe(start.routes[1]);
  expect(open(back, 'home', { id: 7 }).routes[1]!.params).toEqual({ id: 7 });
});
