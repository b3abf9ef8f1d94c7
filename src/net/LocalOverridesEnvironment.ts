import {
  type Disposable,
  Environment,
  type RecordSourceProxy,
  type RecordSourceSelectorProxy,
} from 'relay-runtime';
import { replicaLagMs } from './timeouts';

interface MutationOverride {
  apply: (store: RecordSourceProxy) => void;
  /** Relay throws away what no query has asked for, such as a product that only its heart has brought. */
  retained: Disposable;
  recordedAt: number;
  /** Whose heart it fills or empties. What is said of questions has none. */
  productId?: string;
}

type Execution<Name extends 'execute' | 'executeWithSource' | 'executeMutation'> = Parameters<
  Environment[Name]
>[0];

const hasErrorResult = (response?: object | null) =>
  Object.values(response ?? {}).some((result) => /Error/.test(result?.__typename));

/**
 * Relay's environment, for services that read from copies which lag. What the `updater` of a mutation writes is the
 * user's change: for a minute it is applied again to every response. So it finds its records by their ids, and
 * does no harm the second time. As in `stores/sync/localOverrides`, there is one override for each heart, the latest, and a
 * refusal or a lost response ends what was said before.
 */
export class LocalOverridesEnvironment extends Environment {
  private overrides = new Set<MutationOverride>();

  private readonly reapplyOverrides = () => {
    for (const override of this.overrides) {
      // A clock that was put back must not make them last longer.
      if (Math.abs(Date.now() - override.recordedAt) < replicaLagMs) continue;
      override.retained.dispose();
      this.overrides.delete(override);
    }
    if (!this.overrides.size) return;
    this.commitUpdate((store) => {
      for (const { apply } of this.overrides) apply(store);
    });
  };

  override execute(query: Execution<'execute'>) {
    return super.execute(query).do({ next: this.reapplyOverrides });
  }

  override executeWithSource(execution: Execution<'executeWithSource'>) {
    return super.executeWithSource(execution).do({ next: this.reapplyOverrides });
  }

  override executeMutation({ updater, ...mutation }: Execution<'executeMutation'>) {
    const { overrides } = this;
    const { input = {} } = mutation.operation.request.variables;
    // What the buyer writes, such as a question, is new: nothing was said of it before.
    const isNewRecord = 'text' in input;
    const productId: string | undefined = isNewRecord ? undefined : input.productId;
    const dropEarlierOverrides = () => {
      if (isNewRecord) return;
      for (const override of overrides) {
        if (override.productId !== productId) continue;
        override.retained.dispose();
        overrides.delete(override);
      }
    };
    return super
      .executeMutation({
        ...mutation,
        updater:
          updater &&
          ((store, response) => {
            updater(store, response);
            // Somebody else may have signed in meanwhile.
            if (overrides !== this.overrides) return;
            const isRefused = hasErrorResult(response);
            if (productId || isRefused) dropEarlierOverrides();
            if (isRefused) return;
            overrides.add({
              apply: (laterStore) => updater(laterStore as RecordSourceSelectorProxy, response),
              retained: this.retain(mutation.operation),
              recordedAt: Date.now(),
              productId,
            });
          }),
      })
      .do({ error: dropEarlierOverrides });
  }

  /** Somebody else uses the device. */
  clearOverrides() {
    for (const { retained } of this.overrides) retained.dispose();
    this.overrides = new Set();
  }
}
