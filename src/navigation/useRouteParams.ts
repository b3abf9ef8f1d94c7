import { useRoute } from '@react-navigation/native';
import type { ParamsOf } from './RouteParams';
import type { RouteName } from './routes';

export function useRouteParams<Name extends RouteName>(_label: Name): Partial<ParamsOf<Name>> {
  return (useRoute().params ?? {}) as Partial<ParamsOf<Name>>;
}
