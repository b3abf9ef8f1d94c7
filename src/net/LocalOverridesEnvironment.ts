import {
  type Disposable,
  Environment,
  type RecordSourceProxy,
  type RecordSourceSelectorProxy,
} from 'relay-runtime';
import { replicaLagMs } from './timeouts';

interface MutationOverride {
  apply: (store: RecordSourceProxy) => void;
  /** Protects the mutation's records from Relay's garbage collection. */
  retained: Disposable;
  recordedAt: number;
  /** Id of the product that the mutation adds to the wish list or removes from the wish list. */
  productId?: string;
}

type Execution<Name extends 'execute' | 'executeWithSource' | 'executeMutation'> = Parameters<
  Environment[Name]
>[0];

const hasErrorResult = (response?: object | null) =>
  Object.values(response ?? {}).some((result) => /Error/.test(result?.__typename));

/**
 * Keeps the changes of a mutation visible even if a later response comes from a lagging replica (read-your-writes). For
 * REST, see `stores/sync/localOverrides`.
 *
 * Each `updater` runs again after later responses, so updaters have to be idempotent.
 *
 * ```ts
 * commitMutation(getRelayEnvironment(), {
 *   mutation,
 *   variables,
 *   updater: (store) => store.get(productId)?.setValue(true, 'wished'),
 * });
 * ```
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
    // A question about a product must not drop the override of a wish for this product.
    const isNewQuestion = 'text' in input;
    const productId: string | undefined = isNewQuestion ? undefined : input.productId;
    const dropEarlierOverrides = () => {
      if (!isNewQuestion)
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

  /** Call this method after publishing records without a query. */
  readonly reapplyOverrides = () => {
    // Uses `Math.abs`, because the device's clock may have been set back.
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

  /** Removes the previous user's overrides. Call this method after a member has signed out. */
  clearOverrides() {
    this.dropOverrides(() => true);
    this.overrides = new Set();
  }
}
