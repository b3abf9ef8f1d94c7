import { mainStack } from '../navigation/mainStack';
import { BackendApis } from '../net/BackendApis';
import { type EventPageVisit, navigateToEventPage } from '../webview/openEventPage';
import { LinkError } from './LinkError';
import { requireData } from './linkRequests';

export async function openLinkedEventPage(visit: EventPageVisit, { isOverTabs = false } = {}) {
  const page = await requireData(BackendApis.getEventPageMapping(visit.eventPageName));
  if (!page) throw new LinkError('unknown');
  if (isOverTabs) mainStack.clear();
  navigateToEventPage(mainStack, visit, page);
}
