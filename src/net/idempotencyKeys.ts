/**
 * How to handle lost responses:
 * - `sendIdempotent`: for changes that must not happen twice.
 * - `retryOnce`: for changes that can safely happen twice.
 * - `sendChoice` of `stores/sync`: for choices and switches. A later choice replaces an earlier one.
 * - `createPendingOperations`: for changes whose outcome the user must learn, even after a restart.
 */

import { newId } from '../platform/newId';
import { toKoreanTime } from '../text/toKoreanTime';
import { tryRequest } from './discardServerError';
import { requestSession } from './requestSession';

/** An object, so that TypeScript doesn't confuse the key with other strings. */
export interface IdempotencyKey {
  value: string;
}

/** After this time, an equal request is no longer a retry and gets a new key. */
const retryWindowMs = 60 * 60_000;

interface UnansweredRequest {
  id: IdempotencyKey;
  sentAt: number;
  /** The name in `undoneBy`. Known once the request is sent. */
  name?: string;
}

/** Requests whose outcome is unknown. Not persisted, because the arguments may contain personal data. */
const unansweredRequests = new Map<string, UnansweredRequest>();

const questions = [
  'POST /items/orderQuestions',
  'PUT /orders/question-images',
  'useCreateProductQuestionMutation',
];

/**
 * Which requests another request can undo. If the user then makes the same change again, the request isn't a retry and
 * needs a new key. REST requests are named by method and path (without a query), GraphQL mutations by their operation.
 */
const undoneBy: Record<string, string[]> = {
  'DELETE /items/reviews': ['POST /items/reviews'],
  'DELETE /orders/canceling-orders': ['PUT /orders/refund-images'],
  'DELETE /users/addresses': ['POST /users/addresses'],
  // Sent when the coupon is used. Some sellers then offer another one.
  'DELETE /users/coupons': ['POST /users/coupons/item-coupon'],
  'DELETE /users/pay-methods/nicepay': ['POST /users/pay-methods/payple'],
  'DELETE /users/questions': questions,
  // Sent after the order for the harvest was canceled.
  'PUT /games/admin/re-harvest': ['PUT /games/grovio-shipping'],
  useDeleteQuestionMutation: questions,
};

type ArgumentsWithoutKey<Args extends unknown[]> = Args extends [...infer Params, IdempotencyKey]
  ? Params
  : never;

/**
 * Sends a request with an idempotency key. If the response is lost, a retry with equal arguments has the same key, so
 * that the backend can recognize the retry.
 */
export async function sendIdempotent<Args extends [...unknown[], IdempotencyKey], Result>(
  send: (...args: Args) => Promise<Result | undefined>,
  ...args: ArgumentsWithoutKey<Args>
): Promise<Result | undefined> {
  const now = Date.now();
  // Contains the date, because the same quest earns a new reward every day.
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
 * Forgets the keys of the requests that this request can undo. Call this function for each change that is sent. `key` is
 * the change's own idempotency key, under which this function stores `name`.
 */
export function forgetUndoneRequests(name: string, key?: string) {
  for (const [requestKey, request] of unansweredRequests) {
    if (request.id.value === key) request.name = name;
    else if (request.name && undoneBy[name]?.includes(request.name))
      unansweredRequests.delete(requestKey);
  }
}

/** Sends the request again if its outcome is unknown. Use this function only for requests that may run twice. */
export const retryOnce = async <Result>(send: () => Promise<Result | undefined>) =>
  (await tryRequest(send)) ?? tryRequest(send);

/** While a call is in flight, further calls with the same parameters share its result. */
export function deduplicate<Params, Result>(task: (params: Params) => Promise<Result>) {
  const inFlight = new Map<string, Promise<Result>>();
  return (params: Params): Promise<Result> => {
    const key = JSON.stringify(params);
    const run = inFlight.get(key) ?? task(params).finally(() => inFlight.delete(key));
    inFlight.set(key, run);
    return run;
  };
}
