import { fetchFromApiGateway } from '../apiGateway';
import { onlyRecords } from '../onlyRecords';
import { withoutNulls } from '../withoutNulls';

/** Returns the tabs that the backend temporarily shows in one of the app's tab bars. */
export async function getServerTabs<Tab extends object>(
  tabType: 'TOP_NAVIGATION' | 'BOTTOM_EVENT_BUTTON',
  timeoutMs?: number,
): Promise<Tab[]> {
  const response = await fetchFromApiGateway(`/tab/v1/tabs?tabType=${tabType}`, {
    timeoutMs,
  });
  return onlyRecords<Tab>(withoutNulls(await response.json()).data) ?? [];
}
