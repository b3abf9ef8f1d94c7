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

/** What the phone has made of one thing, such as a consent, an entry of a list or the status of an order. */
interface LocalOverride extends Difference {
  userId: string;
  /** What a copy may say that hasn't heard of it. */
  staleValues: readonly unknown[];
  /** What counts instead. */
  value: unknown;
  /** What is asked for until then may not know of it, by `performance.now()`. */
  expiresAt: number;
}

/** Nobody knows whether a change without an answer was taken: what is read from then on tells. */
const isChangeAccepted = (response: unknown) => {
  const { status } = (response ?? {}) as { status?: number };
  return response !== undefined && (status === undefined || isSuccess({ status }));
};

const pathNames = ({ path }: Difference) => path.map(({ key }) => key);
const hasSamePath = (a: Difference, b: Difference) => isSameOrBothEmpty(pathNames(a), pathNames(b));

/**
 * For what the phone changes itself and also reads. Large services answer from copies that lag: until a minute after a
 * change was taken, what was before doesn't come back by them. An answer that knows of it doesn't end that, as the next one
 * may come from another copy.
 *
 * There is one word on each thing, the latest. So a refusal and a lost response end all that was said before: the services
 * have contradicted it, or nobody knows, and what is read from then on counts. What is neither the phone's word nor from
 * before it is somebody else's, and takes its place.
 */
export function createLocalOverrides<Value extends object>() {
  const state = createStore({
    overrides: unobserved<readonly LocalOverride[]>([]),
    requests: unobserved<readonly Promise<unknown>[]>([]),
  });
  return {
    /** `request` tells the backend, if it doesn't know yet. */
    record(before: Value, after: Value, request?: Promise<unknown>) {
      const now = performance.now();
      const userId = requestSession.userId();
      const isCurrentUsers = (override: LocalOverride) => override.userId === userId;
      const newOverrides = findDifferences(before, after).map((difference): LocalOverride => {
        const previous = state.overrides.find(
          (override) => isCurrentUsers(override) && hasSamePath(override, difference),
        );
        const previousStaleValues = previous ? [...previous.staleValues, previous.after] : [];
        return {
          ...difference,
          userId,
          staleValues: [...previousStaleValues, difference.before].filter(
            (staleValue) => !isSameOrBothEmpty(staleValue, difference.after),
          ),
          value: difference.after,
          expiresAt: request ? Number.POSITIVE_INFINITY : now + replicaLagMs,
        };
      });
      const isReplaced = (override: LocalOverride) =>
        isCurrentUsers(override) && newOverrides.some((each) => hasSamePath(override, each));
      // An answer that was asked for before may still be on its way.
      const isExpired = ({ expiresAt }: LocalOverride) => expiresAt + replicaLagMs < now;
      const otherOverrides = state.overrides.filter(
        (override) => !isReplaced(override) && !isExpired(override),
      );
      state.setOverrides([...otherOverrides, ...newOverrides]);

      if (!request) return;
      state.setRequests([...state.requests, request]);
      const settle = (response?: unknown) => {
        state.setRequests(state.requests.filter((each) => each !== request));
        for (const override of newOverrides) {
          override.expiresAt = performance.now() + (isChangeAccepted(response) ? replicaLagMs : 0);
          if (!isChangeAccepted(response)) override.value = override.before;
        }
      };
      request.then(settle, () => settle());
    },
    /** The backend has refused what follows from this entry: another phone may have changed it. */
    expire(id: unknown) {
      const now = performance.now();
      for (const override of state.overrides)
        if (pathNames(override)[0] === id) override.expiresAt = Math.min(override.expiresAt, now);
    },
    /** Brings an answer that was asked for at that moment, by `performance.now()`, in step with what stands here. */
    applyTo: (fetched: Value, requestedAt: number, userId = requestSession.userId()): Value =>
      state.overrides
        .filter((override) => requestedAt < override.expiresAt && override.userId === userId)
        .reduce<unknown>(
          (value, override) =>
            changeAtPath(value, override.path, (fetchedValue) => {
              if (
                override.staleValues.some((staleValue) =>
                  isSameOrBothEmpty(staleValue, fetchedValue),
                )
              )
                return override.value;
              // The same record in other words says nothing new, and may be cut short.
              if (
                fetchedValue !== undefined &&
                recordIdOf(fetchedValue) !== recordIdOf(override.value)
              )
                override.value = fetchedValue;
              return fetchedValue;
            }),
          fetched,
        ) as Value,
    /** The backend has heard of everything, or nobody will know. */
    whenSettled: () => Promise.allSettled(state.requests),
  };
}
