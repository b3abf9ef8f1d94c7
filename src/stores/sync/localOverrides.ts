/**
 * Shows the user's own changes even if a lagging replica still returns old values ("read-your-writes"). For changes
 * that the backend makes, use `pollInBackground`.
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
  hasSamePath,
  isSameOrBothEmpty,
  pathNames,
  recordIdOf,
} from './differences';

/** The latest change to one value, such as the status of an order. */
interface LocalOverride extends Difference {
  userId: string;
  /** Old values that a lagging replica may still return. */
  staleValues: readonly unknown[];
  /** The value that is shown instead of a stale one. */
  value: unknown;
  /** A time of `performance.now()`. Requests that start later ignore the override. */
  expiresAt: number;
}

const isAccepted = (response: unknown) => {
  const { status } = (response ?? {}) as { status?: number };
  return response !== undefined && (status === undefined || isSuccess({ status }));
};

function resolveValue(override: LocalOverride, fetchedValue: unknown) {
  const [fetchedId, currentId] = [fetchedValue, override.value].map(recordIdOf);
  // Recognizes a replaced record by its id, because the backend's version can differ from the one on this device.
  const isReplacedRecord = (staleValue: unknown) =>
    fetchedId !== undefined &&
    currentId !== undefined &&
    fetchedId !== currentId &&
    fetchedId === recordIdOf(staleValue);
  const isStale = (staleValue: unknown) =>
    isSameOrBothEmpty(staleValue, fetchedValue) || isReplacedRecord(staleValue);
  if (override.staleValues.some(isStale)) return override.value;
  // A later response may contain the old value again.
  if (fetchedValue !== undefined && fetchedId !== currentId) override.value = fetchedValue;
  return fetchedValue;
}

export function createLocalOverrides<Value extends object>() {
  // A store, because all stores are reset before each test.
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

  /** After an accepted change, the override lasts for another minute. After any other outcome, the override ends. */
  function settle(newOverrides: readonly LocalOverride[], response?: unknown) {
    const now = performance.now();
    for (const override of newOverrides) {
      override.expiresAt = isAccepted(response) ? now + replicaLagMs : now;
      if (!isAccepted(response)) override.value = override.before;
    }
  }

  return {
    /**
     * Records the difference between `before` and `after` as overrides. Omit `request` if the backend already has the
     * change.
     */
    record(before: Value, after: Value, request?: Promise<unknown>) {
      const now = performance.now();
      const expiresAt = request ? Number.POSITIVE_INFINITY : now + replicaLagMs;
      const newOverrides = findDifferences(before, after).map((difference) =>
        createOverride(difference, expiresAt),
      );
      const isReplaced = (override: LocalOverride) =>
        newOverrides.some((each) => each.userId === override.userId && hasSamePath(each, override));
      // Keeps expired overrides for another minute. They still apply to requests that started before the expiry.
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
    expire(id: unknown) {
      const now = performance.now();
      for (const override of state.overrides)
        if (pathNames(override)[0] === id) override.expiresAt = Math.min(override.expiresAt, now);
    },
    /** Replaces stale values in a response. `requestedAt` is the result of `performance.now()` before the request. */
    applyTo(fetched: Value, requestedAt: number, userId = requestSession.userId()): Value {
      let result: unknown = fetched;
      for (const override of state.overrides)
        if (requestedAt < override.expiresAt && override.userId === userId)
          result = changeAtPath(result, override.path, (value) => resolveValue(override, value));
      return result as Value;
    },
    /** Resolves when all recorded requests have succeeded or failed. */
    whenSettled: () => Promise.allSettled(state.requestsInFlight),
  };
}
