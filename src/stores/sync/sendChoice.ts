/**
 * Sends a user's choice, such as the default card, until a response arrives. Use this only for requests that may run
 * twice. The endpoint has to use the `choice` variants in `net/service`, which also recognize a refusal without JSON.
 *
 * ```ts
 * const request = sendChoice('defaultCard', () => BackendApis.chooseCard(card));
 * changeUserInfo({ card }, request); // shows the choice until the backend has confirmed it
 * await safeTimeOut(request); // while offline, `request` can take hours, so don't block the screen
 * ```
 */

import { when } from 'mobx';
import { tryRequest } from '../../net/discardServerError';
import { backoffDelay } from '../../platform/backoffDelay';
import { AuthStore } from '../AuthStore';
import { byReference, createStore } from '../createStore';

type Send = () => Promise<unknown>;

interface PendingChoice {
  subject: string;
  token: string;
  /** Sends the latest choice. */
  send: Send;
  response?: Promise<unknown>;
}

const state = createStore({ pendingChoices: byReference<readonly PendingChoice[]>([]) });

/** Short, because a choice is lost if the user closes the app before the next attempt. */
const firstBackoffMs = 500;

const findPendingChoice = (subject: string) =>
  state.pendingChoices.find((each) => each.subject === subject && each.token === AuthStore.token);

const removeChoice = (choice?: PendingChoice) =>
  state.setPendingChoices(state.pendingChoices.filter((each) => each !== choice));

async function sendUntilAnswered(choice: PendingChoice): Promise<unknown> {
  const isNeeded = () => findPendingChoice(choice.subject) === choice;
  let failures = 0;
  try {
    while (isNeeded()) {
      const { send } = choice;
      const isReplaced = () => choice.send !== send || !isNeeded();
      const response = await tryRequest(send);
      if (response !== undefined && !isReplaced()) return response;
      const timeout = backoffDelay(++failures, firstBackoffMs);
      // Ends early after a new choice, after `discardChoice`, and when the session changes.
      await when(isReplaced, { timeout }).catch(() => {});
      if (isReplaced()) failures = 0;
    }
    return undefined;
  } finally {
    removeChoice(choice);
  }
}

/**
 * A later choice for the same `subject` replaces this one, and is sent only after the request in flight. Otherwise, the
 * backend could receive the older choice last. Both calls then resolve to the response to the later choice.
 *
 * Resolves to `undefined` if the session changes, or after `discardChoice`.
 */
export async function sendChoice<Response>(
  subject: string,
  send: () => Promise<Response | undefined>,
): Promise<Response | undefined> {
  let choice = findPendingChoice(subject);
  if (choice) {
    choice.send = send;
    // Notifies `sendUntilAnswered`.
    state.setPendingChoices([...state.pendingChoices]);
  } else {
    choice = { subject, token: AuthStore.token, send };
    state.setPendingChoices([...state.pendingChoices, choice]);
    choice.response = sendUntilAnswered(choice);
  }
  return (await choice.response) as Response | undefined;
}

/** Stops sending a choice that is no longer valid, for example because the chosen card was deleted. */
export const discardChoice = (subject: string) => removeChoice(findPendingChoice(subject));
