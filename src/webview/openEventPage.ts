import type { RouteName } from '../navigation/routes';
import { BackendApis } from '../net/BackendApis';
import { buildEventPageUrl } from './buildEventPageUrl';

interface Navigation {
  navigate(screen: RouteName, params: object): void;
}

interface EventPageVisit {
  /** The screen that hosts the page. */
  screen: RouteName;
  eventPageName: string;
  /** What the page is told in its address. */
  pairs?: Record<string, string | undefined>;
  /** What the screen gets beside the page. */
  params?: object;
}

/** Opens the page that an event has at present. Answers whether there is one. */
export async function openEventPage(
  navigation: Navigation,
  { screen, eventPageName, pairs, params }: EventPageVisit,
): Promise<boolean> {
  const answer = await BackendApis.getEventPageMapping(eventPageName);
  if (answer?.status !== 200 || !answer.data) return false;
  const redirectUrl = buildEventPageUrl(answer.data.redirectUrl, pairs);
  navigation.navigate(screen, { ...params, eventPageMapping: { ...answer.data, redirectUrl } });
  return true;
}
