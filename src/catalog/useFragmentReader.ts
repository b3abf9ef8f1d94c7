import { useCallback } from 'react';
import { useRelayEnvironment } from 'react-relay';
import type { KeyType, KeyTypeData } from 'react-relay/ReactRelayTypes';
import { type GraphQLTaggedNode, getFragment, getSingularSelector } from 'relay-runtime';

/**
 * Gives what reads a fragment outside of drawing. For `readInlineData` a list copies the data of all its cards, and does
 * so again whenever a page arrives.
 */
export function useFragmentReader() {
  const environment = useRelayEnvironment();
  return useCallback(
    <Key extends KeyType>(fragment: GraphQLTaggedNode, ref: Key) =>
      environment.lookup(getSingularSelector(getFragment(fragment), ref)!)
        .data as unknown as KeyTypeData<Key>,
    [environment],
  );
}
