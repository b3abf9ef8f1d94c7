import {
  type ConcreteRequest,
  createOperationDescriptor,
  Environment,
  type GraphQLResponse,
  type GraphQLTaggedNode,
  getFragment,
  getPaginationVariables,
  getRefetchMetadata,
  getSelector,
  type IEnvironment,
  Observable,
  type OperationDescriptor,
  RecordSource,
  ROOT_ID,
  type SingularReaderSelector,
  Store,
  type Variables,
} from 'relay-runtime';
import { LocalOverridesEnvironment } from '../../net/LocalOverridesEnvironment';
import type { Connection } from './useRelayList';

interface ConnectionPages extends Connection<unknown> {
  pageInfo?: { endCursor?: string | null; hasNextPage?: boolean | null } | null;
}

type Records = ReturnType<RecordSource['toJSON']>;

/** Runs `update` on the records as the server sent them, without optimistic updates. */
const withoutOptimisticUpdates = (environment: IEnvironment, update: () => void) =>
  environment.commitUpdate(update);

function readServerRecords(environment: IEnvironment) {
  let records: Records = {};
  withoutOptimisticUpdates(environment, () => {
    records = environment.getStore().getSource().toJSON();
  });
  return records;
}

const isConnectionRecord = (id: string) => /:__\w+_connection/.test(id);

/** Omits the root too, because it links to the lists. */
const withoutLists = (records: Records): Records =>
  Object.fromEntries(
    Object.entries(records).filter(([id]) => id !== ROOT_ID && !isConnectionRecord(id)),
  );

/**
 * Returns the changed fields. Ignores paged lists, because the refetch replaces them, and removed values, because the
 * response knows whether an ended deal continues.
 */
function changesSince(previousRecords: Records, currentRecords: Records) {
  const changes: Records = {};
  for (const [id, record] of Object.entries(currentRecords)) {
    const previous = previousRecords[id];
    // A deleted record is `null`.
    if (!record || record === previous || isConnectionRecord(id)) continue;
    const changedFields = Object.entries(record).filter(
      ([field, value]) =>
        field === '__id' ||
        field === '__typename' ||
        (value !== null && value !== previous?.[field]),
    );
    changes[id] = Object.fromEntries(changedFields) as Records[string];
  }
  return changes;
}

/**
 * Refetches all loaded pages of a connection. The old rows stay visible until all responses have arrived. With
 * `keepsRows`, the rows and their order stay, and only their data is updated.
 */
export async function refetchConnection(
  environment: IEnvironment,
  document: GraphQLTaggedNode,
  key: unknown,
  { keepsRows = false } = {},
): Promise<void> {
  const fragment = getFragment(document);
  const { identifierInfo, refetchableRequest, refetchMetadata } = getRefetchMetadata(
    fragment,
    fragment.name,
  );
  const { connection } = refetchMetadata;
  const selector = getSelector(fragment, key) as SingularReaderSelector;
  const { node, variables } = selector.owner;
  const isolatedEnvironment = new Environment({
    network: environment.getNetwork(),
    store: new Store(new RecordSource()),
  });
  const readPages = (source: IEnvironment) => {
    const data = source.lookup(selector).data as Record<string, unknown> | undefined;
    const pages = connection!.path.reduce<unknown>(
      (part, field) => (part as Record<string, unknown> | undefined)?.[field],
      data,
    ) as ConnectionPages | undefined;
    return {
      id: data?.[identifierInfo?.identifierField ?? ''],
      count: pages?.edges?.length ?? 0,
      ...pages?.pageInfo,
    };
  };
  const responses: { operation: OperationDescriptor; response: GraphQLResponse }[] = [];
  const fetchPage = async (request: ConcreteRequest, pageVariables: Variables) => {
    const operation = createOperationDescriptor(request, pageVariables);
    const response = await isolatedEnvironment.execute({ operation }).toPromise();
    if (response) responses.push({ operation, response });
  };

  const recordsBefore = readServerRecords(environment);
  await fetchPage(node, variables);
  for (let loadedCount = 0; ; ) {
    const { id, count, endCursor, hasNextPage } = readPages(isolatedEnvironment);
    const missingCount = readPages(environment).count - count;
    if (!hasNextPage || count === loadedCount || missingCount <= 0) break;
    loadedCount = count;
    await fetchPage(refetchableRequest, {
      ...getPaginationVariables(
        'forward',
        missingCount,
        endCursor,
        { ...variables, ...selector.variables },
        {},
        connection!,
      ),
      ...(identifierInfo && { [identifierInfo.identifierQueryVariableName]: id }),
    });
  }

  // Keeps newer data that other requests have loaded during the refetch.
  const newerChanges = changesSince(recordsBefore, readServerRecords(environment));
  if (!keepsRows)
    for (const { operation, response } of responses)
      environment.executeWithSource({ operation, source: Observable.from(response) }).subscribe({});
  withoutOptimisticUpdates(environment, () => {
    const store = environment.getStore();
    // In one step, because a row that is replaced for a moment would ignore a tap.
    if (keepsRows)
      store.publish(
        new RecordSource(withoutLists(isolatedEnvironment.getStore().getSource().toJSON())),
      );
    store.publish(new RecordSource(newerChanges));
  });
  if (environment instanceof LocalOverridesEnvironment) environment.reapplyOverrides();
}
