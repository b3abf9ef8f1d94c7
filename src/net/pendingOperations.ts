/**
 * Pending operations are changes whose outcome the user has to learn, even if the response is lost or the app restarts.
 * An example is a payment. Each operation is persisted before it is sent, and removed once its outcome is known. Until
 * then the app doesn't send it again, but asks the backend for the outcome. `idempotencyKeys.ts` lists simpler ways for
 * other changes.
 *
 * ```ts
 * export const pendingClaims = createPendingOperation<Claim, ClaimResponse>({
 *   name: 'claim',
 *   fetchOutcome: async ({ orderId }) => ((await isClaimed(orderId)) ? { status: 200 } : 'not done'),
 *   notify: (outcome, claim) => showClaimOutcome(claim.title, outcome),
 * });
 * const outcome = await pendingClaims.request(claim, () => sendClaim(claim)); // `undefined`: `notify` is called later
 * ```
 *
 * List each kind in `app/settlePendingOperations`, which calls `settle` at start-up and on resume.
 */

import { createPersisted } from '../platform/createPersisted';
import { deviceKeys } from '../platform/deviceKeys';
import { tryRequest } from './discardServerError';
import { requestSession } from './requestSession';
import { outcomeUnknownMs } from './timeouts';

/**
 * `undefined` means that the outcome isn't known yet. For callers of `request` and for `notify`, "not done" is final. A
 * "not done" from `fetchOutcome` counts only once the request can no longer be running.
 */
export type Outcome<Result> = Result | 'not done' | undefined;

/**
 * Sends the request, and returns the outcome. If the request was repeated automatically, a refusal may be wrong,
 * because the first copy may have succeeded. If the sender can't check this, it returns `saveRefusal(refusal)`. The
 * refusal becomes the outcome if `fetchOutcome` then returns "not done". The refusal is persisted, so it must contain
 * only the reason.
 */
type Sender<Result> = (saveRefusal: (refusal: Result) => undefined) => Promise<Outcome<Result>>;

interface PendingOperationOptions<Params, Result> {
  /** Persisted as `kind`, so it must not change in later versions. */
  name: string;
  /**
   * Requests the outcome from the backend, and returns `undefined` while it is unknown. Has to be idempotent, because
   * it may be called repeatedly. If the backend has no such request, omit this function. `notify` then has to ask the
   * user to check.
   */
  fetchOutcome?: (params: Params) => Promise<Outcome<Result>>;
  /**
   * Notifies the user of an outcome that arrives after the caller got `undefined`. Here `undefined` means that the
   * outcome will never be known.
   */
  notify: (outcome: Outcome<Result>, params: Params) => void;
  /**
   * The longest time that the backend may need. Before that, "not done" isn't final, unless the request was refused.
   */
  maxDurationMs?: number;
  /**
   * Operations on different subjects, such as orders, run in parallel. By default all operations run one after another.
   */
  subjectOf?: (params: Params) => string;
}

/** The persisted form. Installed versions contain such entries, so don't rename the fields. */
interface PendingOperation {
  kind: string;
  userId: string;
  sentAt: number;
  /** The parameters of the request. */
  asked: unknown;
  refusal?: unknown;
}

/** A caller of `request` that still waits for the outcome. */
interface Caller<Result> {
  response: Promise<Outcome<Result>>;
  /** The outcome of an earlier, equal request, if it became known while this caller waited. */
  earlierOutcome?: Result | 'not done';
}

const firstBackoffMs = 5000;
const maxAgeMs = 30 * 24 * 60 * 60_000;

/** Operations of all kinds and users. */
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
export function createPendingOperation<Params, Result>({
  name,
  fetchOutcome,
  notify,
  maxDurationMs = outcomeUnknownMs,
  subjectOf = () => '',
}: PendingOperationOptions<Params, Result>) {
  const callers = new Map<string, Caller<Result>>();
  const trackedOperations = new Set<PendingOperation>();
  const checkTimers = new WeakMap<PendingOperation, ReturnType<typeof setTimeout>>();
  const lastTaskOfSubject = new Map<string, Promise<unknown>>();

  /**
   * Checks the pending operations of the same subject first. Then sends the request, unless the outcome of an earlier,
   * equal request is still unknown. Equal requests in flight share one outcome.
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
    // Another user may have signed in while this request was queued.
    if (isStillPending || !isSameUser()) return undefined;

    const operation = addOperation(params);
    await write();
    const response = await tryRequest(() =>
      send((refusal) => {
        operation.refusal = refusal;
      }),
    );
    // If another user has signed in, the operation stays pending for the user who sent it. The new user must not get
    // the response, which may name a payment method.
    if (!isSameUser()) return undefined;
    if (response === undefined) {
      // A device that was asleep may have sent the request only now, so the time is updated.
      operation.sentAt = Date.now();
      await write();
    }
    const outcome = response ?? (await checkOutcome(operation));
    if (outcome !== undefined || !fetchOutcome) await removeOperation(operation);
    return outcome;
  }

  /**
   * Asks the backend for the outcome. If it is unknown and the request may still be running, schedules the next check.
   */
  async function checkOutcome(operation: PendingOperation): Promise<Outcome<Result>> {
    if (!fetchOutcome) return undefined;
    const token = requestSession.token();
    const now = Date.now();
    if (operation.sentAt > now) {
      // The device's clock was set back.
      operation.sentAt = now;
      await write();
    }
    const outcome = await tryRequest(() => fetchOutcome(operation.asked as Params));
    const isSessionExpired = (outcome as { status?: unknown } | undefined)?.status === 401;
    if (isSessionExpired || token !== requestSession.token()) return undefined;

    const { sentAt, refusal } = operation;
    const remainingMs = sentAt + maxDurationMs - now;
    if (outcome === 'not done') {
      // After a refusal the request can no longer be running.
      if (refusal !== undefined) return refusal as Result;
      if (remainingMs <= 0) return outcome;
    } else if (outcome !== undefined) return outcome;

    const backoffMs = Math.max(firstBackoffMs, now - sentAt) * (1 + Math.random() / 2);
    if (remainingMs > 0)
      checkAfter(refusal === undefined ? remainingMs : Math.min(remainingMs, backoffMs), operation);
    return undefined;
  }

  function checkAfter(ms: number, operation: PendingOperation) {
    const subject = subjectOf(operation.asked as Params);
    const check = () => runInSequence(subject, () => settleSubject(subject, notify));
    clearTimeout(checkTimers.get(operation));
    checkTimers.set(operation, setTimeout(check, ms));
  }

  /**
   * Checks the pending operations of a subject. Passes each known outcome to the caller that waits for it, or else to
   * `listener`.
   */
  async function settleSubject(subject: string, listener: typeof notify) {
    await read();
    const isDue = (operation: PendingOperation) =>
      !trackedOperations.has(operation) && subjectOf(operation.asked as Params) === subject;
    for (const operation of getOperations().filter(isDue)) {
      const outcome = await checkOutcome(operation);
      if (outcome === undefined && fetchOutcome) continue;
      await removeOperation(operation);
      const caller = callers.get(keyOf(operation.asked));
      if (!caller) listener(outcome, operation.asked as Params);
      else if (outcome !== undefined) caller.earlierOutcome = outcome;
    }
  }

  /** Checks all pending operations, and returns the parameters of those whose outcome is still unknown. */
  async function settle(listener = notify) {
    const subjects = new Set([...lastTaskOfSubject.keys(), ...(await pending()).map(subjectOf)]);
    // One after another, because on a slow connection parallel checks would all time out.
    for (const subject of subjects)
      await runInSequence(subject, () => settleSubject(subject, listener));
    return pending();
  }

  /** Returns the parameters of the pending operations, without a request. */
  async function pending() {
    await read();
    return getOperations().map(({ asked }) => asked as Params);
  }

  /**
   * Tracks a change that the user makes elsewhere, for example on a payment page. Call the returned function when the
   * user comes back. Pass `true` if the outcome is already known, or `false` to check it now. If the app closes before
   * that, the next start checks the outcome.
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

  /**
   * Runs the tasks for one subject (such as one order) in sequence. Otherwise the outcome could be checked while the
   * request is still running, and the backend would report "not done".
   */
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
