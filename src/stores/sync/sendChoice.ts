import { tryRequest } from '../../net/discardServerError';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { AuthStore } from '../AuthStore';
import { choiceRetryDelayMs } from './choiceRetryDelayMs';

interface Choice {
  response?: Promise<unknown>;
  /** Ends the delay before the second try. */
  onReplaced: () => void;
}

/** The latest choice for each subject, such as the default card. */
const latestChoices = new Map<string, Choice>();

/**
 * Sends the user's choices for one subject one after another, so that the backend receives the latest choice last. Each is
 * sent twice at most, so use this function only for requests that may run twice.
 *
 * Resolves to `undefined` without a response. After a later choice or a change of the session, this choice is no longer
 * sent or retried.
 */
export function sendChoice<Response>(subject: string, send: () => Promise<Response | undefined>) {
  const { token } = AuthStore;
  const previousChoice = latestChoices.get(subject);
  const choice: Choice = { onReplaced: () => {} };
  const replacement = new Promise<void>((resolve) => {
    choice.onReplaced = resolve;
  });
  const isCurrent = () => latestChoices.get(subject) === choice && AuthStore.token === token;
  const sendIfCurrent = () => tryRequest(async () => (isCurrent() ? send() : undefined));
  const sendTwice = async () => {
    await previousChoice?.response;
    const response = await sendIfCurrent();
    if (response !== undefined) return response;
    // A later choice ends this delay. Otherwise, it could be lost if the user closed the app meanwhile.
    await safeTimeOut(replacement, choiceRetryDelayMs);
    return sendIfCurrent();
  };
  latestChoices.set(subject, choice);
  previousChoice?.onReplaced();
  const response = sendTwice();
  choice.response = response;
  return response;
}

/**
 * Drops a waiting choice, and doesn't retry one in flight. Use it if the choice is no longer valid, for example because the
 * chosen card was deleted.
 */
export const discardChoice = (subject: string) => sendChoice(subject, async () => undefined);
