import { ConnectionHandler, type RecordSourceProxy } from 'relay-runtime';
import { prependToConnection, removeFromConnection } from '../net/relayConnections';

const filter = { type: 'PRODUCT' };

const connectionIdOf = (productGlobalId: string) =>
  ConnectionHandler.getConnectionID(
    productGlobalId,
    'ProductQuestionScreenBody_Product_questions',
    filter,
  );

/** Relay may call the updater several times, but the count must change only once. */
export function createQuestionListUpdater(productGlobalId: string, difference: 1 | -1) {
  let previousCount: unknown;
  return (store: RecordSourceProxy, questionGlobalId: string) => {
    (difference > 0 ? prependToConnection : removeFromConnection)(
      store,
      connectionIdOf(productGlobalId),
      questionGlobalId,
    );
    const countedRecord = store
      .get(productGlobalId)
      ?.getLinkedRecord('questions', { ...filter, first: 0 });
    const count = countedRecord?.getValue('totalCount') ?? null;
    if (previousCount === undefined) previousCount = count;
    if (typeof count === 'number' && count === previousCount)
      countedRecord!.setValue(count + difference, 'totalCount');
  };
}
