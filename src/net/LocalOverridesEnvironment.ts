import {
  type Disposable,
  Environment,
  type RecordSourceProxy,
  type RecordSourceSelectorProxy,
} from 'relay-runtime';
import { replicaLagMs } from './timeouts';

interface MutationOverride {
  write: (store: RecordSourceProxy) => void;
  /** Relay throws away what no query has asked for, such as a product that only its heart has brought. */
  kept: Disposable;
  saidAt: number;
  /** Whose heart it fills or empties. What is said of questions has none. */
  productId?: string;
}

type Execution<Name extends 'execute' | 'executeWithSource' | 'executeMutation'> = Parameters<
  Environment[Name]
>[0];

const hasErrorResult = (answer?: object | null) =>
  Object.values(answer ?? {}).some((result) => /Error/.test(result?.__typename));

/**
 * Relay's environment, for services that read from copies which lag. What the `updater` of a mutation writes is the
 * buyer's own word: for a while it is written once more over whatever is read. So it finds its records by their ids, and
 * does no harm the second time. As in `stores/sync/localOverrides`, there is one word on each heart, the latest, and a refusal or a
 * lost answer ends what was said before.
 */
export class LocalOverridesEnvironment extends Environment {
  private ownWords = new Set<MutationOverride>();

  private readonly repeatOwnWords = () => {
    for (const word of this.ownWords) {
      // A clock that was put back must not make them last longer.
      if (Math.abs(Date.now() - word.saidAt) < replicaLagMs) continue;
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
    const { input = {} } = mutation.operation.request.variables;
    // What the buyer writes, such as a question, is new: nothing was said of it before.
    const isNew = 'text' in input;
    const productId: string | undefined = isNew ? undefined : input.productId;
    const endEarlier = () => {
      if (isNew) return;
      for (const word of ownWords) {
        if (word.productId !== productId) continue;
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
            const isRefused = hasErrorResult(answer);
            if (productId || isRefused) endEarlier();
            if (isRefused) return;
            ownWords.add({
              write: (later) => updater(later as RecordSourceSelectorProxy, answer),
              kept: this.retain(mutation.operation),
              saidAt: Date.now(),
              productId,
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
