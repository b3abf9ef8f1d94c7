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

/** Only one level is stamped: the named route's own parameters, or those of the route inside it. */
function withPreviousScreen(params: Params | null | undefined, routeName: string): Params {
  const stamp = (record: Params | undefined) => ({
    ...record,
    previous_screen_name: record?.previous_screen_name || routeName,
  });
  return params?.screen
    ? { ...params, params: stamp(params.params as Params | undefined) }
    : stamp(params ?? undefined);
}

/** The chain of navigators that holds the name, from the outside in; the name itself comes last. */
function wayTo(name: string): string[] {
  if (name in MAIN_STACK_NAVIGATOR_SCREENS) return ['MainStackNavigator', name];
  if (name in MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS) {
    return ['MainStackNavigator', 'MainBottomTabNavigator', name];
  }
  if (name in MAIN_A_LARGE_CATEGORY_TAB_NAVIGATOR_SCREENS) {
    return ['MainStackNavigator', 'MainBottomTabNavigator', 'MainALargeCategoryTabNavigator', name];
  }
  return [name];
}

export interface AppNavigation extends Omit<AnyNavigation, 'navigate'> {
  /** Reaches any screen by its name alone; a screen that is open already is returned to. */
  navigate<Name extends AnyRouteName>(name: Name, params?: ParamsOf<Name> | null): void;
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
    const navigate = (name: string, params?: Params | null) => {
      const [outermost, ...inner] = wayTo(name);
      const nested = inner.reduceRight<Params>(
        (below, screen) => ({ screen, params: below, pop: true }),
        withPreviousScreen(params, routeName),
      );
      (wrapped.navigate as (...args: unknown[]) => void)(outermost, nested, { pop: true });
    };
    const push = (name: string, params?: Params | null) =>
      wrapped.push(name, withPreviousScreen(params, routeName) as never);
    return { ...wrapped, navigate, push } as unknown as AppNavigation;
  }, [wrapped, routeName]);
}
