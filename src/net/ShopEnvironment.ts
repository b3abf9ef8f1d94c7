import {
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
  saidAt: number;
  /** The record that it changes. What is new has none. */
  subject?: string;
}

type Execution<Name extends 'execute' | 'executeWithSource' | 'executeMutation'> = Parameters<
  Environment[Name]
>[0];

const isRefusal = (answer?: object | null) =>
  Object.values(answer ?? {}).some((result) => /Error/.test(result?.__typename));

/**
 * Relay's environment, for services that read from copies which lag. What the `updater` of a mutation writes is the
 * buyer's own word: for a while it is written once more over whatever is read. So it finds its records by their ids, and
 * does no harm the second time. As in `stores/ownWord`, there is one word on each record, the latest, and a refusal or a
 * lost answer ends it.
 */
export class ShopEnvironment extends Environment {
  private ownWords = new Set<OwnWord>();

  private readonly repeatOwnWords = () => {
    for (const word of this.ownWords) {
      // A clock that was put back must not make them last longer.
      if (Math.abs(Date.now() - word.saidAt) < ownWordMs) continue;
      word.kept.dispose();
      this.ownWords.delete(word);
    }
    if (!this.ownWords.size) return;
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
    const { ownWords } = this;
    const { text, productId, questionId }: Record<string, string | undefined> =
      mutation.operation.request.variables.input ?? {};
    // What the buyer writes, such as a question, names the product that it belongs to, and leaves it as it is.
    const subject = text === undefined ? (productId ?? questionId) : undefined;
    const endEarlier = () => {
      for (const word of ownWords) {
        if (!subject || word.subject !== subject) continue;
        word.kept.dispose();
        ownWords.delete(word);
      }
    };
    return super
      .executeMutation({
        ...mutation,
        updater:
          updater &&
          ((store, answer) => {
            updater(store, answer);
            // Somebody else may have signed in meanwhile.
            if (ownWords !== this.ownWords) return;
            endEarlier();
            if (isRefusal(answer)) return;
            ownWords.add({
              write: (later) => updater(later as RecordSourceSelectorProxy, answer),
              kept: this.retain(mutation.operation),
              saidAt: Date.now(),
              subject,
            });
          }),
      })
      .do({ error: endEarlier });
  }

  /** Somebody else uses the device. */
  forgetOwnWords() {
    for (const { kept } of this.ownWords) kept.dispose();
    this.ownWords = new Set();
  }
}
