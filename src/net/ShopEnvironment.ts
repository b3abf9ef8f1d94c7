import {
  ConnectionHandler,
  type Disposable,
  Environment,
  type RecordSourceProxy,
  type RecordSourceSelectorProxy,
} from 'relay-runtime';
import { ownWordMs } from './patience';

interface OwnWord {
  write: (store: RecordSourceProxy) => void;
  /** Relay throws away what no query has asked for, such as a product that only its heart has brought. */
  kept: Disposable;
  until: number;
}

type Execution<Name extends 'execute' | 'executeWithSource' | 'executeMutation'> = Parameters<
  Environment[Name]
>[0];

/**
 * Relay's environment, for services that read from copies which lag. What the `updater` of a mutation writes is the
 * buyer's own word: for a while it is written once more over whatever is read. So it finds its records by their ids, and
 * does no harm the second time.
 */
export class ShopEnvironment extends Environment {
  private ownWords: OwnWord[] = [];

  private readonly repeatOwnWords = () => {
    const now = Date.now();
    const isOver = ({ until }: OwnWord) => until <= now;
    for (const { kept } of this.ownWords.filter(isOver)) kept.dispose();
    this.ownWords = this.ownWords.filter((word) => !isOver(word));
    if (!this.ownWords.length) return;
    this.commitUpdate((store) => {
      for (const { write } of this.ownWords) write(store);
    });
  };

  override execute(query: Execution<'execute'>) {
    return super.execute(query).do({ next: this.repeatOwnWords });
  }

  override executeWithSource(answered: Execution<'executeWithSource'>) {
    return super.executeWithSource(answered).do({ next: this.repeatOwnWords });
  }

  override executeMutation({ updater, ...mutation }: Execution<'executeMutation'>) {
    return super.executeMutation({
      ...mutation,
      updater:
        updater &&
        ((store, answer) => {
          updater(store, answer);
          this.ownWords.push({
            write: (later) => updater(later as RecordSourceSelectorProxy, answer),
            kept: this.retain(mutation.operation),
            until: Date.now() + ownWordMs,
          });
        }),
    });
  }

  /** Somebody else uses the device. */
  forgetOwnWords() {
    for (const { kept } of this.ownWords) kept.dispose();
    this.ownWords = [];
  }
}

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
