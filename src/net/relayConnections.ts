import { ConnectionHandler, type RecordSourceProxy } from 'relay-runtime';

/** Adds a record at the beginning of a list, unless the list isn't loaded or contains it already. */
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
