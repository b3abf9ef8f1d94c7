import type { Call } from './Backend';

/** The answers to requests that name themselves, by user, path and name. */
export type IdempotentResponses = Map<string, Promise<unknown>>;

/**
 * A request that comes again under its name changes nothing more, and is answered as the first time, if the answers are
 * `given` to somebody who keeps them. Services needn't know the name.
 */
export function handleIdempotent<Answer>(
  given: IdempotentResponses | undefined,
  path: string,
  { headers, user }: Call,
  handle: () => Answer | Promise<Answer>,
): Promise<Answer> {
  const answer = async () => handle();
  const name = headers['idempotency-key'];
  if (!name || !given) return answer();
  const key = [user?._id, path, name].join(' ');
  const first = (given.get(key) as Promise<Answer> | undefined) ?? answer();
  given.set(key, first);
  // What was refused has changed nothing, and may be tried again.
  first.catch(() => given.delete(key));
  return first;
}
