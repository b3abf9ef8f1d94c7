import {
  type Disposable,
  Environment,
  type RecordSourceProxy,
  type RecordSourceSelectorProxy,
} from 'relay-runtime';
import { replicaLagMs } from './timeouts';

/** The effect of one mutation, which is applied again after later responses. */
interface MutationOverride {
  apply: (store: RecordSourceProxy) => void;
  /** Keeps the mutation's records in the store. Relay would otherwise remove records that no query has loaded. */
  retained: Disposable;
  recordedAt: number;
  /** The product that was added to the wish list or removed from it. Missing for other mutations, such as questions. */
  productId?: string;
}

type Execution<Name extends 'execute' | 'executeWithSource' | 'executeMutation'> = Parameters<
  Environment[Name]
>[0];

const hasErrorResult = (response?: object | null) =>
  Object.values(response ?? {}).some((result) => /Error/.test(result?.__typename));

/**
 * Relay's environment with read-your-writes. It keeps the changes of a mutation visible even if a later response comes
 * from a replica that doesn't know them yet. For a minute after the mutation, its `updater` runs again after each
 * response. `stores/sync/localOverrides` does the same for REST. ```ts commitMutation(getRelayEnvironment(), {
 * mutation, variables, // Runs many times: find records by id, and change nothing the second time. updater: (store) =>
 * store.get(productId)?.setValue(true, 'wished'), }); ```
 */
export class LocalOverridesEnvironment extends Environment {
  private overrides = new Set<MutationOverride>();

  override execute(query: Execution<'execute'>) {
    return super.execute(query).do({ next: this.reapplyOverrides });
  }

  override executeWithSource(execution: Execution<'executeWithSource'>) {
    return super.executeWithSource(execution).do({ next: this.reapplyOverrides });
  }

  override executeMutation({ updater, ...mutation }: Execution<'executeMutation'>) {
    const { overrides } = this;
    const { input = {} } = mutation.operation.request.variables;
    // Mutations with a `text` create a new record, such as a question. They don't replace earlier overrides.
    const isNewRecord = 'text' in input;
    const productId: string | undefined = isNewRecord ? undefined : input.productId;
    const dropEarlierOverrides = () => {
      if (!isNewRecord)
        this.dropOverrides((override) => override.productId === productId, overrides);
    };
    return super
      .executeMutation({
        ...mutation,
        updater:
          updater &&
          ((store, response) => {
            updater(store, response);
            const hasUserChanged = overrides !== this.overrides;
            if (hasUserChanged) return;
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

  private readonly reapplyOverrides = () => {
    // `Math.abs`, because the device's clock may have been set back.
    this.dropOverrides(({ recordedAt }) => Math.abs(Date.now() - recordedAt) >= replicaLagMs);
    if (!this.overrides.size) return;
    this.commitUpdate((store) => {
      for (const { apply } of this.overrides) apply(store);
    });
  };

  private dropOverrides(
    isDropped: (override: MutationOverride) => boolean,
    overrides = this.overrides,
  ) {
    for (const override of overrides) {
      if (!isDropped(override)) continue;
      override.retained.dispose();
      overrides.delete(override);
    }
  }

  /** Call this when another user signs in. Mutations in flight then add no override. */
  clearOverrides() {
    this.dropOverrides(() => true);
    this.overrides = new Set();
  }
}
