import { useRoute } from '@react-navigation/native';
import type { ParamsOf } from './RouteParams';
import type { RouteName } from './routes';

/** The parameters of the screen that this is drawn in: an empty record where the caller gave none. */
export function useRouteParams<Name extends RouteName>(_label: Name): Partial<ParamsOf<Name>> {
  return (useRoute().params ?? {}) as Partial<ParamsOf<Name>>;
}
