import {
  useRelayEnvironment,
  usePaginationFragment as useRelayPaginationFragment,
} from 'react-relay';
import type { KeyType, KeyTypeData } from 'react-relay/ReactRelayTypes';
import type { usePaginationFragmentHookType } from 'react-relay/relay-hooks/usePaginationFragment';
import type { GraphQLTaggedNode, OperationType } from 'relay-runtime';
import { useRefetchWhenStale } from '../loading/useRefetchWhenStale';
import { useServerDay } from '../timers/useServerTime';
import { refetchConnection } from './refetchConnection';

/**
 * Like Relay's `usePaginationFragment`, but also refetches stale lists. The old rows stay visible during the refetch.
 * Shortly after midnight, only the products are updated, because the user may be looking at the list.
 */
export const usePaginationFragment = ((
  fragment: GraphQLTaggedNode,
  key: KeyType | null | undefined,
  refetchKey?: string | number,
) => {
  const environment = useRelayEnvironment();
  const serverDay = useServerDay();
  useRefetchWhenStale(async (hasResumed) => {
    // If the list hasn't loaded yet, there is nothing to refetch.
    if (!key) return true;
    try {
      const keepsRows = !hasResumed && refetchKey === undefined;
      await refetchConnection(environment, fragment, key, { keepsRows });
      return true;
    } catch {
      return false;
    }
  }, refetchKey ?? serverDay);
  return useRelayPaginationFragment(fragment, key);
}) as typeof useRelayPaginationFragment &
  (<Query extends OperationType, Key extends KeyType>(
    fragment: GraphQLTaggedNode,
    key: Key | null | undefined,
    refetchKey: string | number,
  ) => usePaginationFragmentHookType<Query, Key | null, KeyTypeData<Key> | null | undefined>);
