import {
  fetchQuery,
  useRelayEnvironment,
  usePaginationFragment as useRelayPaginationFragment,
} from 'react-relay';
import {
  createOperationDescriptor,
  Environment,
  type GraphQLTaggedNode,
  getFragment,
  getPaginationVariables,
  getRefetchMetadata,
  getSelector,
  type IEnvironment,
  RecordSource,
  type SingularReaderSelector,
  Store,
} from 'relay-runtime';
import { useRenewal } from '../useRenewal';
import type { Connection } from './useRelayList';

interface Pages extends Connection<unknown> {
  pageInfo?: { endCursor?: string | null; hasNextPage?: boolean | null } | null;
}

/**
 * Loads a list anew as far as the buyer has come, with the query around it: in a copy of the store, so that the list keeps
 * its length meanwhile, and its rows if a page is refused.
 */
async function renewList(
  environment: IEnvironment,
  document: GraphQLTaggedNode,
  key: unknown,
): Promise<void> {
  const fragment = getFragment(document);
  const { identifierInfo, refetchableRequest, refetchMetadata } = getRefetchMetadata(
    fragment,
    fragment.name,
  );
  const { connection } = refetchMetadata;
  const selector = getSelector(fragment, key) as SingularReaderSelector;
  const { node, variables } = selector.owner;
  const known = environment.getStore().getSource().toJSON();
  const copy = new Environment({
    network: environment.getNetwork(),
    store: new Store(new RecordSource(known)),
  });
  const read = (from: IEnvironment) => {
    const data = from.lookup(selector).data as Record<string, unknown> | undefined;
    const pages = connection!.path.reduce<unknown>(
      (part, field) => (part as Record<string, unknown> | undefined)?.[field],
      data,
    ) as Pages | undefined;
    return {
      id: data?.[identifierInfo?.identifierField ?? ''],
      count: pages?.edges?.length ?? 0,
      ...pages?.pageInfo,
    };
  };

  const before = read(environment).count;
  await fetchQuery(copy, node, variables).toPromise();
  const pageSize = read(copy).count;
  for (let loaded = 0; ; ) {
    const { id, count, endCursor, hasNextPage } = read(copy);
    if (!hasNextPage || count === loaded || count >= read(environment).count) break;
    loaded = count;
    await fetchQuery(copy, refetchableRequest, {
      ...getPaginationVariables(
        'forward',
        pageSize,
        endCursor,
        { ...variables, ...selector.variables },
        {},
        connection!,
      ),
      ...(identifierInfo && { [identifierInfo.identifierQueryVariableName]: id }),
    }).toPromise();
  }
  // What the buyer has taken off the list meanwhile would come back.
  if (read(environment).count < before) return renewList(environment, document, key);

  const renewed = Object.entries(copy.getStore().getSource().toJSON()).filter(
    ([id, record]) => record !== known[id],
  );
  environment.getStore().publish(new RecordSource(Object.fromEntries(renewed)));
  environment.getStore().notify(createOperationDescriptor(node, variables));
}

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
