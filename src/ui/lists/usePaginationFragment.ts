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
 * That of Relay, for a list that is up to date again after a long time in the background and at another `refetchKey`. Its
 * rows stay until the new ones have come.
 */
export const usePaginationFragment = ((
  fragment: GraphQLTaggedNode,
  key: KeyType | null | undefined,
  refetchKey?: string | number,
) => {
  const environment = useRelayEnvironment();
  useRefetchWhenStale(async () => {
    // What has not come yet is new when it does.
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
