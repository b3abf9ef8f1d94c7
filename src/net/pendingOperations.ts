import { reportFailure } from '../platform/crashReporter';
import { createPersisted } from '../platform/createPersisted';
import { deviceKeys } from '../platform/deviceKeys';
import { newId } from '../platform/newId';
import { toKoreanTime } from '../text/toKoreanTime';
import { discardServerError } from './discardServerError';
import { requestSession } from './requestSession';
import { outcomeUnknownMs } from './timeouts';

/** Nothing while nobody knows. "not done" is certain: it will not happen any more. */
export type Outcome<Result> = Result | 'not done' | undefined;

/**
 * A refusal may be the answer to a second sending, and the first has done the work. While nobody says whether it has, the
 * sender hands the refusal to `saveRefusal` and gives nothing. The request has ended by then: the next "not done" is
 * certain, and the kept refusal becomes the outcome. It stays on the device, so it holds no more than the reason.
 */
type Sender<Result> = (saveRefusal: (refusal: Result) => undefined) => Promise<Outcome<Result>>;

/** Something that the buyer can ask the backend to change. */
interface PendingOperationOptions<Params, Result> {
  /** Stands for it on the device, so it stays the same in later versions. */
  name: string;
  /**
   * Asks the backend how it stands, and gives nothing when it doesn't tell. It comes any number of times, so it can do
   * nothing twice. Where there is no such question, the buyer is told to look themselves.
   */
  fetchOutcome?: (params: Params) => Promise<Outcome<Result>>;
  /**
   * Notifies the user of an outcome that arrives after the caller got `undefined`. If the outcome is `undefined` here, it
   * will never be known.
   */
  notify: (outcome: Outcome<Result>, params: Params) => void;
  /** So long the work may go on after the request has left. Nobody can say earlier that it wasn't done. */
  maxDurationMs?: number;
  /** Operations on different subjects, such as orders, run in parallel. By default all run one after another. */
  subjectOf?: (params: Params) => string;
}

/** A request that has left, and whose outcome isn't known yet. */
interface PendingOperation {
  kind: string;
  userId: string;
  sentAt: number;
  asked: unknown;
  refusal?: unknown;
}

/** What was refused is asked about so soon, and then ever more seldom. */
const firstBackoffMs = 5000;

/** Whoever has asked may have left the device for good. */
const maxAgeMs = 30 * 24 * 60 * 60_000;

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

/** A request that has thrown may have done the work all the same. */
const tryRequest = async <Result>(request: () => Promise<Result>): Promise<Result | undefined> =>
  discardServerError((await request().catch(reportFailure)) ?? undefined);

/**
 * Makes changes of one kind that survive a lost response. `asked` is kept on the device until the outcome is known, so it
 * is plain JSON and holds no card data and no token. Until then the same isn't sent again, whoever asks for it.
 */
export function createPendingOperation<Params, Result>({
  name,
  fetchOutcome,
  notify,
  maxDurationMs = outcomeUnknownMs,
  subjectOf = () => '',
}: PendingOperationOptions<Params, Result>) {
  const getOperations = () =>
    storedOperations.filter(
      ({ kind, userId }) => kind === name && userId === requestSession.userId(),
    );
  const removeOperation = (operation: PendingOperation) => {
    storedOperations = storedOperations.filter((each) => each !== operation);
    return write();
  };

  /** The device learns it too: the next start would take an early "not done" for certain. */
  async function updateSentAt(operation: PendingOperation, sentAt: number) {
    if (operation.sentAt === sentAt) return;
    operation.sentAt = sentAt;
    await write();
  }

  /** Somebody is still at it, somewhere else. */
  const tracked = new Set<PendingOperation>();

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

  /** By what they ask for: requests whose caller still waits. */
  const inFlight = new Map<string, Promise<Outcome<Result>>>();
  /** For those callers, when an earlier request for the same has brought it. */
  const lateOutcomes = new Map<string, Result | 'not done'>();

  const settleTimers = new WeakMap<PendingOperation, ReturnType<typeof setTimeout>>();
  function settleAfter(ms: number, operation: PendingOperation) {
    clearTimeout(settleTimers.get(operation));
    settleTimers.set(
      operation,
      setTimeout(() => {
        const subject = subjectOf(operation.asked as Params);
        runInSequence(subject, () => settleSubject(subject, notify));
      }, ms),
    );
  }

  async function checkOutcome(operation: PendingOperation) {
    if (!fetchOutcome) return undefined;
    const token = requestSession.token();
    const now = Date.now();
    // The phone's clock may have been put back.
    await updateSentAt(operation, Math.min(operation.sentAt, now));
    const outcome = await tryRequest(() => fetchOutcome(operation.asked as Params));
    // An expired session, or that of somebody else, learns nothing of this user's requests.
    const isRefused = (outcome as { status?: unknown } | undefined)?.status === 401;
    if (isRefused || token !== requestSession.token()) return undefined;
    const { sentAt, refusal } = operation;
    const remainingMs = sentAt + maxDurationMs - now;
    if (outcome === 'not done' && refusal !== undefined) return refusal as Result;
    if (outcome !== undefined && (outcome !== 'not done' || remainingMs <= 0)) return outcome;
    const backoffMs = Math.max(firstBackoffMs, now - sentAt) * (1 + Math.random() / 2);
    if (remainingMs > 0)
      settleAfter(
        refusal === undefined ? remainingMs : Math.min(remainingMs, backoffMs),
        operation,
      );
    return undefined;
  }

  async function settleSubject(subject: string, listener: typeof notify) {
    await read();
    const isDue = (operation: PendingOperation) =>
      !tracked.has(operation) && subjectOf(operation.asked as Params) === subject;
    for (const operation of getOperations().filter(isDue)) {
      const outcome = await checkOutcome(operation);
      if (outcome === undefined && fetchOutcome) continue;
      await removeOperation(operation);
      const key = JSON.stringify(operation.asked);
      if (!inFlight.has(key)) listener(outcome, operation.asked as Params);
      else if (outcome !== undefined) lateOutcomes.set(key, outcome);
    }
  }

  async function perform(params: Params, send: Sender<Result>, userId: string) {
    const key = JSON.stringify(params);
    const isSameUser = () => userId === requestSession.userId();
    await settleSubject(subjectOf(params), notify);
    const earlierOutcome = lateOutcomes.get(key);
    lateOutcomes.delete(key);
    if (earlierOutcome !== undefined && earlierOutcome !== 'not done') return earlierOutcome;
    // Another user may have signed in while this request was queued.
    if (
      !isSameUser() ||
      getOperations().some((operation) => JSON.stringify(operation.asked) === key)
    )
      return undefined;

    const operation = addOperation(params);
    await write();
    const response = await tryRequest(() =>
      send((refusal) => {
        operation.refusal = refusal;
      }),
    );
    // It is kept for the one who has asked: it may tell how they pay.
    if (!isSameUser()) return undefined;
    if (response === undefined) {
      // A phone that was asleep may have sent it no earlier than now.
      operation.sentAt = Date.now();
      await write();
    }
    const outcome = response ?? (await checkOutcome(operation));
    if (outcome !== undefined || !fetchOutcome) await removeOperation(operation);
    return outcome;
  }

  /** The last operation of each subject. */
  const queues = new Map<string, Promise<unknown>>();
  /** Runs the work of a subject in sequence: an outcome fetched during a request would be "not done". */
  const runInSequence = <Value>(subject: string, task: () => Promise<Value>): Promise<Value> => {
    const run = (queues.get(subject) ?? Promise.resolve()).then(task);
    queues.set(
      subject,
      run.catch(() => {}),
    );
    return run;
  };

  const pending = async () => {
    await read();
    return getOperations().map(({ asked: params }) => params as Params);
  };

  async function settle(listener = notify) {
    const subjects = new Set([...queues.keys(), ...(await pending()).map(subjectOf)]);
    // In sequence: on a slow line several lists of orders at once would all time out.
    for (const subject of subjects)
      await runInSequence(subject, () => settleSubject(subject, listener));
    return pending();
  }

  return {
    /** Sends it by `send`, once, after fetching the outcome of what is pending for the same subject. */
    request(params: Params, send: Sender<Result>) {
      const key = JSON.stringify(params);
      const userId = requestSession.userId();
      const run =
        inFlight.get(key) ??
        runInSequence(subjectOf(params), () => perform(params, send, userId)).finally(() =>
          inFlight.delete(key),
        );
      inFlight.set(key, run);
      return run;
    },
    /**
     * Keeps what the buyer does themselves somewhere else, for as long as they like: nobody waits for it, or asks how it
     * stands, before the returned function ends it. `isSettled` says that nothing is left to ask.
     */
    track(params: Params) {
      const operation = addOperation(params);
      tracked.add(operation);
      read().then(write);
      return (isSettled: boolean) => {
        if (!tracked.delete(operation)) return;
        if (isSettled) removeOperation(operation);
        else settle();
      };
    },
    /** Asks for what is open, tells the buyer or the given listener what is known by now, and gives the rest. */
    settle,
    /** What is open, without asking. */
    pending,
  };
}

/**
 * Returns the response in flight for an equal request, for example after leaving the page and returning. `task` runs once.
 */
export function deduplicate<Params, Result>(task: (params: Params) => Promise<Result>) {
  const inFlight = new Map<string, Promise<Result>>();
  return (params: Params): Promise<Result> => {
    const key = JSON.stringify(params);
    const run = inFlight.get(key) ?? task(params).finally(() => inFlight.delete(key));
    inFlight.set(key, run);
    return run;
  };
}

/** The buyer's own second try comes soon. Later the same words are a new wish. */
const retryWindowMs = 60 * 60_000;
const idempotencyKeys = new Map<string, { id: IdempotencyKey; sentAt: number }>();

/** Names a request that may come again. It is no text, so that it can't stand in the place of another parameter. */
export interface IdempotencyKey {
  value: string;
}

/** What somebody asks for by a request of this form. */
type ArgumentsWithoutKey<Args extends unknown[]> = Args extends [...infer Params, IdempotencyKey]
  ? Params
  : never;

/**
 * Whoever has taken something away may want the same again, and under its old id the backend would do nothing more. Only
 * the request of this `value`, which takes it away, is still a retry when it comes again.
 */
export function forgetIdempotencyKeys(exceptValue?: string) {
  for (const [requestKey, { id }] of idempotencyKeys)
    if (id.value !== exceptValue) idempotencyKeys.delete(requestKey);
}

/**
 * Sends what somebody has asked for, once a press. When the same is `asked` again for lack of an answer, it has the same
 * id: a backend that knows ids does it once, and answers as the first time. Nothing of it stays on the device: it may hold
 * an address or a code. Where all that is asked for stands in the request, `post.once` and its like do this.
 */
export async function sendIdempotent<Args extends [...unknown[], IdempotencyKey], Result>(
  send: (...args: Args) => Promise<Result | undefined>,
  ...args: ArgumentsWithoutKey<Args>
): Promise<Result | undefined> {
  const now = Date.now();
  // From midnight on the same quest earns again.
  const requestKey = JSON.stringify([
    requestSession.userId(),
    toKoreanTime(now).format('YYYY-MM-DD'),
    args,
  ]);
  const previous = idempotencyKeys.get(requestKey);
  const isRetry = previous && now - previous.sentAt < retryWindowMs;
  const entry = isRetry ? previous : { id: { value: newId() }, sentAt: now };
  idempotencyKeys.set(requestKey, entry);
  const response = await tryRequest(() => send(...([...args, entry.id] as unknown[] as Args)));
  if (response !== undefined) idempotencyKeys.delete(requestKey);
  return response;
}

/** Sends once more, if no answer comes, what changes nothing when it arrives twice. */
export const retryOnce = async <Result>(send: () => Promise<Result | undefined>) =>
  (await tryRequest(send)) ?? tryRequest(send);
