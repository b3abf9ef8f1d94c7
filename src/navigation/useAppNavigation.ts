import { type NavigationProp, useNavigation, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';
import { mainStack } from './mainStack';
import { navigatorPath, nestParams, shouldPush, withPreviousScreen } from './navigatorPath';
import type { AnyRouteName, ParamsOf } from './RouteParams';
import type { RouteName } from './routes';

type Params = Record<string, unknown>;
// biome-ignore lint/suspicious/noExplicitAny: the wrapped object may belong to any navigator
type AnyNavigation = NavigationProp<any>;

type AnyStack = AnyNavigation & { push: AppNavigation['push'] };

/** A route as one record, which goes to the navigator as it is. */
interface RouteRecord {
  name: AnyRouteName;
  params?: Params;
}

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
  const wrapped = (navigation ?? nearest) as AnyStack;
  const routeName = useRoute().name;
  return useMemo(() => {
    const go = (from: AnyNavigation, name: string, params?: Params) =>
      from.navigate(name, params, { pop: true });
    const navigate = (target: string | RouteRecord, params?: Params | null) => {
      if (typeof target === 'object') return go(wrapped, target.name, target.params);
      const [outermost, next, ...inner] = navigatorPath(target);
      const stamped = withPreviousScreen(params, routeName);
      if (!next) return go(wrapped, outermost, stamped);
      const around = wrapped.getParent<AnyStack>(outermost);
      if (around && shouldPush(next, stamped, around.getState().routes))
        return around.push(next, stamped);
      // Asked from above, a navigator would move while it is drawn, and no form could hold on to what was written there.
      if (around) go(around, next, nestParams(inner, stamped));
      else mainStack.navigate(target as RouteName, stamped);
    };
    const push = (name: string, params?: Params | null) =>
      wrapped.push(name, withPreviousScreen(params, routeName) as never);
    return { ...wrapped, navigate, push } as unknown as AppNavigation;
  }, [wrapped, routeName]);
}
