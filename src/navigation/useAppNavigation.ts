import { type NavigationProp, useNavigation, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';
import type { AnyRouteName, ParamsOf } from './RouteParams';
import {
  MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS,
  MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  MAIN_STACK_NAVIGATOR_SCREENS,
} from './routes';

type Params = Record<string, unknown>;
// biome-ignore lint/suspicious/noExplicitAny: the wrapped object may belong to any navigator
type AnyNavigation = NavigationProp<any>;

/** A route as one record, which goes to the navigator as it is. */
interface RouteRecord {
  name: AnyRouteName;
  params?: Params;
}

/** Only one level is stamped: the named route's own parameters, or those of the route inside it. */
export function withPreviousScreen(params: Params | null | undefined, routeName: string): Params {
  const stamp = (record: Params | null | undefined) => ({
    ...record,
    previous_screen_name: record?.previous_screen_name || routeName,
  });
  return params?.screen ? { ...params, params: stamp(params.params as Params) } : stamp(params);
}

/** The chain of navigators that holds the name, from the outside in; the name itself comes last. */
export function wayTo(name: string): [string, ...string[]] {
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
 * Nests the parameters along the way. Every level is told to return to a screen that is open already, and gets a
 * record of its own: a navigator ignores the very object that it has seen before.
 */
export const along = (inner: string[], params: Params) =>
  inner.reduceRight<Params>((below, screen) => ({ screen, params: below, pop: true }), params);

export interface AppNavigation extends Omit<AnyNavigation, 'navigate'> {
  /** Reaches any screen by its name alone; a screen that is open already is returned to. */
  navigate<Name extends AnyRouteName>(name: Name, params?: ParamsOf<Name> | null): void;
  navigate(route: RouteRecord): void;
  /** Opens one more screen of that name. */
  push<Name extends AnyRouteName>(name: Name, params?: ParamsOf<Name> | null): void;
  replace(name: AnyRouteName, params?: Params): void;
  pop(count?: number): void;
  popToTop(): void;
}

/**
 * The way between screens. Every navigation tells its target where it came from, as `previous_screen_name`.
 * The tab bar passes the navigation object of its own navigator; everybody else passes nothing.
 */
export function useAppNavigation(navigation?: AnyNavigation): AppNavigation {
  const nearest = useNavigation<AnyNavigation>();
  const wrapped = (navigation ?? nearest) as AnyNavigation & { push: AppNavigation['push'] };
  const routeName = useRoute().name;
  return useMemo(() => {
    const go = (from: AnyNavigation, name: string, params?: Params) =>
      from.navigate(name, params, { pop: true });
    const navigate = (target: string | RouteRecord, params?: Params | null) => {
      if (typeof target === 'object') return go(wrapped, target.name, target.params);
      const [outermost, ...below] = wayTo(target);
      // Asked from above, a navigator finds the screen only while it is drawn, and is drawn once more to show it.
      const around = below.length ? wrapped.getParent(outermost) : undefined;
      const [next, ...inner] = around ? below : [outermost, ...below];
      go(around ?? wrapped, next!, along(inner, withPreviousScreen(params, routeName)));
    };
    const push = (name: string, params?: Params | null) =>
      wrapped.push(name, withPreviousScreen(params, routeName) as never);
    return { ...wrapped, navigate, push } as unknown as AppNavigation;
  }, [wrapped, routeName]);
}
