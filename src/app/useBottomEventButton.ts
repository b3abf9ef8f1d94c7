/*
 * Fetches the event buttons from the server and gives the component the one whose display period
 * includes the current server time, if there is one.
 */
import { useQuery } from '@tanstack/react-query';
import { getServerTabs } from '../net/endpoints/tabs';
import { onlyRecords } from '../net/onlyRecords';
import { serverNow } from '../stores/serverClock';
import { toEpochMs } from '../text/toKoreanTime';

/** A button that replaces the categories tab during an event. */
interface EventButton {
  tabDisplayDateTime: { startDateTime: string; endDateTime: string };
  imageUrl: string;
  destinationUrl: string;
}

async function loadEventButton(): Promise<EventButton | null> {
  const tabs = await getServerTabs<EventButton>('BOTTOM_EVENT_BUTTON');
  // Drops records without the fields that are read below.
  const buttons = onlyRecords(tabs, 'tabDisplayDateTime', 'imageUrl', 'destinationUrl') ?? [];
  const now = serverNow();
  // Both ends of the period are included, and the first match wins. The result is `null` and not
  // `undefined`, because React Query doesn't accept `undefined` as data.
  return (
    buttons.find(
      ({ tabDisplayDateTime: { startDateTime, endDateTime } }) =>
        toEpochMs(startDateTime) <= now && now <= toEpochMs(endDateTime),
    ) ?? null
  );
}

export const useBottomEventButton = () =>
  useQuery({ queryKey: ['bottomEventButton'], queryFn: loadEventButton });
