import { useQuery } from '@tanstack/react-query';
import { codePushVersion } from '../config/codePushVersion';
import { gatewayOrigin } from '../net/relayEnvironment';
import { AuthStore } from '../stores/AuthStore';

/** An event that takes the place of the categories in the tab bar for a while. */
interface EventButton {
  tabDisplayDateTime: { startDateTime: string; endDateTime: string };
  imageUrl: string;
  destinationUrl: string;
}

async function loadEventButton(): Promise<EventButton | null> {
  const response = await fetch(`${gatewayOrigin()}/tab/v1/tabs?tabType=BOTTOM_EVENT_BUTTON`, {
    headers: {
      'x-access-token': AuthStore.token,
      'x-app-codepush-version': codePushVersion,
      'Content-Type': 'application/json',
    },
  });
  const { data }: { data: EventButton[] } = await response.json();
  const now = Date.now();
  return (
    data.find(
      ({ tabDisplayDateTime: { startDateTime, endDateTime } }) =>
        Date.parse(startDateTime) <= now && now <= Date.parse(endDateTime),
    ) ?? null
  );
}

export const useBottomEventButton = () =>
  useQuery({ queryKey: ['bottomEventButton'], queryFn: loadEventButton });
