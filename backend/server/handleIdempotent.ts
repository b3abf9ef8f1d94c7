import type { ApiRequest } from './Feature';

/** The answers to requests that name themselves, by user, path and name. */
export type IdempotentResponses = Map<string, Promise<unknown>>;

/**
 * A request that comes again under its name changes nothing more, and is answered as the first time, if the answers are
 * `storedResponses` to somebody who keeps them. Services needn't know the name.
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
  // What was refused has changed nothing, and may be tried again.
  firstResponse.catch(() => storedResponses.delete(key));
  return firstResponse;
}
