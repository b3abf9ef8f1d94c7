import { mainStack } from '../navigation/mainStack';
import { BackendApis } from '../net/BackendApis';
import { type EventPageVisit, showEventPage } from '../webview/openEventPage';
import { LinkStop } from './LinkStop';
import { dataFor } from './linkAnswers';

/** Opens the page that an event has at present, if need be over the bottom tabs alone. */
export async function openLinkedPage(visit: EventPageVisit, { isOverTabs = false } = {}) {
  const page = await dataFor(BackendApis.getEventPageMapping(visit.eventPageName));
  if (!page) throw new LinkStop('unknown');
  if (isOverTabs) mainStack.clear();
  showEventPage(mainStack, visit, page);
}
