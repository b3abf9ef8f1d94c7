import { ConnectionHandler, type RecordSourceProxy } from 'relay-runtime';

/** Does nothing if the list isn't loaded or already contains the record. */
export function prependToConnection(store: RecordSourceProxy, listId: string, id: string) {
  const record = store.get(id);
  const list = store.get(listId);
  const isListed = list
    ?.getLinkedRecords('edges')
    ?.some((edge) => edge?.getLinkedRecord('node')?.getDataID() === id);
  if (!record || !list || isListed) return;
  const edge = ConnectionHandler.createEdge(store, list, record, `${record.getType()}Edge`);
  ConnectionHandler.insertEdgeBefore(list, edge);
}

export function removeFromConnection(store: RecordSourceProxy, listId: string, id: string) {
  const list = store.get(listId);
  if (list) ConnectionHandler.deleteNode(list, id);
}
