/**
 * Read-your-writes despite replica lag. Large services answer from replicas that may not know a change yet. For a minute
 * after a change was accepted, the device's own value overrides the old one in responses. Use it for values that the app
 * both changes and loads; `pollUntil` is for changes that the backend makes.
 *
 * ```ts
 * const overrides = createLocalOverrides<UserCoupon[]>();
 * overrides.record(before, after, BackendApis.deleteCoupon(id)); // at each change
 * const requestedAt = performance.now(); // at each load
 * const coupons = overrides.applyTo(await fetchCoupons(), requestedAt);
 * ```
 */

import { requestSession } from '../../net/requestSession';
import { replicaLagMs } from '../../net/timeouts';
import { isSuccess } from '../../net/unwrap';
import { createStore, unobserved } from '../createStore';
import {
  changeAtPath,
  type Difference,
  findDifferences,
  isSameOrBothEmpty,
  recordIdOf,
} from './differences';

/** The latest change to one value, such as a consent, an entry of a list or the status of an order. */
interface LocalOverride extends Difference {
  userId: string;
  /** The values before the change. A response with one of them comes from a lagging replica. */
  staleValues: readonly unknown[];
  /** Replaces a stale value. */
  value: unknown;
  /** Applies to responses requested before this moment, by `performance.now()`. */
  expiresAt: number;
}

const isAccepted = (response: unknown) => {
  const { status } = (response ?? {}) as { status?: number };
  return response !== undefined && (status === undefined || isSuccess({ status }));
};

const pathNames = ({ path }: Difference) => path.map(({ key }) => key);
const hasSamePath = (a: Difference, b: Difference) => isSameOrBothEmpty(pathNames(a), pathNames(b));

function resolveValue(override: LocalOverride, fetchedValue: unknown) {
  if (override.staleValues.some((staleValue) => isSameOrBothEmpty(staleValue, fetchedValue)))
    return override.value;
  // If the fetched value is neither an old one nor the device's own, another device has changed it. Records with an id
  // are compared by id only, because the backend may return the device's own record with other fields.
  if (fetchedValue !== undefined && recordIdOf(fetchedValue) !== recordIdOf(override.value))
    override.value = fetchedValue;
  return fetchedValue;
}

export function createLocalOverrides<Value extends object>() {
  // A store, because stores are reset before each test.
  const state = createStore({
    overrides: unobserved<readonly LocalOverride[]>([]),
    requestsInFlight: unobserved<readonly Promise<unknown>[]>([]),
  });

  function createOverride(difference: Difference, expiresAt: number): LocalOverride {
    const userId = requestSession.userId();
    const previous = state.overrides.find(
      (override) => override.userId === userId && hasSamePath(override, difference),
    );
    const previousValues = previous ? [...previous.staleValues, previous.after] : [];
    return {
      ...difference,
      userId,
      staleValues: [...previousValues, difference.before].filter(
        (staleValue) => !isSameOrBothEmpty(staleValue, difference.after),
      ),
      value: difference.after,
      expiresAt,
    };
  }

  /**
   * After an accepted change, the overrides last for another minute. After any other outcome, they restore the previous
   * value, but only in responses that were requested before now.
   */
  function settle(newOverrides: readonly LocalOverride[], response?: unknown) {
    const now = performance.now();
    for (const override of newOverrides) {
      override.expiresAt = isAccepted(response) ? now + replicaLagMs : now;
      if (!isAccepted(response)) override.value = override.before;
    }
  }

  return {
    /** Records a change. `request` sends it to the backend. Omit it if the backend already has the change. */
    record(before: Value, after: Value, request?: Promise<unknown>) {
      const now = performance.now();
      const expiresAt = request ? Number.POSITIVE_INFINITY : now + replicaLagMs;
      const newOverrides = findDifferences(before, after).map((difference) =>
        createOverride(difference, expiresAt),
      );
      const isReplaced = (override: LocalOverride) =>
        newOverrides.some((each) => each.userId === override.userId && hasSamePath(each, override));
      // Expired overrides are kept for at least another minute. A response that was requested earlier may still be in
      // flight.
      const isObsolete = (override: LocalOverride) => override.expiresAt + replicaLagMs < now;
      state.setOverrides([
        ...state.overrides.filter((override) => !isReplaced(override) && !isObsolete(override)),
        ...newOverrides,
      ]);

      if (!request) return;
      state.setRequestsInFlight([...state.requestsInFlight, request]);
      const onSettled = (response?: unknown) => {
        state.setRequestsInFlight(state.requestsInFlight.filter((each) => each !== request));
        settle(newOverrides, response);
      };
      request.then(onSettled, () => onSettled());
    },
    /**
     * Call this when the backend refuses a request because of the entry with this `id`. Another device may have changed
     * that entry.
     */
    expire(id: unknown) {
      const now = performance.now();
      for (const override of state.overrides)
        if (pathNames(override)[0] === id) override.expiresAt = Math.min(override.expiresAt, now);
    },
    /** Returns a response with the overrides applied. `requestedAt` is by `performance.now()`. */
    applyTo(fetched: Value, requestedAt: number, userId = requestSession.userId()): Value {
      let result: unknown = fetched;
      for (const override of state.overrides)
        if (requestedAt < override.expiresAt && override.userId === userId)
          result = changeAtPath(result, override.path, (value) => resolveValue(override, value));
      return result as Value;
    },
    /** Resolves when the recorded requests have ended, whatever their outcome. */
    whenSettled: () => Promise.allSettled(state.requestsInFlight),
  };
}
