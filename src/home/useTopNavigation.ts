import { useQuery } from '@tanstack/react-query';
import { getServerTabs } from '../net/endpoints/tabs';
import { briefTimeoutMs } from '../platform/safeTimeOut';
import { queryClient } from '../stores/queryClient';

/** A tab that the backend adds to the home during a brand week. */
export interface TopNavigationTab {
  name?: string;
  /** URL of the page in the tab. */
  destinationUrl: string;
  /** URL of an SVG image that replaces the name. */
  imageUrl: string;
  selectionColor: string;
}

/**
 * Loads the tabs that the backend adds to the home. The timeout is short, because the home waits for the response and
 * can do without these tabs.
 */
export const getTabTopNavigation = () =>
  getServerTabs<TopNavigationTab>('TOP_NAVIGATION', briefTimeoutMs);

const query = {
  queryKey: ['topNavigation'],
  queryFn: getTabTopNavigation,
  // If the preload has failed, the home doesn't wait for a second request.
  retryOnMount: false,
  // Doesn't refetch on focus or reconnect, because tabs must not change while the user is about to tap them.
  // `staleTime` lets the home use the preloaded tabs.
  staleTime: 10_000,
  refetchOnWindowFocus: false,
  refetchOnReconnect: false,
};

export const useTopNavigation = () => useQuery(query);
export const prefetchTopNavigation = () => queryClient.prefetchQuery(query);
