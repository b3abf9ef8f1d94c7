import { useRoute } from '@react-navigation/native';
import type { ParamsOf } from './RouteParams';
import type { RouteName } from './routes';

/** Returns the parameters of the calling component's screen, or an empty record. */
export function useRouteParams<Name extends RouteName>(_label: Name): Partial<ParamsOf<Name>> {
  return (useRoute().params ?? {}) as Partial<ParamsOf<Name>>;
}
