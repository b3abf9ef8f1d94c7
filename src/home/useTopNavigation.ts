import { useQuery } from '@tanstack/react-query';
import { getServerTabs } from '../net/endpoints/tabs';
import { briefTimeoutMs } from '../platform/safeTimeOut';
import { queryClient } from '../stores/queryClient';

/** A tab that the backend adds to the home screen during a brand week. */
export interface TopNavigationTab {
  name?: string;
  destinationUrl: string;
  /** URL of an image that replaces the name. */
  imageUrl: string;
  selectionColor: string;
}

/** Uses a short timeout, because the home screen waits for the response. */
export const getTabTopNavigation = () =>
  getServerTabs<TopNavigationTab>('TOP_NAVIGATION', briefTimeoutMs);

const query = {
  queryKey: ['topNavigation'],
  queryFn: getTabTopNavigation,
  // A retry would delay the home screen.
  retryOnMount: false,
  // A refetch could move a tab while the user is tapping it.
  staleTime: 10_000,
  refetchOnWindowFocus: false,
  refetchOnReconnect: false,
};

export const useTopNavigation = () => useQuery(query);
export const prefetchTopNavigation = () => queryClient.prefetchQuery(query);
