import { useCallback } from 'react';
import { useRelayEnvironment } from 'react-relay';
import type { KeyType, KeyTypeData } from 'react-relay/ReactRelayTypes';
import { type GraphQLTaggedNode, getFragment, getSingularSelector } from 'relay-runtime';

/** Returns a function that reads fragments in callbacks. In long lists, it is faster than `readInlineData`. */
export function useFragmentReader() {
  const environment = useRelayEnvironment();
  return useCallback(
    <Key extends KeyType>(fragment: GraphQLTaggedNode, ref: Key) =>
      environment.lookup(getSingularSelector(getFragment(fragment), ref)!)
        .data as unknown as KeyTypeData<Key>,
    [environment],
  );
}
