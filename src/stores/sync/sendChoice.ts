import { retryOnce } from '../../net/idempotencyKeys';
import { AuthStore } from '../AuthStore';

/** The latest request for each subject, such as the default card. */
const latestRequests = new Map<string, Promise<unknown>>();

/**
 * Sends the user's choices for one subject one after another, so that the backend receives the latest choice last. Each is
 * sent twice at most, so use this function only for requests that may run twice.
 *
 * Resolves to `undefined` without a response. After a later choice or a change of the session, this choice is no longer
 * sent or retried.
 */
export function sendChoice<Response>(subject: string, send: () => Promise<Response | undefined>) {
  const { token } = AuthStore;
  const previousRequest = latestRequests.get(subject);
  const isCurrent = () => latestRequests.get(subject) === request && AuthStore.token === token;
  const request: Promise<Response | undefined> = Promise.resolve(previousRequest).then(() =>
    retryOnce(async () => (isCurrent() ? send() : undefined)),
  );
  latestRequests.set(subject, request);
  return request;
}

/**
 * Drops a waiting choice, and doesn't retry one in flight. Use it if the choice is no longer valid, for example because the
 * chosen card was deleted.
 */
export const discardChoice = (subject: string) => sendChoice(subject, async () => undefined);
