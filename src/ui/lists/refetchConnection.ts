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
  type SingularReaderSelector,
  Store,
  type Variables,
} from 'relay-runtime';
import type { Connection } from './useRelayList';

interface Pages extends Connection<unknown> {
  pageInfo?: { endCursor?: string | null; hasNextPage?: boolean | null } | null;
}

type Records = ReturnType<RecordSource['toJSON']>;

/**
 * Runs `change` while the store holds only what has been answered. What a press shows ahead of its answer lies above that,
 * where Relay drops it together with all else that has come there.
 */
const withoutOptimisticUpdates = (environment: IEnvironment, change: () => void) =>
  environment.commitUpdate(change);

function readServerRecords(environment: IEnvironment) {
  let records: Records = {};
  withoutOptimisticUpdates(environment, () => {
    records = environment.getStore().getSource().toJSON();
  });
  return records;
}

const isConnectionRecord = (id: string) => /:__\w+_connection/.test(id);

/** The fields that are others than before, apart from what stands in which list. */
function changesSince(before: Records, now: Records) {
  const changes: Records = {};
  for (const [id, record] of Object.entries(now)) {
    const old = before[id];
    if (record === old || isConnectionRecord(id)) continue;
    const changed = Object.entries(record).filter(
      ([field, value]) => field === '__id' || field === '__typename' || value !== old?.[field],
    );
    changes[id] = Object.fromEntries(changed) as Records[string];
  }
  return changes;
}

/**
 * Loads a list anew as far as the buyer has come: its first page with the query around it, and all others in one, unless the
 * server gives fewer at a time. They stay apart until all have come, so that the list keeps its length meanwhile, and its
 * rows if something is refused.
 */
export async function refetchConnection(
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
  const apart = new Environment({
    network: environment.getNetwork(),
    store: new Store(new RecordSource()),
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
  const answers: { operation: OperationDescriptor; answer: GraphQLResponse }[] = [];
  const ask = async (request: ConcreteRequest, asked: Variables) => {
    const operation = createOperationDescriptor(request, asked);
    const answer = await apart.execute({ operation }).toPromise();
    if (answer) answers.push({ operation, answer });
  };

  const before = readServerRecords(environment);
  await ask(node, variables);
  for (let loaded = 0; ; ) {
    const { id, count, endCursor, hasNextPage } = read(apart);
    const missing = read(environment).count - count;
    if (!hasNextPage || count === loaded || missing <= 0) break;
    loaded = count;
    await ask(refetchableRequest, {
      ...getPaginationVariables(
        'forward',
        missing,
        endCursor,
        { ...variables, ...selector.variables },
        {},
        connection!,
      ),
      ...(identifierInfo && { [identifierInfo.identifierQueryVariableName]: id }),
    });
  }

  // A page that was opened meanwhile has asked later than the list.
  const newer = changesSince(before, readServerRecords(environment));
  for (const { operation, answer } of answers)
    environment.executeWithSource({ operation, source: Observable.from(answer) }).subscribe({});
  withoutOptimisticUpdates(environment, () =>
    environment.getStore().publish(new RecordSource(newer)),
  );
}
