import { useQuery } from '@tanstack/react-query';
import { getServerTabs } from '../net/endpoints/tabs';
import { briefTimeoutMs } from '../platform/safeTimeOut';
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
export const getTabTopNavigation = () =>
  getServerTabs<TopNavigationTab>('TOP_NAVIGATION', briefTimeoutMs);

const query = {
  queryKey: ['topNavigation'],
  queryFn: getTabTopNavigation,
  // Whoever has just waited in vain does not wait again.
  retryOnMount: false,
  // Asked once each time the home is built. Tabs must not come and go under the user's hands.
  staleTime: 10_000,
  refetchOnWindowFocus: false,
  refetchOnReconnect: false,
};

export const useTopNavigation = () => useQuery(query);
export const prefetchTopNavigation = () => queryClient.prefetchQuery(query);
