import { ConnectionHandler, type RecordSourceProxy } from 'relay-runtime';
import { prependToConnection, removeFromConnection } from '../net/relayConnections';

const filter = { type: 'PRODUCT' };

/** The id of the list of questions in Relay's store. */
const connectionIdOf = (productGlobalId: string) =>
  ConnectionHandler.getConnectionID(
    productGlobalId,
    'ProductQuestionScreenBody_Product_questions',
    filter,
  );

/**
 * Returns the Relay updater for a question that was created or deleted. The updater changes the list, and the number of
 * questions on the product page. If Relay calls the updater several times, the number changes only once.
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
