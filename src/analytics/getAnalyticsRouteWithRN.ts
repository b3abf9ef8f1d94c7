import type { AnalyticsRoute } from './AnalyticsCore';

/** Returns the route with only the two parameters that events contain. */
export function getAnalyticsRouteWithRN(route: {
  key: string;
  name: string;
  params?: object;
}): AnalyticsRoute {
  const { key, name } = route;
  const params: AnalyticsRoute['params'] = route.params ?? {};
  const { previous_screen_name, previous_screen_component } = params;
  return { key, name, params: { previous_screen_name, previous_screen_component } };
}
