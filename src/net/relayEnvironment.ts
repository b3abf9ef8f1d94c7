import {
  Environment,
  Network,
  Observable,
  RecordSource,
  type RequestParameters,
  Store,
  type Variables,
} from 'relay-runtime';
import { AppConfig } from '../config/AppConfig';
import { codePushVersion } from '../config/codePushVersion';
import { reportFailure } from '../platform/crashReporter';
import { requestSession } from './requestSession';

/** The account gateway's host; its path "/account" is only one of the services there. */
export const gatewayOrigin = () => new URL(AppConfig.accountBackendUrl).origin;

async function requestResult(operation: RequestParameters, variables: Variables) {
  const response = await fetch(`${gatewayOrigin()}/bff/graphql`, {
    method: 'POST',
    headers: {
      'Content-Type': 'application/json',
      'x-access-token': requestSession.token(),
      'x-app-codepush-version': codePushVersion,
    },
    body: JSON.stringify({ query: operation.text, variables }),
  });
  try {
    return await response.json();
  } catch (failure) {
    const error = failure as Error;
    error.message = `Failed to parse response from server: ${error.message}`;
    reportFailure(error, { query: operation.name, variables, response });
    throw error;
  }
}

export const fetchFunction = (operation: RequestParameters, variables: Variables) =>
  Observable.from(requestResult(operation, variables));

let processEnvironment: Environment | undefined;

/** Makes an environment with an empty store; from then on it is the one that `getRelayEnvironment` gives. */
export function createEnvironment() {
  processEnvironment = new Environment({
    network: Network.create(fetchFunction),
    store: new Store(new RecordSource()),
  });
  return processEnvironment;
}

/** For code outside the screen tree. */
export const getRelayEnvironment = () => processEnvironment ?? createEnvironment();
