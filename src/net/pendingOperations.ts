/**
 * Sends important changes, such as payments. If a response is lost, the app later fetches the outcome and notifies the
 * user.
 *
 * Add every pending operation to the list in `app/settlePendingOperations`, so that the app checks the outcome after a
 * restart. For an example, see `pendingClaims`.
 */

import { createPersisted } from '../platform/createPersisted';
import { deviceKeys } from '../platform/deviceKeys';
import { tryRequest } from './discardServerError';
import { requestSession } from './requestSession';
import { outcomeUnknownMs } from './timeouts';

/** `undefined`: the outcome isn't known yet. "not done": the backend hasn't made the change. */
export type Outcome<Result> = Result | 'not done' | undefined;

/** For refusals that the app has to check later. They are persisted, so they must not contain personal data. */
type SaveRefusal<Result> = (refusal: Result) => undefined;
type Sender<Result> = (saveRefusal: SaveRefusal<Result>) => Promise<Outcome<Result>>;

interface PendingOperationOptions<Params, Result> {
  /** The persisted name of this kind of operation. Don't change the name in later versions. */
  name: string;
  /**
   * Fetches the outcome from the backend. May be called repeatedly.
   *
   * Omit this function if the backend can't tell the outcome.
   */
  fetchOutcome?: (params: Params) => Promise<Outcome<Result>>;
  /** Notifies the user of a late outcome. `undefined` means that the outcome is still unknown. */
  notify: (outcome: Outcome<Result>, params: Params) => void;
  /** The longest time that the backend may need for the request. */
  maxDurationMs?: number;
  /** Operations with the same subject, such as an order, run one after another. */
  subjectOf?: (params: Params) => string;
  /** While this returns `true`, the app doesn't check outcomes in the background. */
  isBusy?: () => boolean;
}

/** Persisted by installed versions of the app, so don't rename the fields. */
interface PendingOperation {
  kind: string;
  userId: string;
  sentAt: number;
  /** The parameters of the request. */
  asked: unknown;
  refusal?: unknown;
}

interface Caller<Result> {
  response: Promise<Outcome<Result>>;
  /** The outcome of an earlier attempt with the same parameters. */
  earlierOutcome?: Result | 'not done';
}

const firstBackoffMs = 5000;
const maxAgeMs = 30 * 24 * 60 * 60_000;

/** All pending operations on this device, including those of other users. */
let storedOperations: PendingOperation[] = [];

const { read, write } = createPersisted<PendingOperation[]>(
  deviceKeys.pendingOperations,
  (persisted) => {
    storedOperations = [
      ...persisted.filter(({ sentAt }) => sentAt > Date.now() - maxAgeMs),
      ...storedOperations,
    ];
  },
  () => storedOperations,
);

const keyOf = (params: unknown) => JSON.stringify(params);

/** `params` are persisted, so they must be plain JSON without card data or tokens. */
export function createPendingOperations<Params, Result>({
  name,
  fetchOutcome,
  notify,
  maxDurationMs = outcomeUnknownMs,
  subjectOf = () => '',
  isBusy = () => false,
}: PendingOperationOptions<Params, Result>) {
  const callers = new Map<string, Caller<Result>>();
  const trackedOperations = new Set<PendingOperation>();
  const checkTimers = new WeakMap<PendingOperation, ReturnType<typeof setTimeout>>();
  const lastTaskOfSubject = new Map<string, Promise<unknown>>();

  /**
   * Sends the request, unless an equal request is in flight. After a lost response, first checks with `fetchOutcome`
   * whether the backend has already made the change.
   */
  function request(params: Params, send: Sender<Result>): Promise<Outcome<Result>> {
    const key = keyOf(params);
    const caller = callers.get(key);
    if (caller) return caller.response;
    const userId = requestSession.userId();
    const response = runInSequence(subjectOf(params), () => perform(params, send, userId)).finally(
      () => callers.delete(key),
    );
    callers.set(key, { response });
    return response;
  }

  async function perform(
    params: Params,
    send: Sender<Result>,
    userId: string,
  ): Promise<Outcome<Result>> {
    const key = keyOf(params);
    const isSameUser = () => userId === requestSession.userId();

    await settleSubject(subjectOf(params), notify);
    const earlierOutcome = callers.get(key)?.earlierOutcome;
    if (earlierOutcome !== undefined && earlierOutcome !== 'not done') return earlierOutcome;
    const isStillPending = getOperations().some(({ asked }) => keyOf(asked) === key);
    // If another user has signed in meanwhile, the request must not be sent with the new session.
    if (isStillPending || !isSameUser()) return undefined;

    const operation = addOperation(params);
    await write();
    const response = await tryRequest(() =>
      send((refusal) => {
        operation.refusal = refusal;
      }),
    );
    // If another user has signed in meanwhile, the operation stays pending for the user who sent the request.
    if (!isSameUser()) return undefined;
    if (response === undefined) {
      // Updates `sentAt`, because a sleeping phone may have sent the request only now.
      operation.sentAt = Date.now();
      await write();
    }
    const outcome = response ?? (await checkOutcome(operation));
    if (outcome !== undefined || !fetchOutcome) await removeOperation(operation);
    return outcome;
  }

  /** Fetches the outcome. If the request may still be running, checks again with backoff. */
  async function checkOutcome(operation: PendingOperation): Promise<Outcome<Result>> {
    if (!fetchOutcome) return undefined;
    const token = requestSession.token();
    const now = Date.now();
    if (operation.sentAt > now) {
      // Corrects `sentAt` after the device's clock was set back.
      operation.sentAt = now;
      await write();
    }
    const outcome = await tryRequest(() => fetchOutcome(operation.asked as Params));
    const isSessionExpired = (outcome as { status?: unknown } | undefined)?.status === 401;
    if (isSessionExpired || token !== requestSession.token()) return undefined;

    const { sentAt, refusal } = operation;
    const remainingMs = sentAt + maxDurationMs - now;
    if (outcome === 'not done') {
      if (refusal !== undefined) return refusal as Result;
      if (remainingMs <= 0) return outcome;
    } else if (outcome !== undefined) return outcome;

    const backoffMs = Math.max(firstBackoffMs, now - sentAt) * (1 + Math.random() / 2);
    if (remainingMs > 0) checkAfter(Math.min(remainingMs, backoffMs), operation);
    return undefined;
  }

  function checkAfter(ms: number, operation: PendingOperation) {
    const subject = subjectOf(operation.asked as Params);
    const check = () => runInSequence(subject, () => settleSubject(subject));
    clearTimeout(checkTimers.get(operation));
    checkTimers.set(operation, setTimeout(check, ms));
  }

  /** Without `listener`, this is a background check: it waits while `isBusy` returns `true`. */
  async function settleSubject(subject: string, listener?: typeof notify) {
    await read();
    const shouldWait = () => !listener && isBusy();
    const isDue = (operation: PendingOperation) =>
      !trackedOperations.has(operation) && subjectOf(operation.asked as Params) === subject;
    for (const operation of getOperations().filter(isDue)) {
      const outcome = shouldWait() ? undefined : await checkOutcome(operation);
      // Checks again, because the user may have started to pay during the request.
      if (shouldWait()) {
        checkAfter(firstBackoffMs, operation);
        continue;
      }
      if (outcome === undefined && fetchOutcome) continue;
      await removeOperation(operation);
      const caller = callers.get(keyOf(operation.asked));
      if (!caller) (listener ?? notify)(outcome, operation.asked as Params);
      else if (outcome !== undefined) caller.earlierOutcome = outcome;
    }
  }

  /**
   * Checks the current user's pending operations. Returns the parameters of the operations that are still pending.
   * `listener` replaces `notify`. Without `listener`, the check waits while `isBusy` returns `true`.
   */
  async function settle(listener?: typeof notify) {
    const subjects = new Set([...lastTaskOfSubject.keys(), ...(await pending()).map(subjectOf)]);
    // Sends these requests one after another, because parallel requests could time out on a slow connection.
    for (const subject of subjects)
      await runInSequence(subject, () => settleSubject(subject, listener));
    return pending();
  }

  async function pending() {
    await read();
    return getOperations().map(({ asked }) => asked as Params);
  }

  /**
   * Tracks an operation that isn't a single request, such as a visit to a payment page. When the operation ends, call
   * the returned function with `true` if the outcome is known.
   */
  function track(params: Params) {
    const operation = addOperation(params);
    trackedOperations.add(operation);
    read().then(write);
    return (isSettled: boolean) => {
      if (!trackedOperations.delete(operation)) return;
      if (isSettled) removeOperation(operation);
      else settle();
    };
  }

  /** Runs the tasks for one subject, such as an order, one after another. */
  function runInSequence<Value>(subject: string, task: () => Promise<Value>): Promise<Value> {
    const run = (lastTaskOfSubject.get(subject) ?? Promise.resolve()).then(task);
    lastTaskOfSubject.set(
      subject,
      run.catch(() => {}),
    );
    return run;
  }

  function getOperations() {
    const currentUserId = requestSession.userId();
    return storedOperations.filter(({ kind, userId }) => kind === name && userId === currentUserId);
  }

  function addOperation(params: Params) {
    const operation: PendingOperation = {
      kind: name,
      userId: requestSession.userId(),
      sentAt: Date.now(),
      asked: JSON.parse(JSON.stringify(params)),
    };
    storedOperations = [...storedOperations, operation];
    return operation;
  }

  function removeOperation(operation: PendingOperation) {
    storedOperations = storedOperations.filter((each) => each !== operation);
    return write();
  }

  return { request, settle, pending, track };
}
