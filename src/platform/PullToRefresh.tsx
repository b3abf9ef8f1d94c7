import type { ReactElement, ReactNode } from 'react';
import { RefreshControl } from 'react-native';

interface Props {
  /** Without it the list cannot be pulled. */
  onRefresh?: (() => void) | null;
  refreshing: boolean;
  /** Draws the list, which takes the control if there is one. */
  children: (refreshControl?: ReactElement<{ refreshing: boolean }>) => ReactNode;
}

/** Lets the user pull a list down to load it anew. */
export const PullToRefresh = ({ onRefresh, refreshing, children }: Props): ReactNode =>
  children(
    onRefresh ? (
      <RefreshControl colors={['#FF3E3E']} onRefresh={onRefresh} refreshing={refreshing} />
    ) : undefined,
  );
