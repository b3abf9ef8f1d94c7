import type { AnalyticsRoute } from './AnalyticsCore';

/** Keeps only the parameters that are logged with every event. */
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
