import { type NavigationProp, useNavigation, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';
import { mainStack } from './mainStack';
import { navigatorPath, nestParams, shouldPush, withPreviousScreen } from './navigatorPath';
import type { AnyRouteName, ParamsOf } from './RouteParams';
import type { RouteName } from './routes';

type Params = Record<string, unknown>;
// biome-ignore lint/suspicious/noExplicitAny: the calling screen can belong to any navigator
type AnyNavigation = NavigationProp<any>;

type AnyStack = AnyNavigation & { push: AppNavigation['push'] };

interface RouteRecord {
  name: AnyRouteName;
  params?: Params;
}

export interface AppNavigation extends Omit<AnyNavigation, 'navigate'> {
  /** Returns to the screen if it is already open, with some exceptions (see `shouldPush`). */
  navigate<Name extends AnyRouteName>(name: Name, params?: ParamsOf<Name> | null): void;
  navigate(route: RouteRecord): void;
  push<Name extends AnyRouteName>(name: Name, params?: ParamsOf<Name> | null): void;
  replace(name: AnyRouteName, params?: Params): void;
  pop(count?: number): void;
  popToTop(): void;
}

/** Returns a navigation object that opens any screen by its name. The tab bar has to pass its `navigation` prop. */
export function useAppNavigation(navigation?: AnyNavigation): AppNavigation {
  const ownNavigation = useNavigation<AnyNavigation>();
  const baseNavigation = (navigation ?? ownNavigation) as AnyStack;
  const routeName = useRoute().name;
  return useMemo(() => {
    const navigateTo = (from: AnyNavigation, name: string, params?: Params) =>
      from.navigate(name, params, { pop: true });
    const navigate = (target: string | RouteRecord, params?: Params | null) => {
      if (typeof target === 'object') return navigateTo(baseNavigation, target.name, target.params);
      const [outermost, innerRoute, ...inner] = navigatorPath(target);
      const stampedParams = withPreviousScreen(params, routeName);
      if (!innerRoute) return navigateTo(baseNavigation, outermost, stampedParams);
      const outerNavigation = baseNavigation.getParent<AnyStack>(outermost);
      if (
        outerNavigation &&
        shouldPush(innerRoute, stampedParams, outerNavigation.getState().routes)
      )
        return outerNavigation.push(innerRoute, stampedParams);
      // Navigates within the main stack. The root navigator would close a form without asking about its unsaved text.
      if (outerNavigation)
        navigateTo(outerNavigation, innerRoute, nestParams(inner, stampedParams));
      else mainStack.navigate(target as RouteName, stampedParams);
    };
    const push = (name: string, params?: Params | null) =>
      baseNavigation.push(name, withPreviousScreen(params, routeName) as never);
    return { ...baseNavigation, navigate, push } as unknown as AppNavigation;
  }, [baseNavigation, routeName]);
}
