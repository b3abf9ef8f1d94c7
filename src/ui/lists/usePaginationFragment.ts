import {
  useRelayEnvironment,
  usePaginationFragment as useRelayPaginationFragment,
} from 'react-relay';
import type { GraphQLTaggedNode } from 'relay-runtime';
import { useRenewal } from '../useRenewal';
import { renewList } from './renewList';

/** That of Relay, for a list that is up to date again after a long absence. */
export const usePaginationFragment = ((
  fragment: GraphQLTaggedNode,
  key: Parameters<typeof useRelayPaginationFragment>[1],
) => {
  const environment = useRelayEnvironment();
  useRenewal(async () => {
    // What has not come yet is new when it does.
    if (!key) return true;
    try {
      await renewList(environment, fragment, key);
      return true;
    } catch {
      return false;
    }
  });
  return useRelayPaginationFragment(fragment, key);
}) as typeof useRelayPaginationFragment;
