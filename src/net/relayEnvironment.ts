/**
 * Relay's environment for GraphQL. A query fails if an error removes essential data, such as the price on the product
 * page. Otherwise, the missing data would look like an empty result.
 *
 * Components use `ui/loading/useRelayQuery`, or `useLazyLoadQuery` from `ui/screens/UnthrottledSuspense`. Other code
 * uses `fetchQuery(getRelayEnvironment(), query, variables)`.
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
import { forgetUndoneRequests } from './idempotencyKeys';
import { LocalOverridesEnvironment } from './LocalOverridesEnvironment';
import { requestSession } from './requestSession';
import { idempotencyHeader } from './service';

interface ResponseWithErrors {
  data?: Record<string, unknown> | null;
  errors?: { message?: string; path?: (string | number)[] }[];
}

/** Queries work without these fields. */
const optionalFields = ['holidays'];

/** A failed top-level field is `null`, which would look like an empty result. */
const hasFailed = ({ data, errors }: ResponseWithErrors) =>
  Boolean(errors?.length) &&
  Object.entries(data ?? {}).some(
    ([field, value]) => value === null && !optionalFields.includes(field),
  );

/**
 * Thrown if the price on a product page couldn't be loaded. Without a deal's price, the app would charge the higher
 * regular price.
 */
export class MissingPriceError extends Error {}

/** Returns the first field on `path` that is missing in `data`. */
function findMissingStep(data: unknown, path: readonly (string | number)[]) {
  let node = data;
  for (const step of path) {
    node = (node as Record<string, unknown> | null | undefined)?.[step];
    if (node == null) return step;
  }
  return undefined;
}

/**
 * Whether a GraphQL error has set the product's price to `null`. Prices in lists don't matter, because the product page
 * loads them again.
 */
const lacksPrice = ({ data, errors = [] }: ResponseWithErrors) =>
  errors.some(({ path = [] }) => {
    const index = path.indexOf('variantGroups');
    const isInList = path.slice(0, index).some((step) => typeof step === 'number');
    return index >= 0 && !isInList && /variant|price/i.test(String(findMissingStep(data, path)));
  });

let wishListVersion = 0;

/**
 * Call this function after a guest's wishes were moved. The wish list's queries in flight are then repeated, because their
 * responses may lack these wishes.
 */
export function repeatWishQueriesInFlight() {
  wishListVersion++;
}

async function fetchResult(
  operation: RequestParameters,
  variables: Variables,
  cacheConfig?: CacheConfig,
): Promise<GraphQLResponse> {
  const token = requestSession.token();
  const previousWishListVersion = wishListVersion;
  const id = cacheConfig?.transactionId ?? undefined;
  const isMutation = operation.operationKind === 'mutation';
  if (isMutation) forgetUndoneRequests(operation.name, id);
  const response = await fetchFromApiGateway('/bff/graphql', {
    method: 'POST',
    isReadOnly: !isMutation,
    headers: isMutation ? idempotencyHeader(id) : {},
    body: JSON.stringify({ query: operation.text, variables }),
  });
  const hasStaleWishes =
    wishListVersion !== previousWishListVersion && operation.text?.includes('wishProductList');
  // Also repeats a query if another user has signed in meanwhile. The new user must not see the previous user's data.
  if ((token !== requestSession.token() || hasStaleWishes) && !isMutation)
    return fetchResult(operation, variables);
  let result: GraphQLResponse & ResponseWithErrors;
  try {
    result = await response.json();
  } catch (failure) {
    const error = failure as Error;
    error.message = `Failed to parse response from server: ${error.message}`;
    // Doesn't report the variables and the body, because they may contain personal data.
    reportFailure(error, { query: operation.name, status: response.status });
    throw error;
  }
  const failure = `${operation.name}: ${result.errors?.[0]?.message}`;
  if (hasFailed(result)) throw new Error(failure);
  if (lacksPrice(result)) throw new MissingPriceError(failure);
  return result;
}

/** `cacheConfig.transactionId` is a mutation's idempotency key. */
export const fetchFunction = (
  operation: RequestParameters,
  variables: Variables,
  cacheConfig?: CacheConfig,
) => Observable.from(fetchResult(operation, variables, cacheConfig));

let currentEnvironment: LocalOverridesEnvironment | undefined;

/** Creates an environment that replaces the current one. */
export function createEnvironment() {
  currentEnvironment = new LocalOverridesEnvironment({
    network: Network.create(fetchFunction),
    store: new Store(new RecordSource()),
  });
  return currentEnvironment;
}

/** For code outside of React. */
export const getRelayEnvironment = () => currentEnvironment ?? createEnvironment();

let isFirstWindow = true;

/**
 * The first call returns the environment with the preloaded data. Later calls, for example after the app was reopened,
 * return an empty environment.
 */
export function getEnvironmentForNewWindow() {
  const environment = isFirstWindow ? getRelayEnvironment() : createEnvironment();
  isFirstWindow = false;
  return environment;
}
