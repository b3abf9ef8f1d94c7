/**
 * Idempotency keys, retry and deduplication, for changes whose response may get lost or that the user may start twice.
 * - `sendIdempotent`, or `post.idempotent` in `service.ts`: for changes that must not be made twice. If the user repeats
 *   the request after a lost response, it has the same idempotency key.
 * - `retryOnce`: for changes that may be made twice. Repeats the request automatically if the response is lost.
 * - `deduplicate`: for tasks that may be started again while they run.
 * - `createPendingOperation` in `pendingOperations.ts`: for changes whose outcome the user has to learn, even after a
 *   restart.
 *
 * ```ts
 * const register = (address: AddressInfo, id: IdempotencyKey) => BackendApis.registerUserAddress(address, id);
 * const response = await sendIdempotent(register, address); // `undefined`: the outcome is unknown
 * ```
 */

import { newId } from '../platform/newId';
import { toKoreanTime } from '../text/toKoreanTime';
import { tryRequest } from './discardServerError';
import { requestSession } from './requestSession';

/** An object instead of a string, so that TypeScript reports a key that is passed as another parameter. */
export interface IdempotencyKey {
  value: string;
}

/** After this time an equal request gets a new key, because it is no longer a retry. */
const retryWindowMs = 60 * 60_000;

/** Requests whose outcome is unknown. In memory only, because the arguments may hold an address or a code. */
const unansweredRequests = new Map<string, { id: IdempotencyKey; sentAt: number }>();

type ArgumentsWithoutKey<Args extends unknown[]> = Args extends [...infer Params, IdempotencyKey]
  ? Params
  : never;

/**
 * Sends a request once. If the response is lost, the next call with equal arguments has the same key. A backend that
 * supports idempotency keys then returns the first response instead of repeating the work. For plain requests use
 * `post.idempotent` of `service.ts`.
 */
export async function sendIdempotent<Args extends [...unknown[], IdempotencyKey], Result>(
  send: (...args: Args) => Promise<Result | undefined>,
  ...args: ArgumentsWithoutKey<Args>
): Promise<Result | undefined> {
  const now = Date.now();
  // Includes the date, because the same quest earns a new reward every day.
  const requestKey = JSON.stringify([
    requestSession.userId(),
    toKoreanTime(now).format('YYYY-MM-DD'),
    args,
  ]);
  const previous = unansweredRequests.get(requestKey);
  const isRetry = previous && now - previous.sentAt < retryWindowMs;
  const request = isRetry ? previous : { id: { value: newId() }, sentAt: now };
  unansweredRequests.set(requestKey, request);
  const response = await tryRequest(() => send(...([...args, request.id] as unknown[] as Args)));
  if (response !== undefined) unansweredRequests.delete(requestKey);
  return response;
}

/**
 * Call this when the user deletes something. If the user adds the same thing again, the request needs a new key. With
 * the old key, the backend would do nothing. `exceptValue` is the key of the deletion itself, which may still be
 * retried.
 */
export function forgetIdempotencyKeys(exceptValue?: string) {
  for (const [requestKey, { id }] of unansweredRequests)
    if (id.value !== exceptValue) unansweredRequests.delete(requestKey);
}

/** Sends a request, and sends it again if the outcome is unknown. Only for requests that may arrive twice. */
export const retryOnce = async <Result>(send: () => Promise<Result | undefined>) =>
  (await tryRequest(send)) ?? tryRequest(send);

/** Returns a function that runs `task`. While a run is in flight, calls with the same parameters share its result. */
export function deduplicate<Params, Result>(task: (params: Params) => Promise<Result>) {
  const inFlight = new Map<string, Promise<Result>>();
  return (params: Params): Promise<Result> => {
    const key = JSON.stringify(params);
    const run = inFlight.get(key) ?? task(params).finally(() => inFlight.delete(key));
    inFlight.set(key, run);
    return run;
  };
}
