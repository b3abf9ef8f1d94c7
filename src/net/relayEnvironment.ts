/**
 * Relay's environment for GraphQL. If an error removes a top-level field or a product's price, the whole query fails.
 * Otherwise missing data would look like an empty result. Components load with `ui/useRelayQuery`. Other code passes
 * the current environment:
 *
 * ```ts
 * const data = await fetchQuery(getRelayEnvironment(), query, variables).toPromise();
 * ```
 */

import {
  type CacheConfig,
  type GraphQLResponse,
  Network,
  Observable,
  RecordSource,
  type RequestParameters,
  Store,
  type Variables,
} from 'relay-runtime';
import { reportFailure } from '../platform/crashReporter';
import { fetchFromApiGateway } from './apiGateway';
import { forgetIdempotencyKeys } from './idempotencyKeys';
import { LocalOverridesEnvironment } from './LocalOverridesEnvironment';
import { requestSession } from './requestSession';
import { idempotencyHeader } from './service';

interface ResponseWithErrors {
  data?: Record<string, unknown> | null;
  errors?: { message?: string; path?: (string | number)[] }[];
}

/** Queries work without these fields, so an error there doesn't fail the query. */
const optionalFields = ['holidays'];

/**
 * Returns whether a top-level field has failed. Such a field is `null`, which would look like an empty result. That is
 * why the whole query counts as failed.
 */
const hasFailed = ({ data, errors }: ResponseWithErrors) =>
  Boolean(errors?.length) &&
  Object.entries(data ?? {}).some(
    ([field, value]) => value === null && !optionalFields.includes(field),
  );

/** Thrown if the product has loaded, but not its price. */
export class MissingPriceError extends Error {}

/**
 * Returns the first step of the path that is missing in the data. That may be a parent of the failed field, because an
 * error in a non-null field removes its parent.
 */
function findMissingStep(data: unknown, path: readonly (string | number)[]) {
  let node = data;
  for (const step of path) {
    node = (node as Record<string, unknown> | null | undefined)?.[step];
    if (node == null) return step;
  }
  return undefined;
}

/**
 * Returns whether an error concerns a product's price. Without the variants of its deal, the product would be sold at
 * the higher regular price. In lists such errors are ignored, because the product's page loads the price again.
 */
const lacksPrice = ({ data, errors = [] }: ResponseWithErrors) =>
  errors.some(({ path = [] }) => {
    const index = path.indexOf('variantGroups');
    const isInList = path.slice(0, index).some((step) => typeof step === 'number');
    return index >= 0 && !isInList && /variant|price/i.test(String(findMissingStep(data, path)));
  });

async function fetchResult(
  operation: RequestParameters,
  variables: Variables,
  cacheConfig?: CacheConfig,
): Promise<GraphQLResponse> {
  const token = requestSession.token();
  const id = cacheConfig?.transactionId ?? undefined;
  const isMutation = operation.operationKind === 'mutation';
  // The mutation may delete something. If the user adds it again, that is a new request, not a retry.
  if (isMutation) forgetIdempotencyKeys(id);
  const response = await fetchFromApiGateway('/bff/graphql', {
    method: 'POST',
    isReadOnly: !isMutation,
    headers: isMutation ? idempotencyHeader(id) : {},
    body: JSON.stringify({ query: operation.text, variables }),
  });
  // If another user has signed in during the request, the query is sent again. The previous user's data must not enter
  // the shared store.
  if (token !== requestSession.token() && operation.operationKind === 'query')
    return fetchResult(operation, variables);
  let result: GraphQLResponse & ResponseWithErrors;
  try {
    result = await response.json();
  } catch (failure) {
    const error = failure as Error;
    error.message = `Failed to parse response from server: ${error.message}`;
    // The report omits the variables and the body, which may contain personal data.
    reportFailure(error, { query: operation.name, status: response.status });
    throw error;
  }
  const failure = `${operation.name}: ${result.errors?.[0]?.message}`;
  if (hasFailed(result)) throw new Error(failure);
  if (lacksPrice(result)) throw new MissingPriceError(failure);
  return result;
}

/** Relay's network function. `cacheConfig.transactionId` is a mutation's idempotency key. */
export const fetchFunction = (
  operation: RequestParameters,
  variables: Variables,
  cacheConfig?: CacheConfig,
) => Observable.from(fetchResult(operation, variables, cacheConfig));

let currentEnvironment: LocalOverridesEnvironment | undefined;

/** Creates an environment with an empty store, and makes it the current one. */
export function createEnvironment() {
  currentEnvironment = new LocalOverridesEnvironment({
    network: Network.create(fetchFunction),
    store: new Store(new RecordSource()),
  });
  return currentEnvironment;
}

/** Returns the current environment, for code outside of React. Components use Relay's hooks. */
export const getRelayEnvironment = () => currentEnvironment ?? createEnvironment();

let isFirstWindow = true;

/**
 * Returns the environment for a new window. The first window uses the store that was preloaded before it rendered.
 * Windows opened later start with an empty store.
 */
export function getScreenEnvironment() {
  const environment = isFirstWindow ? getRelayEnvironment() : createEnvironment();
  isFirstWindow = false;
  return environment;
}
