import type { ReactElement, ReactNode } from 'react';
import { RefreshControl } from 'react-native';

interface Props {
  /** Pull to refresh is off without this callback. */
  onRefresh?: (() => void) | null;
  refreshing: boolean;
  /** Renders the list, with the refresh control if there is one. */
  children: (refreshControl?: ReactElement<{ refreshing: boolean }>) => ReactNode;
}

/** Adds pull to refresh to a list. */
export const PullToRefresh = ({ onRefresh, refreshing, children }: Props): ReactNode =>
  children(
    onRefresh ? (
      <RefreshControl colors={['#FF3E3E']} onRefresh={onRefresh} refreshing={refreshing} />
    ) : undefined,
  );
