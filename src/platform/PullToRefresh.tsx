import type { ReactElement, ReactNode } from 'react';
import { RefreshControl } from 'react-native';

interface Props {
  /** Pull to refresh is off without this callback. */
  onRefresh?: (() => void) | null;
  refreshing: boolean;
  children: (refreshControl?: ReactElement<{ refreshing: boolean }>) => ReactNode;
}

export const PullToRefresh = ({ onRefresh, refreshing, children }: Props): ReactNode =>
  children(
    onRefresh ? (
      <RefreshControl colors={['#FF3E3E']} onRefresh={onRefresh} refreshing={refreshing} />
    ) : undefined,
  );
