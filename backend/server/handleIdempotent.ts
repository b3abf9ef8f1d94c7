import type { ApiRequest } from './Feature';

/** Responses by user, path and idempotency key. */
export type IdempotentResponses = Map<string, Promise<unknown>>;

/**
 * Handles each idempotency key once and returns the first response to repeated requests. Without `storedResponses` it
 * ignores the keys, as a service may do.
 */
export function handleIdempotent<Answer>(
  storedResponses: IdempotentResponses | undefined,
  path: string,
  { headers, user }: ApiRequest,
  handle: () => Answer | Promise<Answer>,
): Promise<Answer> {
  const respond = async () => handle();
  const name = headers['idempotency-key'];
  if (!name || !storedResponses) return respond();
  const key = [user?._id, path, name].join(' ');
  const firstResponse = (storedResponses.get(key) as Promise<Answer> | undefined) ?? respond();
  storedResponses.set(key, firstResponse);
  // Forgets the key of a rejected request, which has changed nothing and can be tried again.
  firstResponse.catch(() => storedResponses.delete(key));
  return firstResponse;
}
