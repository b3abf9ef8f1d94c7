import { mainStack } from '../navigation/mainStack';
import { BackendApis } from '../net/BackendApis';
import { type EventPageVisit, navigateToEventPage } from '../webview/openEventPage';
import { LinkError } from './LinkError';
import { requireSuccess } from './linkRequests';

export async function openLinkedEventPage(visit: EventPageVisit, { isOverTabs = false } = {}) {
  const page = await requireSuccess(BackendApis.getEventPageMapping(visit.eventPageName));
  if (!page) throw new LinkError('unknown');
  if (isOverTabs) mainStack.clear();
  navigateToEventPage(mainStack, visit, page);
}
