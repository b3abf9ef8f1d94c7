import type { RouteName } from '../navigation/routes';
import { BackendApis } from '../net/BackendApis';
import type { EventPage } from '../net/endpoints/contents';
import { buildEventPageUrl } from './buildEventPageUrl';

interface Navigation {
  navigate(screen: RouteName, params: object): void;
}

export interface EventPageVisit {
  /** The screen that hosts the page. */
  screen: RouteName;
  eventPageName: string;
  /** What the page is told in its address. */
  pairs?: Record<string, string | undefined>;
  /** What the screen gets beside the page. */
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

/** Opens the page that an event has at present. Answers whether there is one. */
export async function openEventPage(
  navigation: Navigation,
  visit: EventPageVisit,
): Promise<boolean> {
  const response = await BackendApis.getEventPageMapping(visit.eventPageName);
  if (response?.status !== 200 || !response.data) return false;
  navigateToEventPage(navigation, visit, response.data);
  return true;
}
