import type { ApiRequest } from './Feature';

/** Responses by user, path and idempotency key. */
export type IdempotentResponses = Map<string, Promise<unknown>>;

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
  // After an error in the handler, the client can retry with the same key.
  firstResponse.catch(() => storedResponses.delete(key));
  return firstResponse;
}
