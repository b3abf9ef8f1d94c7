import {
  useRelayEnvironment,
  usePaginationFragment as useRelayPaginationFragment,
} from 'react-relay';
import type { KeyType, KeyTypeData } from 'react-relay/ReactRelayTypes';
import type { usePaginationFragmentHookType } from 'react-relay/relay-hooks/usePaginationFragment';
import type { GraphQLTaggedNode, OperationType } from 'relay-runtime';
import { useRefetchWhenStale } from '../useRefetchWhenStale';
import { refetchConnection } from './refetchConnection';

/**
 * Relay's `usePaginationFragment`, which also refetches all loaded pages when the user returns to the app after 30
 * minutes or more, and when `refetchKey` changes. The old rows stay visible during the refetch.
 */
export const usePaginationFragment = ((
  fragment: GraphQLTaggedNode,
  key: KeyType | null | undefined,
  refetchKey?: string | number,
) => {
  const environment = useRelayEnvironment();
  useRefetchWhenStale(async () => {
    // Without a key, the list hasn't loaded yet.
    if (!key) return true;
    try {
      await refetchConnection(environment, fragment, key);
      return true;
    } catch {
      return false;
    }
  }, refetchKey);
  return useRelayPaginationFragment(fragment, key);
}) as typeof useRelayPaginationFragment &
  (<Query extends OperationType, Key extends KeyType>(
    fragment: GraphQLTaggedNode,
    key: Key | null | undefined,
    refetchKey: string | number,
  ) => usePaginationFragmentHookType<Query, Key | null, KeyTypeData<Key> | null | undefined>);
