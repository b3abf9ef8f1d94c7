import { ConnectionHandler, type RecordSourceProxy } from 'relay-runtime';

/** Puts a record at the head of those lists that are loaded and lack it. */
export function putFirst(store: RecordSourceProxy, lists: readonly string[], id: string) {
  const record = store.get(id);
  if (!record) return;
  for (const each of lists) {
    const list = store.get(each);
    const isThere = list
      ?.getLinkedRecords('edges')
      ?.some((edge) => edge?.getLinkedRecord('node')?.getDataID() === id);
    if (!list || isThere) continue;
    const edge = ConnectionHandler.createEdge(store, list, record, `${record.getType()}Edge`);
    ConnectionHandler.insertEdgeBefore(list, edge);
  }
}

export function takeOut(store: RecordSourceProxy, lists: readonly string[], id: string) {
  for (const each of lists) {
    const list = store.get(each);
    if (list) ConnectionHandler.deleteNode(list, id);
  }
}
