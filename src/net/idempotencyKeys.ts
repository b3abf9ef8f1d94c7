/**
 * Idempotency keys, retry and deduplication: a change is made once, though the response got lost or the user taps again.
 * - `sendIdempotent`, or `post.idempotent` in `service.ts`: for changes that must not be made twice. If the user repeats
 *   the request after a lost response, it has the same idempotency key.
 * - `retryOnce`: for changes that may be made twice. Repeats the request by itself.
 * - `deduplicate`: for tasks that may be started again while they run.
 * - `createPendingOperation` in `pendingOperations.ts`: for changes whose outcome the user has to learn, even after a restart.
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

/** An object, so that TypeScript refuses it in place of a string parameter. */
export interface IdempotencyKey {
  value: string;
}

/** After this time an equal request is a new one, not a retry. */
const retryWindowMs = 60 * 60_000;

/** Requests whose outcome is unknown. In memory only, because the arguments may hold an address or a code. */
const unansweredRequests = new Map<string, { id: IdempotencyKey; sentAt: number }>();

type ArgumentsWithoutKey<Args extends unknown[]> = Args extends [...infer Params, IdempotencyKey]
  ? Params
  : never;

/**
 * Sends a request once. If the response is lost, the next call with equal arguments has the same key, and the backend
 * returns the first response instead of repeating the work. `service.ts` does this for plain requests: `post.idempotent`.
 */
export async function sendIdempotent<Args extends [...unknown[], IdempotencyKey], Result>(
  send: (...args: Args) => Promise<Result | undefined>,
  ...args: ArgumentsWithoutKey<Args>
): Promise<Result | undefined> {
  const now = Date.now();
  // The date, because the same quest earns a new reward every day.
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
 * Call this when the user deletes something. They may add the same again, and with the old key the backend would do
 * nothing. `exceptValue` is the key of the deletion itself, which may still be retried.
 */
export function forgetIdempotencyKeys(exceptValue?: string) {
  for (const [requestKey, { id }] of unansweredRequests)
    if (id.value !== exceptValue) unansweredRequests.delete(requestKey);
}

/** Sends a request again if its outcome is unknown. Only for requests that may arrive twice. */
export const retryOnce = async <Result>(send: () => Promise<Result | undefined>) =>
  (await tryRequest(send)) ?? tryRequest(send);

/** Calls with equal parameters share one run of `task` while it is in flight, for example after leaving and reopening a page. */
export function deduplicate<Params, Result>(task: (params: Params) => Promise<Result>) {
  const inFlight = new Map<string, Promise<Result>>();
  return (params: Params): Promise<Result> => {
    const key = JSON.stringify(params);
    const run = inFlight.get(key) ?? task(params).finally(() => inFlight.delete(key));
    inFlight.set(key, run);
    return run;
  };
}
