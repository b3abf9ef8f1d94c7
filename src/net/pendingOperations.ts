import { reportFailure } from '../platform/crashReporter';
import { createPersisted } from '../platform/createPersisted';
import { deviceKeys } from '../platform/deviceKeys';
import { newId } from '../platform/newId';
import { inKorea } from '../text/inKorea';
import { conclusiveResponse } from './conclusiveResponse';
import { requestSession } from './requestSession';
import { outcomeUnknownMs } from './timeouts';

/** Nothing while nobody knows. "not done" is certain: it will not happen any more. */
export type Outcome<Result> = Result | 'not done' | undefined;

/**
 * A refusal may be the answer to a second sending, and the first has done the work. While nobody says whether it has, the
 * sender hands the refusal to `keepRefusal` and gives nothing. The request has ended by then: the next "not done" is certain,
 * and the kept refusal becomes the outcome. It stays on the device, so it holds no more than the reason.
 */
type Sender<Result> = (keepRefusal: (refusal: Result) => undefined) => Promise<Outcome<Result>>;

/** Something that the buyer can ask the backend to change. */
interface PendingOperationOptions<Asked, Result> {
  /** Stands for it on the device, so it stays the same in later versions. */
  name: string;
  /**
   * Asks the backend how it stands, and gives nothing when it doesn't tell. It comes any number of times, so it can do
   * nothing twice. Where there is no such question, the buyer is told to look themselves.
   */
  fetchOutcome?: (asked: Asked) => Promise<Outcome<Result>>;
  /**
   * Tells the buyer how it ended, if that comes out only after the caller has been told that nobody knows. Without an
   * outcome it never will.
   */
  notify: (outcome: Outcome<Result>, asked: Asked) => void;
  /** So long the work may go on after the request has left. Nobody can say earlier that it wasn't done. */
  maxDurationMs?: number;
  /** Operations on different subjects, such as orders, run in parallel. By default all run one after another. */
  subjectOf?: (asked: Asked) => string;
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
  deviceKeys.openChanges,
  (left) => {
    storedOperations = [
      ...left.filter(({ sentAt }) => sentAt > Date.now() - maxAgeMs),
      ...storedOperations,
    ];
  },
  () => storedOperations,
);

/** A request that has thrown may have done the work all the same. */
const tryRequest = async <Result>(work: () => Promise<Result>): Promise<Result | undefined> =>
  conclusiveResponse((await work().catch(reportFailure)) ?? undefined);

/**
 * Makes changes of one kind that survive a lost answer. `asked` is kept on the device until the outcome is known, so it
 * is plain JSON and holds no card data and no token. Until then the same isn't sent again, whoever asks for it.
 */
export function createPendingOperation<Asked, Result>({
  name,
  fetchOutcome: ask,
  notify: tell,
  maxDurationMs: longestMs = outcomeUnknownMs,
  subjectOf = () => '',
}: PendingOperationOptions<Asked, Result>) {
  const mine = () =>
    storedOperations.filter(
      ({ kind, userId }) => kind === name && userId === requestSession.userId(),
    );
  const forget = (entry: PendingOperation) => {
    storedOperations = storedOperations.filter((each) => each !== entry);
    return write();
  };

  /** The device learns it too: the next start would take an early "not done" for certain. */
  async function dateAnew(entry: PendingOperation, sentAt: number) {
    if (entry.sentAt === sentAt) return;
    entry.sentAt = sentAt;
    await write();
  }

  /** Somebody is still at it, somewhere else. */
  const underWay = new Set<PendingOperation>();

  function keep(asked: Asked) {
    const entry: PendingOperation = {
      kind: name,
      userId: requestSession.userId(),
      sentAt: Date.now(),
      asked: JSON.parse(JSON.stringify(asked)),
    };
    storedOperations = [...storedOperations, entry];
    return entry;
  }

  /** By what they ask for: requests whose caller still waits. */
  const waiting = new Map<string, Promise<Outcome<Result>>>();
  /** For those callers, when an earlier request for the same has brought it. */
  const found = new Map<string, Result | 'not done'>();

  const nextLooks = new WeakMap<PendingOperation, ReturnType<typeof setTimeout>>();
  function askAgainAfter(ms: number, entry: PendingOperation) {
    clearTimeout(nextLooks.get(entry));
    nextLooks.set(
      entry,
      setTimeout(() => {
        const subject = subjectOf(entry.asked as Asked);
        inTurn(subject, () => settleSubject(subject, tell));
      }, ms),
    );
  }

  async function askFor(entry: PendingOperation) {
    if (!ask) return undefined;
    const token = requestSession.token();
    const now = Date.now();
    // The phone's clock may have been put back.
    await dateAnew(entry, Math.min(entry.sentAt, now));
    const outcome = await tryRequest(() => ask(entry.asked as Asked));
    // An expired session, or that of somebody else, learns nothing of this user's requests.
    const isRefused = (outcome as { status?: unknown } | undefined)?.status === 401;
    if (isRefused || token !== requestSession.token()) return undefined;
    const { sentAt, refusal } = entry;
    const left = sentAt + longestMs - now;
    if (outcome === 'not done' && refusal !== undefined) return refusal as Result;
    if (outcome !== undefined && (outcome !== 'not done' || left <= 0)) return outcome;
    const pause = Math.max(firstBackoffMs, now - sentAt) * (1 + Math.random() / 2);
    if (left > 0) askAgainAfter(refusal === undefined ? left : Math.min(left, pause), entry);
    return undefined;
  }

  async function settleSubject(subject: string, listener: typeof tell) {
    await read();
    const isDue = (entry: PendingOperation) =>
      !underWay.has(entry) && subjectOf(entry.asked as Asked) === subject;
    for (const entry of mine().filter(isDue)) {
      const outcome = await askFor(entry);
      if (outcome === undefined && ask) continue;
      await forget(entry);
      const text = JSON.stringify(entry.asked);
      if (!waiting.has(text)) listener(outcome, entry.asked as Asked);
      else if (outcome !== undefined) found.set(text, outcome);
    }
  }

  async function perform(asked: Asked, send: Sender<Result>, userId: string) {
    const text = JSON.stringify(asked);
    const isSameUser = () => userId === requestSession.userId();
    await settleSubject(subjectOf(asked), tell);
    const earlier = found.get(text);
    found.delete(text);
    if (earlier !== undefined && earlier !== 'not done') return earlier;
    // Somebody else may have signed in while it waited.
    if (!isSameUser() || mine().some((entry) => JSON.stringify(entry.asked) === text))
      return undefined;

    const entry = keep(asked);
    await write();
    const answer = await tryRequest(() =>
      send((refusal) => {
        entry.refusal = refusal;
      }),
    );
    // It is kept for the one who has asked: it may tell how they pay.
    if (!isSameUser()) return undefined;
    if (answer === undefined) {
      // A phone that was asleep may have sent it no earlier than now.
      entry.sentAt = Date.now();
      await write();
    }
    const outcome = answer ?? (await askFor(entry));
    if (outcome !== undefined || !ask) await forget(entry);
    return outcome;
  }

  /** The last operation of each subject. */
  const queues = new Map<string, Promise<unknown>>();
  /** Runs the work of a subject in sequence: an outcome fetched during a request would be "not done". */
  const inTurn = <Value>(subject: string, work: () => Promise<Value>): Promise<Value> => {
    const run = (queues.get(subject) ?? Promise.resolve()).then(work);
    queues.set(
      subject,
      run.catch(() => {}),
    );
    return run;
  };

  const pending = async () => {
    await read();
    return mine().map(({ asked }) => asked as Asked);
  };

  async function settle(listener = tell) {
    const subjects = new Set([...queues.keys(), ...(await pending()).map(subjectOf)]);
    // In sequence: on a slow line several lists of orders at once would all time out.
    for (const subject of subjects) await inTurn(subject, () => settleSubject(subject, listener));
    return pending();
  }

  return {
    /** Sends it by `send`, once, after fetching the outcome of what is pending for the same subject. */
    request(asked: Asked, send: Sender<Result>) {
      const text = JSON.stringify(asked);
      const userId = requestSession.userId();
      const run =
        waiting.get(text) ??
        inTurn(subjectOf(asked), () => perform(asked, send, userId)).finally(() =>
          waiting.delete(text),
        );
      waiting.set(text, run);
      return run;
    },
    /**
     * Keeps what the buyer does themselves somewhere else, for as long as they like: nobody waits for it, or asks how it
     * stands, before the returned function ends it. `isSettled` says that nothing is left to ask.
     */
    track(asked: Asked) {
      const entry = keep(asked);
      underWay.add(entry);
      read().then(write);
      return (isSettled: boolean) => {
        if (!underWay.delete(entry)) return;
        if (isSettled) forget(entry);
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
 * Whoever leaves the page, comes back and asks for the same before the answer gets that answer too. What `work` does with it
 * happens once.
 */
export function deduplicate<Asked, Result>(work: (asked: Asked) => Promise<Result>) {
  const running = new Map<string, Promise<Result>>();
  return (asked: Asked): Promise<Result> => {
    const text = JSON.stringify(asked);
    const run = running.get(text) ?? work(asked).finally(() => running.delete(text));
    running.set(text, run);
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
type ArgumentsWithoutKey<Form extends unknown[]> = Form extends [...infer Asked, IdempotencyKey]
  ? Asked
  : never;

/**
 * Whoever has taken something away may want the same again, and under its old id the backend would do nothing more. Only
 * the request of this `value`, which takes it away, is still a retry when it comes again.
 */
export function forgetIdempotencyKeys(name?: string) {
  for (const [text, { id }] of idempotencyKeys) if (id.value !== name) idempotencyKeys.delete(text);
}

/**
 * Sends what somebody has asked for, once a press. When the same is `asked` again for lack of an answer, it has the same
 * id: a backend that knows ids does it once, and answers as the first time. Nothing of it stays on the device: it may hold
 * an address or a code. Where all that is asked for stands in the request, `post.once` and its like do this.
 */
export async function sendIdempotent<Form extends [...unknown[], IdempotencyKey], Result>(
  send: (...form: Form) => Promise<Result | undefined>,
  ...asked: ArgumentsWithoutKey<Form>
): Promise<Result | undefined> {
  const now = Date.now();
  // From midnight on the same quest earns again.
  const text = JSON.stringify([requestSession.userId(), inKorea(now).format('YYYY-MM-DD'), asked]);
  const earlier = idempotencyKeys.get(text);
  const isRetry = earlier && now - earlier.sentAt < retryWindowMs;
  const entry = isRetry ? earlier : { id: { value: newId() }, sentAt: now };
  idempotencyKeys.set(text, entry);
  const answer = await tryRequest(() => send(...([...asked, entry.id] as unknown[] as Form)));
  if (answer !== undefined) idempotencyKeys.delete(text);
  return answer;
}

/** Sends once more, if no answer comes, what changes nothing when it arrives twice. */
export const retryOnce = async <Result>(send: () => Promise<Result | undefined>) =>
  (await tryRequest(send)) ?? tryRequest(send);
