import { useCallback } from 'react';
import { useRelayEnvironment } from 'react-relay';
import type { KeyType, KeyTypeData } from 'react-relay/ReactRelayTypes';
import { type GraphQLTaggedNode, getFragment, getSingularSelector } from 'relay-runtime';

/** Faster than `readInlineData`, because Relay copies the data of `@inline` fragments again for each page. */
export function useFragmentReader() {
  const environment = useRelayEnvironment();
  return useCallback(
    <Key extends KeyType>(fragment: GraphQLTaggedNode, ref: Key) =>
      environment.lookup(getSingularSelector(getFragment(fragment), ref)!)
        .data as unknown as KeyTypeData<Key>,
    [environment],
  );
}
