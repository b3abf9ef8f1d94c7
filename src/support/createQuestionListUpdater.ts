import { ConnectionHandler, type RecordSourceProxy } from 'relay-runtime';
import { prependToConnection, removeFromConnection } from '../net/relayConnections';

const filter = { type: 'PRODUCT' };

const connectionIdOf = (productGlobalId: string) =>
  ConnectionHandler.getConnectionID(
    productGlobalId,
    'ProductQuestionScreenBody_Product_questions',
    filter,
  );

/**
 * Creates a Relay updater that adds or removes a question. Changes the count only once, even if Relay calls the updater
 * several times.
 */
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
