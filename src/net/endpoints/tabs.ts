import { askGateway } from '../gateway';

/** What the server adds to a tab bar of the application for a while. */
export async function getServerTabs<Tab>(
  tabType: 'TOP_NAVIGATION' | 'BOTTOM_EVENT_BUTTON',
  patienceMs?: number,
): Promise<Tab[]> {
  const response = await askGateway(`/tab/v1/tabs?tabType=${tabType}`, { patienceMs });
  return (await response.json()).data;
}
