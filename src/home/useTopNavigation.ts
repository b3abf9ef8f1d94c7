import { useQuery } from '@tanstack/react-query';
import { codePushVersion } from '../config/codePushVersion';
import { gatewayOrigin } from '../net/relayEnvironment';
import { withinTime } from '../net/withinTime';
import { AuthStore } from '../stores/AuthStore';
import { queryClient } from '../stores/queryClient';

/** A tab that the server adds to the home, for a week of offers. */
export interface TopNavigationTab {
  name?: string;
  /** The page that the tab shows. */
  destinationUrl: string;
  /** An SVG picture in place of the name. */
  imageUrl: string;
  selectionColor: string;
}

/** The home waits for the answer, and is better without these tabs than late. */
const patienceMs = 3000;

export const getTabTopNavigation = (): Promise<TopNavigationTab[]> =>
  withinTime(patienceMs, async (signal) => {
    const response = await fetch(`${gatewayOrigin()}/tab/v1/tabs?tabType=TOP_NAVIGATION`, {
      signal,
      headers: {
        'x-access-token': AuthStore.token,
        'x-app-codepush-version': codePushVersion,
        'Content-Type': 'application/json',
      },
    });
    return (await response.json()).data;
  });

const query = {
  queryKey: ['topNavigation'],
  queryFn: getTabTopNavigation,
  retry: false,
  // Asked once each time the home is built. Tabs must not come and go under the user's hands.
  staleTime: 10_000,
  refetchOnWindowFocus: false,
  refetchOnReconnect: false,
};

export const useTopNavigation = () => useQuery(query);
export const loadTopNavigation = () => queryClient.prefetchQuery(query);
