import {
  Environment,
  type GraphQLResponse,
  Network,
  Observable,
  RecordSource,
  type RequestParameters,
  Store,
  type Variables,
} from 'relay-runtime';
import { reportFailure } from '../platform/crashReporter';
import { askGateway } from './gateway';
import { requestSession } from './requestSession';

async function requestResult(
  operation: RequestParameters,
  variables: Variables,
): Promise<GraphQLResponse> {
  const token = requestSession.token();
  const response = await askGateway('/bff/graphql', {
    method: 'POST',
    body: JSON.stringify({ query: operation.text, variables }),
  });
  // The answer is for whoever used the device before. All screens share what the store keeps of it.
  if (token !== requestSession.token() && operation.operationKind === 'query')
    return requestResult(operation, variables);
  try {
    return await response.json();
  } catch (failure) {
    const error = failure as Error;
    error.message = `Failed to parse response from server: ${error.message}`;
    // The variables can hold what the user typed, and a page of an error anything.
    reportFailure(error, { query: operation.name, status: response.status });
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
