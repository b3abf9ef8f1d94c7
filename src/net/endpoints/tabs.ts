import { fetchFromApiGateway } from '../apiGateway';
import { onlyRecords } from '../onlyRecords';
import { withoutNulls } from '../withoutNulls';

/** What the server adds to a tab bar of the application for a while. */
export async function getServerTabs<Tab extends object>(
  tabType: 'TOP_NAVIGATION' | 'BOTTOM_EVENT_BUTTON',
  timeoutMs?: number,
): Promise<Tab[]> {
  const response = await fetchFromApiGateway(`/tab/v1/tabs?tabType=${tabType}`, {
    timeoutMs,
  });
  return onlyRecords<Tab>(withoutNulls(await response.json()).data) ?? [];
}
