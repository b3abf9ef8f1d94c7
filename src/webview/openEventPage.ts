import type { RouteName } from '../navigation/routes';
import { BackendApis } from '../net/BackendApis';
import type { EventPage } from '../net/endpoints/contents';
import { buildEventPageUrl } from './buildEventPageUrl';

interface Navigation {
  navigate(screen: RouteName, params: object): void;
}

export interface EventPageVisit {
  screen: RouteName;
  eventPageName: string;
  /** Query parameters of the event page. */
  pairs?: Record<string, string | undefined>;
  params?: object;
}

export function navigateToEventPage(
  navigation: Navigation,
  { screen, pairs, params }: EventPageVisit,
  page: EventPage,
) {
  const redirectUrl = buildEventPageUrl(page.redirectUrl, pairs);
  navigation.navigate(screen, { ...params, eventPageMapping: { ...page, redirectUrl } });
}

/** Returns `false` if the event has no page or the request fails. */
export async function openEventPage(
  navigation: Navigation,
  visit: EventPageVisit,
): Promise<boolean> {
  const response = await BackendApis.getEventPageMapping(visit.eventPageName);
  if (response?.status !== 200 || !response.data) return false;
  navigateToEventPage(navigation, visit, response.data);
  return true;
}
